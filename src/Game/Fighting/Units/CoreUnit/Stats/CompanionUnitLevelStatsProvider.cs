/*
 * Asks the companion configuration for the stats by unit id at each call.
 */
namespace Korrin.Units.CoreUnit;

public sealed class CompanionUnitLevelStatsProvider(UnitId unitId, ICompanionConfiguration companionConfiguration) : IUnitLevelStatsProvider
{
    public IReadOnlyList<Stat> GetStats() => companionConfiguration.GetStats(unitId);
}
