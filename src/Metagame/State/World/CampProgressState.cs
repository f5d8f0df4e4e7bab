namespace Korrin.Common.Metagame.State;

/// The camps of one gang, by their index. Times are Unix seconds.
public sealed class CampProgressState
{
    public CampSetId CampSetId = null!;
    public Dictionary<int, int> MissionCompletionCounters { get; set; } = [];
    public Dictionary<int, long> CompletionTimestamps { get; set; } = [];
    public Dictionary<int, long> FirstSeenTimestamps { get; set; } = [];
}
