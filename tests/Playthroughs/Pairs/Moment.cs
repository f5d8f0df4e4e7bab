namespace Korrin.Playthroughs.Pairs;

/// What a player may be in the middle of.
internal sealed record Moment(string Name, Action<Evening> Begin)
{
    public Past Past { get; init; } = Past.Late;

    /// Cash that it takes.
    public int Costs { get; init; }

    /// Whoever has done it has no more of it.
    public bool IsOnce { get; init; }

    /// The story holds the hero where it is.
    public bool HasNoWayHome { get; init; }

    /// How one gets out, if closing windows and walking away is not enough. Whatever has happened meanwhile may have ended it already.
    public Action<Evening> End { get; init; } = _ => { };
}

/// What may happen to a player meanwhile.
internal sealed record Incident(string Name, Action<Evening> Happen);
