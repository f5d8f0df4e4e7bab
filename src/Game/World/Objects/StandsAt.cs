namespace Korrin.World;

/// Puts its object at a named position, with an optional offset. It is put on the ground unless it is in the air.
public sealed class StandsAt : SceneComponent
{
    private const float Above = 2.5f;
    private const float Below = 6;

    public required PositionConfig Position { get; init; }

    /// Keeps its own height, for example for steam over a pot.
    public bool IsInAir { get; init; }

    /// Metres around each of its figures that pedestrians keep free.
    public float Room { get; init; } = 1;

    protected override void OnCreated()
    {
        var place = Position.InWorld();
        Transform.Place = new(place.Position, place.Rotation);
    }

    protected override void OnStarted()
    {
        if (!IsInAir && Ground.TryFind(Transform.Position, Above, Below, out var ground))
            Transform.Position = ground.Point;
    }
}
