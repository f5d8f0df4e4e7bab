namespace Korrin.Units.CoreUnit.Combat;

/// How bodies on two legs fall when nothing holds them. Sizes follow from the bones, so it fits everybody.
public sealed class RagdollSnapshot : Asset
{
    /// Who holds others comes before them. The first one is the main body.
    public required IReadOnlyList<RagdollPart> Parts { get; init; }
}

public sealed record RagdollPart
{
    public HumanBone Bone { get; init; }

    /// Where it ends: a limb reaches from bone to bone. The same bone makes a ball.
    public HumanBone End { get; init; }

    /// What it hangs on; the first part on nothing.
    public HumanBone? On { get; init; }

    /// Metres.
    public float Radius { get; init; } = 0.08f;

    /// Kilograms.
    public float Mass { get; init; } = 3;

    /// Degrees.
    public float Twist { get; init; } = 20;
    public float Swing { get; init; } = 40;

    /// A good place to hang it up.
    public bool IsHandle { get; init; }
}
