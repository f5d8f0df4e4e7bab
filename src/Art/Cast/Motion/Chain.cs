namespace Art.Cast;

/// A string of loose bones: a thread end, a lock of hair, one fold of a coat.
public sealed class Chain
{
    public required Bone Anchor { get; init; }

    /// Places on the wearer at rest, in metres. The first is fixed to the anchor.
    public required Vector3[] Nodes { get; init; }

    /// The bone of the first link; the others follow it.
    public required Bone FirstLink { get; init; }

    /// How well the chain keeps its shape: 0 hangs limp, 1 doesn't bend.
    public float Stiffness { get; init; } = 0.04f;

    /// The share of its speed that is lost in each step.
    public float Drag { get; init; } = 0.04f;

    public float Gravity { get; init; } = 1;

    /// How strongly it moves in the wind.
    public float Flutter { get; init; } = 0.9f;

    /// The distance in metres that it keeps from the body.
    public float Radius { get; init; } = 0.012f;

    /// The hand whose outstretched arm straightens the chain.
    public Bone? Hand { get; set; }

    /// The neighbouring chain of the same cloth.
    public Chain? Beside { get; set; }

    /// Whether it is cloth that hangs from the trunk, not hair or something in a hand.
    public bool IsWornLow => Hand is null && Anchor < Bone.Neck;

    public Bone Link(int index) => FirstLink + Math.Clamp(index, 0, Nodes.Length - 2);

    /// The weights of a node, which lies between two links.
    public SkinWeights NodeWeights(int node) =>
        node switch
        {
            0 => Link(0),
            _ when node == Nodes.Length - 1 => Link(node - 1),
            _ => SkinWeights.Mix(Link(node - 1), Link(node), 0.5f),
        };
}
