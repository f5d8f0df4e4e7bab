namespace Korrin.Units.CoreUnit;

/// Starts empty: a number is there once a decorator names it.
public sealed class SkillStatsStorage : ISkillStats
{
    private readonly ChangeableStats _stats = new(new([]));

    public event Action<string[]>? StatsChanged;

    public float GetStat(string statName) => _stats.Get(statName);

    public float GetStaticStat(string statName) => throw new NotImplementedException($"Skills have no static stats such as {statName}.");

    public void AddFirstModificator(UpdateStatsDecorator decorator)
    {
        _stats.AddFirst(decorator);
        StatsChanged?.Invoke(decorator.StatNames);
    }

    public void AddLastModificator(UpdateStatsDecorator decorator)
    {
        _stats.AddLast(decorator);
        StatsChanged?.Invoke(decorator.StatNames);
    }

    public void RemoveModificator(UpdateStatsDecorator decorator)
    {
        _stats.Remove(decorator);
        StatsChanged?.Invoke(decorator.StatNames);
    }
}
