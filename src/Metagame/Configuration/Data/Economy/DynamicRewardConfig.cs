/*
 * Holds the numbers for rewards, with values of their own for boss cases; the chance arrays start
 * empty, so check their length before indexing.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class DynamicRewardConfig : Asset
{
    public int BaseRevenue { get; set; }
    public float BaseRevenueMultiplier { get; set; }
    public int CaseBaseRevenue { get; set; }
    public int BossCaseBaseRevenue { get; set; }
    public int[] BaseCaseDropChance { get; set; } = [];
    public int[] BossCaseDropChance { get; set; } = [];
}
