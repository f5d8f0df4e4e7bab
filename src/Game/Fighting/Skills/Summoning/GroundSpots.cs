namespace Korrin.Units.CoreUnit.Skills;

/// Finds free ground near a unit where a skill can place an object. In metres.
public sealed record GroundSpots
{
    /// The free space is checked slightly above the ground. Otherwise the ground itself would be in the way.
    private const float AboveGround = 0.1f;

    private static readonly Collider[] InTheWay = new Collider[1];

    public Layers Layers { get; init; } = Layers.Of("stage", "Environment");

    /// The radius of the space that the object needs.
    public float Radius { get; init; } = 0.5f;

    /// The greatest height difference between the unit and the ground below it.
    public float MaxVerticalDistance { get; init; } = 4;

    /// The free distance in that direction, up to the first wall.
    public float GetReach(Vector3 from, Vector3 direction, float distance) =>
        Physics.Cast(new(from, direction), distance, Layers, out var wall) ? wall.Distance : distance;

    public bool TryFind(Vector3 below, out Vector3 ground)
    {
        ground = below;
        if (!Physics.Cast(new(below + Vector3.Up * Radius, -Vector3.Up), MaxVerticalDistance + Radius, Layers, out var floor))
            return false;
        ground = floor.Point;
        return Physics.Overlap(
                Shape.Sphere(Radius),
                new(ground + Vector3.Up * (Radius + AboveGround), Quaternion.Identity),
                Layers,
                InTheWay
            ) == 0;
    }
}
