namespace Art.Cast;

/// A string of loose bones: a thread end, a lock of hair, one fold of a coat.
public sealed class Chain
{
    public required Bone Anchor { get; init; }

    /// Resting places on the wearer, in metres; the first is fixed to the anchor.
    public required Vector3[] Nodes { get; init; }

    /// The bone of the first link; the others follow it.
    public required Bone FirstLink { get; init; }

    /// How well it keeps its shape: 0 hangs limp, 1 doesn't bend.
    public float Stiffness { get; init; } = 0.04f;

    /// The share of speed that it loses in each step.
    public float Drag { get; init; } = 0.04f;

    public float Gravity { get; init; } = 1;

    /// How strongly it waves in the wind.
    public float Flutter { get; init; } = 0.9f;

    /// Metres by which it is kept clear of the body.
    public float Radius { get; init; } = 0.012f;

    /// The hand after which it is thrown out.
    public Bone? Hand { get; set; }

    /// The next fold of the same cloth.
    public Chain? Beside { get; set; }

    /// Whether it is cloth that hangs from the trunk, and not a lock of hair or something in a hand.
    public bool IsWornLow => Hand is null && Anchor < Bone.Neck;

    public Bone Link(int index) => FirstLink + Math.Clamp(index, 0, Nodes.Length - 2);

    /// The bones that move a node: it lies between two links.
    public SkinWeights NodeWeights(int node) =>
        node switch
        {
            0 => Link(0),
            _ when node == Nodes.Length - 1 => Link(node - 1),
            _ => SkinWeights.Mix(Link(node - 1), Link(node), 0.5f),
        };
}
