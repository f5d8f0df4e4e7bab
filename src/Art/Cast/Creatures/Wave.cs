namespace Art.Cast;

/// The swing of one bone of a creature. A bone that is named without a side stands for both, and the left one is mirrored.
public sealed record Wave
{
    /// The rotation at rest, in degrees around the bone's axes: down, to the right, over to the left.
    public Vector3 Rest { get; init; }
    public Vector3 Swing { get; init; }

    /// The shift at rest, in metres.
    public Vector3 At { get; init; }
    public Vector3 Move { get; init; }

    /// The phase of its swing at the start, as a share. With `TakesTurns` the left side is half a swing later.
    public float Phase { get; init; }
    public bool TakesTurns { get; init; }
    public float Times { get; init; } = 1;

    /// Whether the rotation at rest applies during the whole clip, even if the clip begins and ends with the rest pose. For folded wings.
    public bool Holds { get; init; }
}
