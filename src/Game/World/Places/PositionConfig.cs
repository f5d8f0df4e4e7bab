namespace Korrin.World;

/// A place in the world that has a name.
public sealed record PositionConfig
{
    public PositionId Id { get; init; } = new("null");
    public Vector3 Position { get; init; }
    /// Degrees.
    public Vector3 Angles { get; init; }
    public Quaternion Rotation => Quaternion.Angles(Angles.X, Angles.Y, Angles.Z);
}
