namespace Korrin.Units.CoreUnit;

/// A simple list of stats by name.
public sealed class StatsCollection(IEnumerable<Stat> stats) : IStats
{
    private readonly List<Stat> _stats = [.. stats];

    public List<Stat> AllStats => _stats;

    public List<Stat> GetStats(List<Stat> incomingStats) => _stats;

    public void AddStat(Stat stat)
    {
        if (Find(stat.Name) is { } known)
            known.Value = stat.Value;
        else
            _stats.Add(new(stat.Name, stat.Value));
    }

    public Stat? Find(string name)
    {
        foreach (var stat in _stats)
            if (stat.Name == name)
                return stat;
        return null;
    }

    public float GetStat(string name)
    {
        if (Find(name) is { } stat)
            return stat.Value;
        DevLogs.LogError($"Attempt to get uninitialized stat {name}. Returned 0");
        return 0;
    }
}

/// Provides stats, or changes the ones that it gets.
public interface IStatsDecorator
{
    List<Stat> AllStats { get; }
    List<Stat> GetStats(List<Stat> incomingStats);
}

public interface IStats : IStatsDecorator
{
    /// Adds a stat, or replaces the value of an existing one.
    void AddStat(Stat stat);
    float GetStat(string name);
}
