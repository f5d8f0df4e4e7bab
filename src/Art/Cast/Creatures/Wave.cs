namespace Art.Cast;

/// How one bone of a creature swings. A bone that is named without a side stands for both, and the left one is mirrored.
public sealed record Wave
{
    /// The turn at rest, in degrees about the bone's axes: down, to the right, over to the left.
    public Vector3 Rest { get; init; }
    public Vector3 Swing { get; init; }

    /// The step aside at rest, in metres.
    public Vector3 At { get; init; }
    public Vector3 Move { get; init; }

    /// Where in its swing it begins, as a share; the left side half a swing later if they take turns.
    public float Phase { get; init; }
    public bool TakesTurns { get; init; }
    public float Times { get; init; } = 1;

    /// Whether the turn at rest holds from the first moment to the last, also where the clip begins and ends at rest: folded wings.
    public bool Holds { get; init; }
}
