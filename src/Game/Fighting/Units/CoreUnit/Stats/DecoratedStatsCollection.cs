namespace Korrin.Units.CoreUnit;

/// Stats that pass through several decorators, in order.
public sealed class DecoratedStatsCollection(StatsCollection defaultStatsCollection) : IStats, IStatsStorageOperations
{
    private readonly List<IStatsDecorator> _allStatsDecorators = [];

    /// The stats after all decorators. They are cached until a change, because they are read far more often.
    private Stat[]? _known;

    /// Raised with the names of the stats that may have changed.
    public event Action<string[]>? StatsChanged;

    public List<Stat> AllStats => GetStats();

    public List<Stat> GetStats()
    {
        var stats = defaultStatsCollection.AllStats;
        foreach (var decorator in _allStatsDecorators)
            stats = decorator.GetStats(stats);
        return stats;
    }

    public List<Stat> GetStats(List<Stat> incomingStats) => GetStats();

    public void AddStat(Stat stat)
    {
        defaultStatsCollection.AddStat(stat);
        _known = null;
    }

    public float GetStat(string name)
    {
        if (Find(name) is { } stat)
            return stat.Value;
        DevLogs.LogError($"Attemp to get uninitialized stat {name}. Returned 0");
        return 0;
    }

    public Stat? Find(string name)
    {
        foreach (var stat in _known ??= [.. GetStats()])
            if (stat.Name == name)
                return stat;
        return null;
    }

    public void AddFirstModificator(UpdateStatsDecorator decorator) => Add(0, decorator);

    public void AddLastModificator(UpdateStatsDecorator decorator) => Add(_allStatsDecorators.Count, decorator);

    public void RemoveModificator(UpdateStatsDecorator decorator)
    {
        _allStatsDecorators.Remove(decorator);
        Tell(decorator);
    }

    /// Adds a decorator. Stats that are missing so far are added with the value 0.
    private void Add(int index, UpdateStatsDecorator decorator)
    {
        foreach (var stat in decorator.AllStats)
            if (defaultStatsCollection.Find(stat.Name) is null)
                defaultStatsCollection.AddStat(stat);
        _allStatsDecorators.Insert(index, decorator);
        Tell(decorator);
    }

    private void Tell(UpdateStatsDecorator decorator)
    {
        _known = null;
        StatsChanged?.Invoke(decorator.StatNames);
    }
}
