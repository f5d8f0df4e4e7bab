/*
 * Looks up an enemy's stats by its id and the campaign level, which is read anew at each call, so
 * a later call can give other numbers.
 */
namespace Korrin.Units.CoreUnit;

/// Enemies grow with the campaign.
public sealed class EnemyUnitLevelStatsProvider(
    UnitId enemyId,
    IEnemyConfiguration enemyConfiguration,
    ICampaignLevelProvider campaignLevelProvider
) : IUnitLevelStatsProvider
{
    public int CurrentCampaignLevel => campaignLevelProvider.CurrentLevel;

    public IReadOnlyList<Stat> GetStats() => enemyConfiguration.GetStats(enemyId, CurrentCampaignLevel);
}
