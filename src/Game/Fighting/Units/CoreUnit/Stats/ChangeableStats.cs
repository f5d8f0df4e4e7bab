namespace Korrin.Units.CoreUnit;

/// Decorated numbers, calculated when a decorator comes or goes: they are read far more often.
internal sealed class ChangeableStats(StatsCollection stats)
{
    private Stat[] _cached = [];

    public DecoratedStatsCollection Collection { get; } = new(stats);

    public void Refresh() => _cached = [.. Collection.GetStats()];

    public void AddFirst(UpdateStatsDecorator decorator)
    {
        Collection.AddFirst(decorator);
        Refresh();
    }

    public void AddLast(UpdateStatsDecorator decorator)
    {
        Collection.AddLast(decorator);
        Refresh();
    }

    public void Remove(UpdateStatsDecorator decorator)
    {
        Collection.Remove(decorator);
        Refresh();
    }

    public float Get(string name) => Find(_cached, name);

    /// 0 when there is none of that name.
    public static float Find(Stat[] stats, string name)
    {
        foreach (var stat in stats)
            if (stat.Name == name)
                return stat.Value;
        return 0;
    }
}
