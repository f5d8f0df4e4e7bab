/*
 * Tracks which rewards of one sequence have been collected, and which can be. The level reached
 * comes from the owning BattlePass, the rewards from configuration, and the collected ones from a
 * saved log. Collecting only writes to that log; handing over the reward is the caller's work, and
 * ForgetReward removes the entry again if that fails.
 */
namespace Korrin.Common.Metagame.Entities;

/// One side of the logbook, left or right.
public sealed class BattlePassSequence(BattlePassSequenceState state, IBattlePassSequenceConfiguration configuration, BattlePass battlePass)
{
    public BattlePassSequenceId SequenceId => state.BattlePassSequenceId;
    public BattlePassSequenceConfig SequenceConfig => configuration.Get(SequenceId);
    public IReadOnlyList<BattlePassConfig> AllRewards => SequenceConfig.BattlePassSet;
    public IReadOnlyList<IBattlePassContentInfo> BattlePassSet => SequenceConfig.BattlePassSet;
    public IReadOnlyList<CollectRewardLogEntry> CollectedRewardsLog => state.CollectedRewardsLog;
    /// <summary>
    /// Compares counts alone, so it relies on the log holding one entry for each reward.
    /// </summary>
    public bool IsAllRewardsCollected => CollectedRewardsLog.Count == AllRewards.Count;
    public bool CanCollectAnyRewards => AllRewards.Any(reward => CanCollectReward(reward.Level));
    /// <summary>
    /// The first uncollected level in the order of the configuration. Once all are collected it
    /// points past the end: 30 entries give 31.
    /// </summary>
    public int CurrentRewardLevel =>
        AllRewards.FirstOrDefault(reward => !IsRewardCollected(reward.Level))?.Level ?? CollectedRewardsLog.Count + 1;

    /// <summary>
    /// Min and Max throw on an empty reward list, so the callers of these two need at least one
    /// reward.
    /// </summary>
    private int Lowest => AllRewards.Min(reward => reward.Level);
    private int Highest => AllRewards.Max(reward => reward.Level);

    public bool IsRewardCollected(int rewardLevel) => CollectedRewardsLog.Any(entry => entry.RewardLevel == rewardLevel);

    /// <summary>
    /// Levels may be collected in any order, as long as the player has reached them.
    /// </summary>
    public bool CanCollectReward(int rewardLevel) =>
        rewardLevel >= Lowest && battlePass.LevelInfo.Level >= rewardLevel && !IsRewardCollected(rewardLevel) && !IsAllRewardsCollected;

    /// The next level with a reward to collect: upwards first, else from the first page on; -1 when there is none.
    public int FindNextRewardLevel(int currentLevel)
    {
        // From level 5 with 10 the highest, this tries 6 to 10, and the loop below then tries the
        // lowest up to 4. Level 5 itself is not tried, so -1 can come back while it is still open.
        for (var level = currentLevel + 1; level <= Highest; level++)
            if (CanCollectReward(level))
                return level;
        for (var level = Lowest; level < currentLevel; level++)
            if (CanCollectReward(level))
                return level;
        return -1;
    }

    public IBattlePassContentInfo Get(int rewardLevel)
    {
        if (IsAllRewardsCollected)
            throw new InvalidOperationException("Can't get reward. All rewards has been collected.");
        // Throws when no reward is configured for that level.
        return AllRewards.First(reward => reward.Level == rewardLevel);
    }

    public void CollectReward(bool useAlternateReward, int rewardLevel)
    {
        if (IsAllRewardsCollected)
            throw new InvalidOperationException("Can't collect current reward now.");
        state.CollectedRewardsLog.Add(new(rewardLevel, useAlternateReward));
    }

    /// Takes the last entry back: its reward could not be given.
    public void ForgetReward(int rewardLevel) => state.CollectedRewardsLog.RemoveAll(entry => entry.RewardLevel == rewardLevel);
}
