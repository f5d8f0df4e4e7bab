namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class EnemyStatsConfig
{
    public List<UnitId> Units { get; set; } = [];

    /// Bosses and things of the street do not grow with the campaign.
    public bool KeepsStrength { get; set; }

    /// The stats in rising order of campaign levels. One row is enough for enemies that follow the common growth.
    public List<EnemyLevelStatsConfig> StatSet { get; set; } = [];

    public EnemyLevelStatsConfig GetEnemyLevelStatsConfig(int campaignLevel) =>
        StatSet.FindLast(campaignLevel, static (entry, level) => entry.CampaignLevel <= level)
        ?? throw ConfigurationSearch.Missing(typeof(EnemyLevelStatsConfig), "for campaign level", campaignLevel);
}

/// The stats from this campaign level on.
public sealed class EnemyLevelStatsConfig
{
    public int CampaignLevel { get; set; }
    public List<Stat> Stats { get; set; } = [];
}
