namespace Korrin.Units;

/// Tells where a unit's numbers come from: heroes and companions grow, enemies keep up with the story.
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
