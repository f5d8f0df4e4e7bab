namespace Korrin.World;

/// Puts its object on the ground at a place of the city, measured from there: so a document need not know where that is.
public sealed class StandsAt : SceneComponent
{
    private const float Reach = 3;

    private static readonly Layers Ground = (Layers)UnitUtils.EnvironmentLayer | UnitUtils.StageLayer;

    public required PositionConfig Place { get; init; }
    /// Else it hangs as high as it was put.
    public bool IsOnGround { get; init; } = true;

    protected override void OnCreated()
    {
        var place = Place.InWorld();
        Transform.Place = new(place.Position, place.Rotation);
        if (IsOnGround && Physics.Cast(new Ray(place.Position + Vector3.Up * Reach, Vector3.Down), 2 * Reach, Ground, out var hit)) Transform.Position = hit.Point;
    }
}
