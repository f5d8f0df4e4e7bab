/*
 * Lists the rewards of a battle pass sequence and hands them out once per level. Listing and
 * collecting use the same test to choose between main and alternate reward, based on the content
 * service and the log of collected rewards. Collecting marks the level first, then gives the
 * content, then fires a signal.
 */
namespace Korrin.Common.Metagame.Services;

/// Shows and gives what the logbook holds.
public interface IBattlePassSequenceService
{
    IReadOnlyList<BattlePassRewardInfo> GetRewards(BattlePassSequenceId battlePassSequenceId);
    BattlePassRewardInfo GetReward(BattlePassSequenceId battlePassSequenceId, int rewardLevel);

    /// Gives the reward of a page; null if it was taken already.
    IContent? CollectReward(BattlePassSequenceId battlePassSequenceId, int level);
}

public sealed class BattlePassSequenceService(
    IContentService contentService,
    IBattlePassProvider battlePassProvider,
    ISignalObserver signalObserver
) : IBattlePassSequenceService
{
    public IReadOnlyList<BattlePassRewardInfo> GetRewards(BattlePassSequenceId battlePassSequenceId)
    {
        var sequence = battlePassProvider.Get().GetSequence(battlePassSequenceId);
        return
        [
            .. sequence.BattlePassSet.Select(entry =>
                BattlePassRewardInfo.FromContentInfo(entry, IsAlternate(sequence, entry), sequence.IsRewardCollected(entry.Level))
            ),
        ];
    }

    /// <summary>
    /// Builds the whole list to pick one entry; a level that isn't in the sequence makes First
    /// throw.
    /// </summary>
    public BattlePassRewardInfo GetReward(BattlePassSequenceId battlePassSequenceId, int rewardLevel) =>
        GetRewards(battlePassSequenceId).First(reward => reward.Level == rewardLevel);

    public IContent? CollectReward(BattlePassSequenceId battlePassSequenceId, int level)
    {
        var sequence = battlePassProvider.Get().GetSequence(battlePassSequenceId);
        var entry = sequence.Get(level);
        // A level taken before ends here, so it gives nothing and fires no signal.
        if (sequence.IsRewardCollected(level))
            return null;
        // Settled before collecting, because the choice reads the log and the player's content,
        // which the next steps are about to change.
        var isAlternate = IsAlternate(sequence, entry);
        var reward = BattlePassRewardInfo.FromContentInfo(entry, isAlternate, false);
        sequence.CollectReward(isAlternate, level);
        // The level is already marked as collected at this point; the callback lets the giving
        // step take that mark back.
        var given = RewardGiving.Give(contentService, reward.RewardContent, () => sequence.ForgetReward(level));
        signalObserver.Fire(new DailyRewardCollectedSignal());
        return given;
    }

    private bool IsAlternate(BattlePassSequence sequence, IBattlePassContentInfo entry) =>
        RewardGiving.NeedUseAlternateReward(contentService, sequence.CollectedRewardsLog, entry.Level, entry.MainRewardContent);
}
