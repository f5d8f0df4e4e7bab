namespace Korrin.Units.CoreUnit;

/// A plain list of numbers by name.
public sealed class StatsCollection(IEnumerable<Stat> stats) : IStats
{
    private readonly List<Stat> _stats = [.. stats];

    public List<Stat> AllStats => _stats;

    public List<Stat> GetStats(List<Stat> incomingStats) => _stats;

    public void AddStat(Stat stat)
    {
        if (_stats.Find(known => known.Name == stat.Name) is { } known)
            known.Value = stat.Value;
        else
            _stats.Add(new(stat.Name, stat.Value));
    }

    public void RemoveStat(string name)
    {
        var index = _stats.FindIndex(stat => stat.Name == name);
        if (index >= 0)
            _stats.RemoveAt(index);
    }

    public float GetStat(string name)
    {
        if (_stats.Find(stat => stat.Name == name) is { } stat)
            return stat.Value;
        DevLogs.LogError($"Attempt to get uninitialized stat {name}. Returned 0");
        return 0;
    }
}
