namespace Korrin.Units.CoreUnit.Combat;

/// The ragdoll of two-legged bodies. Its sizes are derived from the bones, so it fits all of them.
public sealed class RagdollSnapshot : Asset
{
    /// The parts in order: each part comes after the one that it is attached to. The first one is the main body.
    public required IReadOnlyList<RagdollPart> Parts { get; init; }
}

public sealed record RagdollPart
{
    public HumanBone Bone { get; init; }

    /// The bone where the part ends. If it is the same as the first bone, the part is a sphere.
    public HumanBone End { get; init; }

    /// The part that this one is attached to; null for the first part.
    public HumanBone? On { get; init; }

    /// Metres.
    public float Radius { get; init; } = 0.08f;

    /// Kilograms.
    public float Mass { get; init; } = 3;

    /// Degrees.
    public float Twist { get; init; } = 20;
    public float Swing { get; init; } = 40;

    /// Whether the ragdoll can hang by this part.
    public bool IsHandle { get; init; }
}
