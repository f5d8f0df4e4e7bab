/*
 * Runs the life of missions in a set of chains: accept, spawn, work through stages, then complete
 * or unaccept. A derived class picks which set of the saved state is meant, and
 * MissionChainSetModel holds the rules for changing it. Each change goes through Change, which
 * edits, saves and then raises OnUpdate. Reads return a MissionChainProgress snapshot, so callers
 * don't hold the stored state.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Common.Metagame.Services;

public abstract class AbstractMissionChainProgressService(IGameStateStorage gameStateStorage, IContentService contentService)
    : IMissionChainProgressService
{
    private MissionChainSetProgressState Set => GetChainSetProgressState(gameStateStorage.Get());

    /// Raised after each change was saved.
    public event Action? OnUpdate;

    public MissionChainId? AcceptedChain => Set.AcceptedMissionChainId;

    public bool HasAcceptedMission([NotNullWhen(true)] out MissionChainId? chainId)
    {
        // The existence check comes first, so this can be asked before there is a saved game; the
        // answer is then no.
        chainId = gameStateStorage.IsStateExists() ? AcceptedChain : null;
        return chainId is not null;
    }

    public void AcceptMission(MissionChainId chainId) => Change(set => MissionChainSetModel.AcceptMission(set, chainId));

    public void UnacceptCurrentChain() => Change(MissionChainSetModel.UnacceptMission);

    /// <summary>
    /// From the first attempt on, AcceptMission refuses to begin this chain's mission anew until it
    /// is completed or unaccepted.
    /// </summary>
    public void SpawnMission() => ChangeMission(mission => mission.Attempts++);

    public void FailMission() => ChangeMission(mission => mission.Fails++);

    public void StartStage() => ChangeMission(mission => mission.StageAttempts++);

    public void CompleteStage() => ChangeMission(MissionChainSetModel.CompleteStage);

    public void ResetStageProgress(int stagesComplete = 0) =>
        ChangeMission(mission => MissionChainSetModel.ResetStageProgress(mission, stagesComplete));

    /// <summary>
    /// The chain moves on before the reward is applied, and the save and OnUpdate follow both, so
    /// listeners see the finished mission together with its reward. With no accepted chain the
    /// model throws first and no reward is given.
    /// </summary>
    public void CompleteMission(IEnumerable<IContent> reward) =>
        Change(set =>
        {
            MissionChainSetModel.CompleteMission(set);
            contentService.ApplyContent(
                reward,
                new ResourceTransactionData(ResourceFlowEvent.CompleteMission.ToString(), ResourceFlowEventDetails.MissionReward)
            );
        });

    /// <summary>
    /// True once the chain was ever accepted, since unaccepting resets its mission but keeps its
    /// entry.
    /// </summary>
    public bool HasProgress(MissionChainId chainId) => MissionChainSetModel.Find(Set, chainId) is not null;

    public MissionChainProgress GetAcceptedMissionProgress() => Show(MissionChainSetModel.Accepted(Set));

    public MissionChainProgress GetChainProgress(MissionChainId chainId) => Show(MissionChainSetModel.Get(Set, chainId));

    public int GetCompletedMissionAmount() => Set.MissionChainSetProgress.Sum(chain => chain.CompletedMissionsAmount);

    /// <summary>
    /// Must return the object that the game state itself holds: edits are made on it and then saved
    /// through the storage, so edits to a copy would be lost.
    /// </summary>
    protected abstract MissionChainSetProgressState GetChainSetProgressState(GameState gameState);

    /// <summary>
    /// Works on the mission of the accepted chain; without one, Accepted throws before anything is
    /// changed, saved or announced.
    /// </summary>
    private void ChangeMission(Action<MissionProgressState> change) =>
        Change(set => change(MissionChainSetModel.Accepted(set).MissionProgress));

    private void Change(Action<MissionChainSetProgressState> change)
    {
        change(Set);
        gameStateStorage.Save();
        OnUpdate?.Invoke();
    }

    private static MissionChainProgress Show(MissionChainProgressState chain) =>
        new(
            chain.ChainId,
            chain.CompletedMissionsAmount,
            chain.MissionProgress.StagesCompleted,
            chain.MissionProgress.StageAttempts,
            chain.MissionProgress.Attempts
        );
}
