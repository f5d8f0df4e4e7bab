namespace Art.Cast;

/// How one bone of a creature swings. Named without a side it is both, and the left one is mirrored.
public sealed record Wave
{
    /// Degrees about its axes: down, to the right, over to the left.
    public Vector3 Rest { get; init; }
    public Vector3 Swing { get; init; }

    /// Metres.
    public Vector3 At { get; init; }
    public Vector3 Move { get; init; }

    /// Where in its swing it begins, as a share; the left side half a swing later if they take turns.
    public float Phase { get; init; }
    public bool TakesTurns { get; init; }
    public float Times { get; init; } = 1;

    /// From the first moment to the last, also where the clip begins and ends at rest: folded wings.
    public bool Holds { get; init; }
}
