namespace Korrin.Units.CoreUnit;

/// Numbers that pass through decorators, the first one first.
public sealed class DecoratedStatsCollection(StatsCollection defaultStatsCollection) : IStats
{
    private readonly List<IStatsDecorator> _allStatsDecorators = [];

    public List<Stat> AllStats => GetStats();

    public List<Stat> GetStats()
    {
        var stats = defaultStatsCollection.AllStats;
        foreach (var decorator in _allStatsDecorators)
            stats = decorator.GetStats(stats);
        return stats;
    }

    public List<Stat> GetStats(List<Stat> incomingStats) => GetStats();

    public void AddStat(Stat stat) => defaultStatsCollection.AddStat(stat);

    public void RemoveStat(string name) => defaultStatsCollection.RemoveStat(name);

    public void AddFirst(IStatsDecorator decorator) => Add(0, decorator);

    public void AddLast(IStatsDecorator decorator) => Add(_allStatsDecorators.Count, decorator);

    public void Remove(IStatsDecorator decorator) => _allStatsDecorators.Remove(decorator);

    public float GetStat(string name)
    {
        if (GetStats().Find(stat => stat.Name == name) is { } stat)
            return stat.Value;
        DevLogs.LogError($"Attemp to get uninitialized stat {name}. Returned 0");
        return 0;
    }

    /// What it names and nobody else does counts from 0.
    private void Add(int index, IStatsDecorator decorator)
    {
        foreach (var stat in decorator.AllStats)
            if (!defaultStatsCollection.AllStats.Exists(known => known.Name == stat.Name))
                AddStat(stat);
        _allStatsDecorators.Insert(index, decorator);
    }
}
