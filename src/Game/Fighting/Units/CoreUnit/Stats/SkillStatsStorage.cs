namespace Korrin.Units.CoreUnit;

/// The stats of a skill. It starts empty; a decorator adds the stats that it changes.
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

/// The stats of one skill.
public interface ISkillStats : IStatsStorage, IStatsStorageOperations
{
    /// Raised with the names of the stats that may have changed.
    event Action<string[]>? StatsChanged;
}
