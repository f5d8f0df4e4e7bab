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

    /// Whether the player enters for the first time. Saves that lack it stand for players who have been there.
    public bool IsFirstEnter { get; set; } = true;
}
