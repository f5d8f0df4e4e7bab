/*
 * Saves experience, counters and an entry for each battle pass sequence. Each sequence has its own
 * log of collected rewards, so equal level numbers in two sequences don't clash.
 */
namespace Korrin.Common.Metagame.State;

public sealed class BattlePassState
{
    public int Experience { get; set; }
    public List<ProgressionCounterState> Counters { get; set; } = [];
    public List<BattlePassSequenceState> BattlePassSequences { get; set; } = [];
    public bool ProgressionScreenShown { get; set; }
}

public sealed class BattlePassSequenceState
{
    public BattlePassSequenceId BattlePassSequenceId { get; set; } = null!;
    public List<CollectRewardLogEntry> CollectedRewardsLog { get; set; } = [];
}
