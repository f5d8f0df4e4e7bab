namespace Korrin.Common.Metagame.State;

public sealed class DailyRewardSequenceSetState
{
    public List<DailyRewardSequenceState> DailyRewardSequences { get; set; } = [];
}

public sealed class DailyRewardSequenceState
{
    public DailyRewardSequenceId DailyRewardSequenceId { get; set; } = null!;
    public TimerState Timer { get; set; } = new();
    public List<CollectRewardLogEntry> CollectedRewardsLog { get; set; } = [];

    /// A save without it is one that was entered.
    public bool IsFirstEnter { get; set; } = true;
}
