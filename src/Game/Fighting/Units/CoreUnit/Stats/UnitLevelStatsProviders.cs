namespace Korrin.Units.CoreUnit;

/// The stats that depend on a unit's level.
public interface IUnitLevelStatsProvider
{
    IReadOnlyList<Stat> GetStats();
}

public sealed class PlayerUnitLevelStatsProvider(Character character) : IUnitLevelStatsProvider
{
    public IReadOnlyList<Stat> GetStats() => character.Stats;
}

/// The stats of an enemy. They grow with the campaign level.
public sealed class EnemyUnitLevelStatsProvider(
    UnitId enemyId,
    IEnemyConfiguration enemyConfiguration,
    ICampaignLevelProvider campaignLevelProvider
) : IUnitLevelStatsProvider
{
    public int CurrentCampaignLevel => campaignLevelProvider.CurrentLevel;

    public IReadOnlyList<Stat> GetStats() => enemyConfiguration.GetStats(enemyId, CurrentCampaignLevel);
}

public sealed class CompanionUnitLevelStatsProvider(UnitId unitId, ICompanionConfiguration companionConfiguration) : IUnitLevelStatsProvider
{
    public IReadOnlyList<Stat> GetStats() => companionConfiguration.GetStats(unitId);
}

/// The stats of neutral units: much health and no damage.
public sealed class NeutralUnitLevelStatsProvider : IUnitLevelStatsProvider
{
    public int Level => 1;

    public IReadOnlyList<Stat> GetStats() => [new(StatsUtility.BASE_HEALTH, 1000), new(StatsUtility.BASE_DAMAGE_MULTIPLIER, 0)];
}
