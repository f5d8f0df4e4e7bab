namespace Korrin.Common.Metagame.Configuration.Data;

/// How enemies grow with the campaign.
public sealed class EnemyGrowthConfig
{
    /// The number of campaign levels after which enemies grow by another step.
    public int EveryLevels { get; set; }

    /// Enemies don't grow beyond this campaign level.
    public int LastLevel { get; set; }
    public List<StatGrowthConfig> Stats { get; set; } = [];

    /// The stats at this campaign level.
    public IReadOnlyList<Stat> Grown(EnemyLevelStatsConfig from, int campaignLevel)
    {
        var steps = StepsAt(campaignLevel) - StepsAt(from.CampaignLevel);
        return from.Stats.ConvertAll(stat => Stats.Find(growth => growth.Name == stat.Name)?.Grown(stat, steps) ?? stat);
    }

    private int StepsAt(int campaignLevel) => Math.Min(campaignLevel, LastLevel) / EveryLevels;
}

/// What one number gains with each step, as a share of itself.
public sealed class StatGrowthConfig
{
    public string Name { get; set; } = "";
    public float Share { get; set; }
    public bool IsWhole { get; set; }

    public Stat Grown(Stat stat, int steps)
    {
        var value = stat.Value * (1 + Share * steps);
        return new(stat.Name, IsWhole ? MathF.Round(value) : value);
    }
}
