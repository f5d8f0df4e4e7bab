namespace Korrin.Units.CoreUnit.Skills;

/// Finds free ground near a unit for what a skill puts down. Metres.
public sealed record GroundSpots
{
    /// The room is looked for a little above the ground, so that the ground itself is not in the way.
    private const float AboveGround = 0.1f;

    private static readonly Collider[] InTheWay = new Collider[1];

    public Layers Layers { get; init; } = Layers.Of("stage", "Environment");

    /// The radius of the room that it needs.
    public float Radius { get; init; } = 0.5f;

    /// How far below the unit the ground may lie.
    public float MaxVerticalDistance { get; init; } = 4;

    /// How far one can go on the way there.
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
