namespace Korrin.Units.CoreUnit.Combat;

/// How a kind of unit, or whoever holds a weapon, answers hits.
public sealed class UnitCounterReactionsConfig : Asset
{
    public IReadOnlyList<UnitCounterReactionConfig> CounterReactions { get; init; } = [];
}

public sealed class UnitCounterReactionConfig
{
    public CounterReactionType CounterReaction { get; init; } = new();
    public IReadOnlyList<UnitReactionData> Reactions { get; init; } = [];
}
