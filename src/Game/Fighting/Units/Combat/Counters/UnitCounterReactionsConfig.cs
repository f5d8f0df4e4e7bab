namespace Korrin.Units.CoreUnit.Combat;

/// The counter reactions of a unit preset, or of units with a certain weapon.
public sealed class UnitCounterReactionsConfig : Asset
{
    public IReadOnlyList<UnitCounterReactionConfig> CounterReactions { get; init; } = [];
}

public sealed class UnitCounterReactionConfig
{
    public CounterReactionType CounterReaction { get; init; } = new();
    public IReadOnlyList<UnitReactionData> Reactions { get; init; } = [];
}
