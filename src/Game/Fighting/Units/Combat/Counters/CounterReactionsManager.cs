namespace Korrin.Units.CoreUnit.Combat;

/// The counter reactions of one unit.
public interface ICounterReactionsManager
{
    void Run(CounterReactionConfig config);
    void Add(UnitCounterReactionConfig config);
    void Remove(UnitCounterReactionConfig config);
}

/// Stores a unit's counter reactions. If two match the same hit, the older one counts.
public sealed class CounterReactionsManager(IUnit unit) : ICounterReactionsManager
{
    private readonly List<UnitCounterReactionConfig> _counterReactionConfigs = [];

    public void Add(UnitCounterReactionConfig config) => _counterReactionConfigs.Add(config);

    public void Remove(UnitCounterReactionConfig config) => _counterReactionConfigs.Remove(config);

    public void Run(CounterReactionConfig config)
    {
        var answer = _counterReactionConfigs.Find(known => known.CounterReaction == config.CounterReaction);
        if (answer is not null && unit.CombatManager.ReactionManager is { HasActive: false } reactions)
            reactions.TryStart(answer.Reactions);
    }
}
