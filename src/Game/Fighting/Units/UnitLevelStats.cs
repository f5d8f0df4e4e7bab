namespace Korrin.Units;

/// Chooses the source of a unit's level stats: heroes and companions have their own level, enemies follow the campaign.
public sealed class UnitLevelStats(
    ICharacterProvider characterProvider,
    IEnemyConfiguration enemyConfiguration,
    ICompanionConfiguration companionConfiguration,
    ICampaignLevelProvider campaignLevelProvider
)
{
    public IUnitLevelStatsProvider Of(UnitType unitType, UnitPreset preset) =>
        unitType switch
        {
            UnitType.Player => new PlayerUnitLevelStatsProvider(characterProvider.Get(new(preset.Id))),
            UnitType.Enemy => new EnemyUnitLevelStatsProvider(preset.Id, enemyConfiguration, campaignLevelProvider),
            UnitType.Companion => new CompanionUnitLevelStatsProvider(preset.Id, companionConfiguration),
            _ => new NeutralUnitLevelStatsProvider(),
        };
}
