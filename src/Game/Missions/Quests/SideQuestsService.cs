namespace Korrin.Missions;

public interface ISideQuestService : IQuestService
{
    /// Gives up a chain that an earlier run of the game has left, when its mission wants that, and puts away what was to
    /// be brought for one that is gone. True when there was any.
    bool TryCancelCurrentChain();
    void FailAcceptedMissionByPlayerDeath();

    /// The chain may be taken again, and so may any other.
    void PutOffAcceptedMission();
}

/// Tells which side mission was completed last.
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

/// Leads through jobs and favours. Whoever is beaten gives up the chain and may take another.
public sealed class SideQuestsService(
    ISideQuestChainsDatabase database,
    SideQuestChainsProgressService progress,
    QuestServices services,
    SideQuestMissionCompletedNotifier missionCompletedNotifier,
    EventMissions eventMissions,
    IWorldCollectablesEquipService things,
    IPlayerProvider players
) : AbstractQuestService<ISideQuestChainsDatabase>(GameplayActivityType.SideQuests, database, progress, services), ISideQuestService
{
    /// Seconds for which thanks wait for a hero who stays in the air.
    private const float LongFlight = 90;

    /// Seconds on the ground that make a landing: a ledge that is touched in passing is none.
    private const float Footing = 0.6f;

    private bool _isGivenUp;

    protected override int FirstStage => Progress.GetAcceptedMissionProgress().StagesComplete;
    private bool IsInAir => players.Unit is { IsExist: true, State.IsOnGround: false };

    public bool TryCancelCurrentChain()
    {
        var job =
            Progress.HasAcceptedMission(out var accepted) && Database.TryFind(accepted, out var chain) ? FindMissionForChain(chain) : null;
        var isLeft = job is { UnacceptAfterFail: true };
        if (isLeft)
            Progress.UnacceptCurrentChain();
        var wanted = isLeft ? [] : GetErrands(job);
        var all = Database.GetAllChains().SelectMany(each => each.Missions).SelectMany(GetErrands);
        foreach (var thing in all.Except(wanted))
            isLeft |= things.PutAway(thing);
        return isLeft;
    }

    public void FailAcceptedMissionByPlayerDeath() => PutOffAcceptedMission();

    public void PutOffAcceptedMission()
    {
        if (!HasAcceptedMission())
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

    protected override void MissionFailed(FailMissionStageReason reason)
    {
        var isGivenUp = _isGivenUp || reason == FailMissionStageReason.PlayerDead;
        _isGivenUp = false;
        if (Progress.AcceptedChain is not { } chain)
            return;
        eventMissions.Fail(chain, Progress.GetNextMissionNumber(chain));
        Progress.FailMission();
        if (isGivenUp || CurrentEntry is { UnacceptAfterFail: true })
            GiveUp(CurrentEntry);
    }

    /// Whoever has swung off already is thanked when he has landed.
    protected override async Task WaitToThank()
    {
        var hasFlown = false;
        var landedAt = Clock.Now;
        await Wait.Until(HasLanded, LongFlight);

        bool HasLanded()
        {
            if (IsInAir)
                (hasFlown, landedAt) = (true, Clock.Now);
            return Clock.Now >= landedAt + Footing && (!hasFlown || IsCalm);
        }
    }

    /// Nobody waits any more for what the job wanted brought.
    private void GiveUp(MissionDatabaseEntry? job)
    {
        foreach (var thing in GetErrands(job))
            things.PutAway(thing);
        Progress.UnacceptCurrentChain();
    }

    private static IEnumerable<WorldCollectableItemId> GetErrands(MissionDatabaseEntry? job) =>
        job?.MissionConfig.Stages.SelectMany(stage => stage.Errands) ?? [];

    protected override void Complete(string missionId, IReadOnlyList<IContent> reward)
    {
        missionCompletedNotifier.Notify(missionId);
        if (Progress.AcceptedChain is { } chain)
            eventMissions.Complete(chain, Progress.GetNextMissionNumber(chain));
        base.Complete(missionId, reward);
    }
}
