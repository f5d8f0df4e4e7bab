namespace Korrin.Units.CoreUnit;

/// The numbers that a unit has because of its level.
public interface IUnitLevelStatsProvider
{
    IReadOnlyList<Stat> GetStats();
}
