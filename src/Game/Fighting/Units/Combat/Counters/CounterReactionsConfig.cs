namespace Korrin.Units.CoreUnit.Combat;

public interface ICounterReactionsConfigurations
{
    IReadOnlyCollection<CounterReactionConfig> CounterReactions { get; }
}

/// When anybody answers a hit. The first that fits counts.
public sealed class CounterReactionsConfig : Asset, ICounterReactionsConfigurations
{
    public IReadOnlyCollection<CounterReactionConfig> CounterReactions { get; init; } = [];
}
