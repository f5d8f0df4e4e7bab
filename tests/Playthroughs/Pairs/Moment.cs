namespace Korrin.Playthroughs.Pairs;

/// A situation in which something else may happen to the player.
internal sealed record Moment(string Name, Action<Evening> Begin)
{
    public Past Past { get; init; } = Past.Late;

    /// The cash that it costs.
    public int Costs { get; init; }

    /// Whether it can be done only once.
    public bool IsOnce { get; init; }

    /// Whether the story keeps the hero at the place.
    public bool HasNoWayHome { get; init; }

    /// Ends the situation, if closing windows and walking away is not enough. The incident may already have ended it.
    public Action<Evening> End { get; init; } = _ => { };
}

/// An event that may happen to the player in any situation.
internal sealed record Incident(string Name, Action<Evening> Happen);
