namespace Korrin.Missions;

public interface ISideQuestService : IQuestService
{
    /// Whether the reward of the accepted mission is safe: only talks are left, or further acts that the player may skip.
    bool IsEarned { get; }

    /// Call it at the start of the game. Gives up the side mission from the last session if its UnacceptAfterFail is true and its reward is
    /// not earned, and takes back the items that side missions have handed out: one that goes on begins again. True if a mission is lost.
    bool TryCancelCurrentChain();

    /// Completes a mission that was earned before the player left the game.
    void CompleteEarned();

    /// Takes the mission of the last run once more, unless the chain has another one now.
    void TakeAgain(MissionChainId chainId);
    void FailAcceptedMissionByPlayerDeath();

    /// Puts the side mission off. Afterwards this chain or any other can be taken.
    void PutOffAcceptedMission();
}

/// Reports the last completed side mission.
public sealed class SideQuestMissionCompletedNotifier
{
    public event Action<string>? OnMissionCompleted;
    public string? LastCompletedMission { get; private set; }

    public void Notify(string missionId)
    {
        LastCompletedMission = missionId;
        OnMissionCompleted?.Invoke(missionId);
    }
}

/// The side missions. After a defeat the chain is given up, and the player can take another one.
public sealed class SideQuestsService(
    ISideQuestChainsDatabase database,
    SideQuestChainsProgressService progress,
    QuestServices services,
    SideQuestMissionCompletedNotifier missionCompletedNotifier,
    EventMissions eventMissions,
    IWorldCollectablesEquipService things
) : AbstractQuestService<ISideQuestChainsDatabase>(GameplayActivityType.SideQuests, database, progress, services), ISideQuestService
{
    private bool _isGivenUp;
    private bool _isBeaten;

    protected override bool IsAfterDefeat => _isBeaten;

    protected override int FirstStage => Progress.GetAcceptedMissionProgress().StagesComplete;
    private MissionDatabaseEntry? Accepted =>
        Progress.HasAcceptedMission(out var accepted) && Database.TryFind(accepted, out var chain) ? FindMissionForChain(chain) : null;

    /// Side missions begin with their first stage again, so their completed stages are only saved once they are earned: then all at once.
    /// Their number says nothing, because the mission may have had fewer stages when it was saved.
    public override bool IsEarned => Accepted is not null && Progress.GetAcceptedMissionProgress().StagesComplete > 0;

    public bool TryCancelCurrentChain()
    {
        var isLeft = Accepted is { UnacceptAfterFail: true } && !IsEarned;
        if (isLeft)
            Progress.UnacceptCurrentChain();
        foreach (var thing in Database.GetAllChains().SelectMany(each => each.Missions).SelectMany(GetErrands).Distinct())
            isLeft |= things.PutAway(thing);
        return isLeft && !HasAcceptedMission();
    }

    public void CompleteEarned()
    {
        if (IsEarned)
            MissionComplete();
    }

    public void TakeAgain(MissionChainId chainId)
    {
        if (!HasAcceptedMission() && Database.TryFind(chainId, out var chain) && FindMissionForChain(chain) == CurrentEntry)
            Progress.AcceptMission(chainId);
    }

    public void FailAcceptedMissionByPlayerDeath()
    {
        _isBeaten = HasAcceptedMission() && IsEarned;
        PutOffAcceptedMission();
    }

    public void PutOffAcceptedMission()
    {
        if (!HasAcceptedMission() || IsEarned)
            return;
        _isGivenUp = true;
        if (!IsMissionPrepared)
            MissionFailed(FailMissionStageReason.PlayerDead);
    }

    public override Task ClearAndDestroyAsync(bool forceClearEntities, MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        if (_isGivenUp)
            MissionFailed(FailMissionStageReason.PlayerDead);
        return base.ClearAndDestroyAsync(forceClearEntities, clearReason, cancellationToken);
    }

    protected override void SecureReward()
    {
        if (Accepted is { } job)
            Progress.ResetStageProgress(job.MissionConfig.Stages.Count);
    }

    protected override void MissionFailed(FailMissionStageReason reason)
    {
        var isGivenUp = _isGivenUp || reason == FailMissionStageReason.PlayerDead;
        _isGivenUp = false;
        if (Progress.AcceptedChain is not { } chain)
            return;
        eventMissions.Fail(chain, Progress.GetNextMissionNumber(chain));
        Progress.FailMission();
        // The items that it wanted delivered. A mission that is not given up begins again, and hands them out once more.
        foreach (var thing in GetErrands(CurrentEntry))
            things.PutAway(thing);
        if (isGivenUp || CurrentEntry is { UnacceptAfterFail: true })
            Progress.UnacceptCurrentChain();
    }

    private static IEnumerable<WorldCollectableItemId> GetErrands(MissionDatabaseEntry? job) =>
        job?.MissionConfig.Stages.SelectMany(stage => stage.Errands) ?? [];

    protected override void Complete(string missionId, IReadOnlyList<IContent> reward)
    {
        _isBeaten = false;
        missionCompletedNotifier.Notify(missionId);
        if (Progress.AcceptedChain is { } chain)
            eventMissions.Complete(chain, Progress.GetNextMissionNumber(chain));
        base.Complete(missionId, reward);
    }
}
