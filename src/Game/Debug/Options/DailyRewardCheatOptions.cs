/*
 * Changes the daily reward's cheat configuration and the timer of the first reward sequence in the
 * saved game. The buttons meet in SetTimer, which writes the start and the duration and then
 * saves.
 */
using Korrin.Common.Metagame.Configuration.Data.DailyRewards;

namespace Korrin.Cheats;

public sealed class DailyRewardCheatOptions(
    IDailyRewardSequenceConfiguration configuration,
    IDailyRewardSequenceService service,
    IGameStateStorage gameStateStorage,
    IDateTimeProvider dateTimeProvider
) : ICheatOptions
{
    private static readonly DailyRewardSequenceId Weekly = new("Weekly");
    private static readonly TimeSpan Soon = TimeSpan.FromSeconds(10);

    public bool IsEnabled => false;

    [CheatOption(CheatCategory.DailyReward, "Use Custom Delay")]
    public bool UseCustomDelay
    {
        // Read from and written to the configuration's own cheat object; no save of the game
        // follows.
        get => Config.UseCustomDelay;
        set => Config.UseCustomDelay = value;
    }

    [CheatOption(CheatCategory.DailyReward, "Daily Reward Timer Minutes", 1, Min = 0)]
    public int DailyRewardTimerMinutes
    {
        get => Config.DailyRewardTimerMinutes;
        set => Config.DailyRewardTimerMinutes = value;
    }

    private DailyRewardCheatConfig Config => configuration.GetCheatConfig();
    /// <summary>
    /// Needs at least one sequence in the saved game. The timer is found by position, while
    /// collecting names the sequence by its id.
    /// </summary>
    private DailyRewardSequenceState First => gameStateStorage.Get().DailyRewardSequenceSet.DailyRewardSequences[0];

    [CheatOption(CheatCategory.DailyReward, "Reset", 2)]
    public void ResetDailyReward()
    {
        // Cleared before SetTimer, whose save then covers the empty log too.
        First.CollectedRewardsLog.Clear();
        SetTimer(DateTime.MinValue, TimeSpan.Zero);
    }

    /// <summary>
    /// Started at 12:00:00 UTC, the timer runs until 12:00:10.
    /// </summary>
    [CheatOption(CheatCategory.DailyReward, "Set timer as 10 second", 2)]
    public void SetTimerAs10Second() => SetTimer(dateTimeProvider.UtcNow, Soon);

    [CheatOption(CheatCategory.DailyReward, "Collect Rewards", 3)]
    public void CollectDailyRewards()
    {
        SetTimer(DateTime.MinValue, TimeSpan.Zero); // also on a day that has had its gift
        service.CollectCurrentDailyReward(Weekly);
    }

    /// <summary>
    /// The earliest date with a zero duration gives a timer that ended long ago. Both fields are
    /// set before the save, so a half-changed timer is not stored.
    /// </summary>
    private void SetTimer(DateTime start, TimeSpan duration)
    {
        First.Timer.StartTime = start;
        First.Timer.Duration = duration;
        gameStateStorage.Save();
    }
}
