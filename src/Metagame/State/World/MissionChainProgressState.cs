namespace Korrin.Common.Metagame.State;

public sealed class MissionChainProgressState
{
    public MissionChainId ChainId { get; set; } = null!;

    /// How many missions are done, which is also the index of the next one.
    public int CompletedMissionsAmount { get; set; }
    public MissionProgressState MissionProgress { get; set; } = new();
}

public sealed class MissionProgressState
{
    public bool IsCompleted { get; set; }
    public int StagesCompleted { get; set; }
    public int Attempts { get; set; }
    public int StageAttempts { get; set; }
    public int Fails { get; set; }
}
