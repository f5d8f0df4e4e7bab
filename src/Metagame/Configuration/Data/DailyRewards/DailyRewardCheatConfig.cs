namespace Korrin.Common.Metagame.Configuration.Data.DailyRewards;

/// Lets testers shorten the wait for the next gift.
public sealed class DailyRewardCheatConfig
{
    public bool UseCustomDelay { get; set; }
    public int DailyRewardTimerMinutes { get; set; }
}
