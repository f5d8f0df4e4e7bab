using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Services;

/// Keeps how far main or side missions have come.
public interface IMissionChainProgressService
{
    event Action? OnUpdate;
    MissionChainId? AcceptedChain { get; }
    bool HasAcceptedMission([NotNullWhen(true)] out MissionChainId? chainId);
    void AcceptMission(MissionChainId chainId);
    void UnacceptCurrentChain();
    void SpawnMission();
    void CompleteMission(IEnumerable<IContent> reward);
    void FailMission();
    void CompleteStage();
    void StartStage();

    /// The accepted mission begins anew, or where so many of its stages are done.
    void ResetStageProgress(int stagesComplete = 0);
    bool HasProgress(MissionChainId chainId);
    MissionChainProgress GetAcceptedMissionProgress();
    MissionChainProgress GetChainProgress(MissionChainId chainId);
    int GetCompletedMissionAmount();
}
