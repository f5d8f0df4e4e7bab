/*
 * Looks up a companion's stats by unit id in the companion set and returns the entry's StatSet as
 * configured, with no level involved.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface ICompanionConfiguration
{
    IReadOnlyList<Stat> GetStats(UnitId unitId);
}

public sealed class CompanionConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICompanionConfiguration
{
    public IReadOnlyList<Stat> GetStats(UnitId unitId) => Config.CompanionSet.GetCompanionStatsConfig(unitId.NotEmpty()).StatSet;
}
