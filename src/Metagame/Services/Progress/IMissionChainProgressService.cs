using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Services;

/// Keeps the progress of main or side missions.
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

    /// Sets the accepted mission back to its beginning, or to the stage that follows so many completed ones.
    void ResetStageProgress(int stagesComplete = 0);
    bool HasProgress(MissionChainId chainId);
    MissionChainProgress GetAcceptedMissionProgress();
    MissionChainProgress GetChainProgress(MissionChainId chainId);
    int GetCompletedMissionAmount();
}
