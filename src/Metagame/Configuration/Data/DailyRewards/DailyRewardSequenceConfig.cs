/*
 * Groups daily gifts into sequences; GameConfig.GetDailyRewardSequenceConfig finds one by its id
 * and takes the first match.
 */
namespace Korrin.Common.Metagame.Configuration.Data.DailyRewards;

public sealed class DailyRewardSequenceConfig
{
    public DailyRewardSequenceId DailyRewardSequenceId { get; set; } = null!;
    public List<DailyRewardConfig> DailyRewardSet { get; set; } = [];
}

public sealed class DailyRewardSequenceSetConfig : ListConfigAsset<DailyRewardSequenceConfig>;
