namespace Korrin.Units.CoreUnit;

/// A plain list of numbers by name.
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

/// What gives numbers, or changes those that come in.
public interface IStatsDecorator
{
    List<Stat> AllStats { get; }
    List<Stat> GetStats(List<Stat> incomingStats);
}

public interface IStats : IStatsDecorator
{
    /// Adds a number; a known name gets the new value.
    void AddStat(Stat stat);
    float GetStat(string name);
}
