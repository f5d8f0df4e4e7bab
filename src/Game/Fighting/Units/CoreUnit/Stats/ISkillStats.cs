namespace Korrin.Units.CoreUnit;

/// The numbers of one skill.
public interface ISkillStats : IStatsStorage, IStatsStorageOperations
{
    /// With the names that may have changed.
    event Action<string[]>? StatsChanged;
}
