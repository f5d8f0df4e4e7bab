/*
 * Hands out daily gifts in order and makes the player wait between them. The current day is not
 * stored but found from the highest day in the claim log, and a saved timer holds back the next
 * gift. Claiming logs the day and starts the timer; ForgetClaim undoes both.
 */
namespace Korrin.Common.Metagame.Entities;

/// Gifts, one for each day on which the player comes. A day missed loses nothing.
public sealed class DailyRewardSequence(
    DailyRewardSequenceState state,
    IDailyRewardSequenceConfiguration configuration,
    IDateTimeProvider dateTimeProvider
)
{
    private const string AllCollected = "Can't get current reward. All rewards has been collected.";

    private readonly Timer _timer = new(state.Timer, dateTimeProvider);

    public DailyRewardSequenceId SequenceId => state.DailyRewardSequenceId;
    public IReadOnlyList<DailyRewardConfig> DailyRewardSet => configuration.Get(SequenceId).DailyRewardSet;
    public IReadOnlyList<CollectRewardLogEntry> CollectedRewardsLog => state.CollectedRewardsLog;
    /// <summary>
    /// Zero stands for no claim yet, so the first gift is day 1; Max would throw on an empty log.
    /// </summary>
    public int LastCollectedDay => CollectedRewardsLog.Count == 0 ? 0 : CollectedRewardsLog.Max(entry => entry.RewardLevel);
    public bool IsAllRewardsCollected => LastCollectedDay >= DailyRewardSet.Max(day => day.Day);
    /// <summary>
    /// A timer that was never started means no wait, which makes the first gift available at once.
    /// </summary>
    public bool HasRewardToCollect => !IsAllRewardsCollected && (!_timer.IsStarted || _timer.IsExpired);
    public TimeSpan RemainingTime => _timer.RemainingTime;
    public DailyRewardConfig CurrentDailyRewardContent =>
        IsAllRewardsCollected
            ? throw new InvalidOperationException(AllCollected)
            : DailyRewardSet.First(day => day.Day == LastCollectedDay + 1);

    /// Gives today's gift. The next one comes with the next day.
    public void ClaimDailyReward(bool useAlternateReward)
    {
        if (IsAllRewardsCollected)
            throw new InvalidOperationException(AllCollected);
        state.CollectedRewardsLog.Add(new(LastCollectedDay + 1, useAlternateReward));
        var cheat = configuration.GetCheatConfig();
        // Read once, so that the date and the time subtracted from it belong to the same moment.
        var now = dateTimeProvider.UtcNow;
        // The wait ends at the next midnight in UTC: a claim at 18:00 waits 6 hours, however long
        // ago the previous one was.
        _timer.Start(cheat.UseCustomDelay ? TimeSpan.FromMinutes(cheat.DailyRewardTimerMinutes) : now.Date.AddDays(1) - now);
    }

    /// Takes the last claim back: its reward could not be given.
    public void ForgetClaim()
    {
        state.CollectedRewardsLog.RemoveAll(entry => entry.RewardLevel == LastCollectedDay);
        // A timer left running would keep HasRewardToCollect false for the gift just taken back.
        _timer.Stop();
    }

    public bool TryFirstEnter()
    {
        // The flag is read before it is cleared, so true is returned once and false from then on.
        var isFirst = state.IsFirstEnter;
        state.IsFirstEnter = false;
        return isFirst;
    }
}
