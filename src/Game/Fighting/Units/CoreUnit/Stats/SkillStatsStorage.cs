namespace Korrin.Units.CoreUnit;

/// The numbers of a skill. It starts empty: one is there once a decorator names it.
public sealed class SkillStatsStorage : ISkillStats
{
    private readonly DecoratedStatsCollection _stats = new(new([]));

    public event Action<string[]>? StatsChanged
    {
        add => _stats.StatsChanged += value;
        remove => _stats.StatsChanged -= value;
    }

    public float GetStat(string statName) => _stats.Find(statName)?.Value ?? 0;

    public float GetStaticStat(string statName) => throw new NotImplementedException($"Skills have no static stats such as {statName}.");

    public void AddFirstModificator(UpdateStatsDecorator decorator) => _stats.AddFirstModificator(decorator);

    public void AddLastModificator(UpdateStatsDecorator decorator) => _stats.AddLastModificator(decorator);

    public void RemoveModificator(UpdateStatsDecorator decorator) => _stats.RemoveModificator(decorator);
}

/// The numbers of one skill.
public interface ISkillStats : IStatsStorage, IStatsStorageOperations
{
    /// Numbers have changed, perhaps: these are their names.
    event Action<string[]>? StatsChanged;
}
