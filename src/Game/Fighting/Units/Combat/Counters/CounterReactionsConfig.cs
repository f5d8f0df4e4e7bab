namespace Korrin.Units.CoreUnit.Combat;

public interface ICounterReactionsConfigurations
{
    IReadOnlyCollection<CounterReactionConfig> CounterReactions { get; }
}

/// Counter reactions of all units. The first match counts.
public sealed class CounterReactionsConfig : Asset, ICounterReactionsConfigurations
{
    public IReadOnlyCollection<CounterReactionConfig> CounterReactions { get; init; } = [];
}
