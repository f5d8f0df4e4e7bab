namespace Korrin.Common.Metagame.State;

public sealed class MissionChainSetProgressState
{
    /// Every chain that was ever accepted.
    public List<MissionChainProgressState> MissionChainSetProgress { get; set; } = [];
    public MissionChainId? AcceptedMissionChainId { get; set; }
}
