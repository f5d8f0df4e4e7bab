namespace Korrin.World;

/// Puts its object where a named place is, or so far from it, on the ground unless it is in the air.
public sealed class StandsAt : SceneComponent
{
    private const float Above = 2.5f;
    private const float Below = 6;

    public required PositionConfig Position { get; init; }

    /// Whether it keeps its own height, as steam over a pot does.
    public bool IsInAir { get; init; }

    /// Metres around each of its figures within which no passer-by stands or strolls.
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
