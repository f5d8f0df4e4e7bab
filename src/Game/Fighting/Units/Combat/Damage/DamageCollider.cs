namespace Korrin.Units.CoreUnit.Combat;

/// The space in which a hit finds its victims.
public sealed class DamageCollider
{
    public float Size { get; init; }

    /// The edges of a box with different sides. It replaces Size.
    public Vector3 Box { get; init; }
    public float HeightOffset { get; init; }
    public float ForwardOffset { get; init; }

    public Vector3 GetPosition(Vector3 anchor, float scale, Vector3 direction) =>
        anchor + (Vector3.Up * HeightOffset + direction * ForwardOffset) * scale;

    public Vector3 GetSize(float scale) => Box.IsNear(Vector3.Zero) ? new(Size * scale) : Box;
}
