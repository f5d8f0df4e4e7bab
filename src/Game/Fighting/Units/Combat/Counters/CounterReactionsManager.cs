namespace Korrin.Units.CoreUnit.Combat;

/// The answers that one unit knows.
public interface ICounterReactionsManager
{
    void Run(CounterReactionConfig config);
    void Add(UnitCounterReactionConfig config);
    void Remove(UnitCounterReactionConfig config);
}

/// Keeps a unit's answers. Of two to the same hit the older counts.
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
