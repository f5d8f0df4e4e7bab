namespace Korrin.Units.CoreUnit.Combat;

/// How bodies on two legs fall when nothing holds them. Sizes follow from the bones, so it fits everybody.
public sealed class RagdollSnapshot : Asset
{
    /// The parts in order: who holds others comes before them. The first one is the main body.
    public required IReadOnlyList<RagdollPart> Parts { get; init; }
}

public sealed record RagdollPart
{
    public HumanBone Bone { get; init; }

    /// The bone where the part ends: a limb reaches from bone to bone. The same bone makes a ball.
    public HumanBone End { get; init; }

    /// The part that it hangs on; the first part hangs on nothing.
    public HumanBone? On { get; init; }

    /// Metres.
    public float Radius { get; init; } = 0.08f;

    /// Kilograms.
    public float Mass { get; init; } = 3;

    /// Degrees.
    public float Twist { get; init; } = 20;
    public float Swing { get; init; } = 40;

    /// Whether it is a good place to hang the doll up.
    public bool IsHandle { get; init; }
}
