using Newtonsoft.Json;

namespace Korrin.Common.Metagame.State;

public sealed class CollectRewardLogEntry
{
    [JsonConstructor]
    public CollectRewardLogEntry() { }

    public CollectRewardLogEntry(int rewardLevel, bool isAlternateReward)
    {
        RewardLevel = rewardLevel;
        IsAlternateReward = isAlternateReward;
    }

    /// What the reward was for: a level, or a day.
    public int RewardLevel { get; private set; }
    public bool IsAlternateReward { get; private set; }
}
