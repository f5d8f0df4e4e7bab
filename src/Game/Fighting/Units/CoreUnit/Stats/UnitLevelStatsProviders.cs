namespace Korrin.Units.CoreUnit;

/// The numbers that a unit has because of its level.
public interface IUnitLevelStatsProvider
{
    IReadOnlyList<Stat> GetStats();
}

public sealed class PlayerUnitLevelStatsProvider(Character character) : IUnitLevelStatsProvider
{
    public IReadOnlyList<Stat> GetStats() => character.Stats;
}

/// The numbers of an enemy, who grows with the campaign.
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

/// The numbers of whoever is on no side: they stand a lot and hurt nobody.
public sealed class NeutralUnitLevelStatsProvider : IUnitLevelStatsProvider
{
    public int Level => 1;

    public IReadOnlyList<Stat> GetStats() => [new(StatsUtility.BASE_HEALTH, 1000), new(StatsUtility.BASE_DAMAGE_MULTIPLIER, 0)];
}
