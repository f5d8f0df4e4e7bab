namespace Korrin.Missions;

public interface ICampMissionService
{
    /// Creates the camps that are due and out of sight.
    void TrySpawn();

    /// Removes all camps. Call it before leaving the scene.
    Task ClearAsync();

    void FailAcceptedCamps(CampFailReason reason);

    /// Whether every camp of the set was cleared at least once.
    bool IsCampSetCompleted(CampSetId campSetId);

    int CountPlaces(CampSetId campSetId);

    /// The places of the set's camps that are not cleared yet.
    IReadOnlyList<Vector3> GetUnclearedPlaces(CampSetId campSetId);
}

public interface ICampMissionCheatService
{
    void CompleteCurrentCampsByCheats();
    void RestoreAllCampsByCheats();
}

/// Manages the camps in the city: starts their fights when the player enters them, and saves which ones were cleared.
public sealed class CampMissionService(
    ICampMissionProgressService progress,
    ICampMissionConfiguration settings,
    ICampMissionDatabase database,
    ISceneProviderService sceneProvider,
    IPlayerProvider playerProvider,
    ISignalObserver signals,
    IGameMetricWriter metricWriter,
    IDistrictIdProvider districtIdProvider,
    IConditionFactory conditions,
    IPointsOfInterestStorage pointsOfInterest,
    IDateTimeProvider dateTimeProvider,
    IUiNotificationService notifications,
    IMainQuestService story,
    CampFactory camps
) : ICampMissionService, ICampMissionCheatService, IDisposable
{
    /// Metres a second. A player who is faster than this in the air is only passing, and starts no fight.
    private const float InPassing = 8;

    /// Seconds. A player who leaves a fight earlier than this was only passing, and gets no message about a defeat.
    private const float Passage = 8;

    /// Metres from a fight of the story within which no camp joins in.
    private const float BesideStory = 100;

    private readonly List<Camp> _spawnedCamps = [];
    private readonly List<Camp> _acceptedCamps = [];
    private readonly CancellationTokenSource _end = new();
    private bool _isRoutineRunning;

    /// Whether the player has already seen the city in this session.
    private bool _isSeen;
    private bool _isAsyncOperationProcessing;

    private SceneId CurrentScene => sceneProvider.CurrentSceneId ?? sceneProvider.CurrentMissionSceneId;

    public void Dispose() => _end.Cancel();

    public void TrySpawn()
    {
        if (_isAsyncOperationProcessing || playerProvider.Unit is not { } player)
            return;
        foreach (var camp in _spawnedCamps.FindAll(HasToGo))
            Remove(camp, MissionClearReason.Complete).Forget();
        foreach (var set in database.Get(CurrentScene))
            if (conditions.IsPassed(set.UnlockCondition))
                TrySpawnCamps(set, player.Body.Position);
        _isSeen = true;
        if (_spawnedCamps.Count > 0 && !_isRoutineRunning)
            Watch(_end.Token).Forget();
    }

    public async Task ClearAsync()
    {
        if (_isAsyncOperationProcessing)
            return;
        _isAsyncOperationProcessing = true;
        try
        {
            FailAcceptedCamps(CampFailReason.OnSceneChanged);
            foreach (var camp in _spawnedCamps.ToArray())
                await Remove(camp, MissionClearReason.Restart);
        }
        finally
        {
            _isAsyncOperationProcessing = false;
        }
    }

    public void FailAcceptedCamps(CampFailReason reason)
    {
        Camp[] camps = [.. _acceptedCamps];
        _acceptedCamps.Clear();
        foreach (var camp in camps)
            camp.Fail(reason);
    }

    public bool IsCampSetCompleted(CampSetId campSetId) =>
        database.Get(campSetId) is { } set
        && progress.GetState(campSetId).MissionCompletionCounters is var counters
        && set.DatabaseEntities.All(camp => counters.ContainsKey(camp.Index));

    public int CountPlaces(CampSetId campSetId) => database.Get(campSetId)?.DatabaseEntities.Count ?? 0;

    public IReadOnlyList<Vector3> GetUnclearedPlaces(CampSetId campSetId) =>
        database.Get(campSetId) is not { } set
            ? []
            :
            [
                .. set
                    .DatabaseEntities.Where(camp => !progress.GetState(campSetId).MissionCompletionCounters.ContainsKey(camp.Index))
                    .Select(camp => camp.Config.Get(camp.Config.Stages[0].PositionId).Position),
            ];

    public void CompleteCurrentCampsByCheats()
    {
        foreach (var camp in _acceptedCamps)
            camp.ForceComplete().Forget();
    }

    public void RestoreAllCampsByCheats() => Restore().Forget();

    private async Task Restore()
    {
        progress.RestoreAllMissions();
        await ClearAsync();
        TrySpawn();
    }

    /// A camp whose condition no longer holds is removed, but not during a fight for it, unless the settings of its set force that.
    private bool HasToGo(Camp camp) =>
        camp.IsNeedCompleteAutomatically() && (!_acceptedCamps.Contains(camp) || settings.IsNeedToForceRemove(camp.CampSetId!));

    private void TrySpawnCamps(CampMissionSceneSet set, Vector3 playerPosition)
    {
        var cleared = progress.GetState(set.CampSetId).MissionCompletionCounters;
        foreach (var entity in set.DatabaseEntities)
        {
            if (!IsDue(set, entity.Index) || _spawnedCamps.Exists(camp => camp.CampSetId == set.CampSetId && camp.Index == entity.Index))
                continue;
            // At the start of a session a camp that was not cleared may appear around the player, who may have left the game there. A
            // cleared camp never reappears around the player.
            var isLeft = !_isSeen && !cleared.ContainsKey(entity.Index);
            if (camps.CreateOutOfSight(set, entity, isLeft ? null : playerPosition) is not { } camp)
                continue;
            camp.OnWon += CompleteCamp;
            pointsOfInterest.Add(camp.PointOfInterest);
            _spawnedCamps.Add(camp);
        }
    }

    private bool IsDue(CampMissionSceneSet set, int index)
    {
        var state = progress.GetState(set.CampSetId);
        if (state.MissionCompletionCounters.ContainsKey(index))
        {
            if (!set.CanRespawnAfterCompletion)
                return false;
            var now = new DateTimeOffset(dateTimeProvider.UtcNow, TimeSpan.Zero).ToUnixTimeSeconds();
            if (state.CompletionTimestamps.TryGetValue(index, out var cleared) && now - cleared < set.RespawnTimeSeconds)
                return false;
        }
        return set.FirstSpawnDelaySeconds <= 0 || progress.IsFirstSpawnDelayElapsed(set.CampSetId, index, set.FirstSpawnDelaySeconds);
    }

    /// Checks one camp in each frame, and all of them every few seconds, as long as there are any.
    private async Task Watch(CancellationToken token)
    {
        _isRoutineRunning = true;
        try
        {
            var before = playerProvider.Unit?.Body.Position ?? default;
            var lastLook = Clock.Now;
            while (_spawnedCamps.Count > 0)
            {
                await Wait.Seconds((float)settings.CheckInterval.TotalSeconds).With(token);
                if (playerProvider.Unit is not { } player)
                    continue;
                var position = player.Body.Position;
                var speed = Vector3.Distance(position, before) / (float)(Clock.Now - lastLook);
                var isPassing = !player.State.IsOnGround && speed > InPassing;
                (before, lastLook) = (position, Clock.Now);
                foreach (var camp in _spawnedCamps.ToArray())
                {
                    if (camp.MarkedAsRemoved)
                        continue;
                    if (_acceptedCamps.Contains(camp))
                        Judge(camp, position);
                    await Look(camp, position, isPassing);
                    await Wait.Frame.With(token);
                }
            }
        }
        finally
        {
            _isRoutineRunning = false;
        }
    }

    /// Ends a fight that is lost. After a defeat the player may try again.
    private void Judge(Camp camp, Vector3 playerPosition)
    {
        if (camp.MissionState == MissionState.CompleteWithFail)
            _acceptedCamps.Remove(camp);
        else if (camp.IsFailedByDistance(playerPosition))
        {
            _acceptedCamps.Remove(camp);
            if (camp.SecondsFought > Passage)
                notifications.TellFailure(FailMissionStageReason.PlayerMovedAway);
            camp.Fail(CampFailReason.Distance);
        }
    }

    private async Task Look(Camp camp, Vector3 playerPosition, bool isPassing)
    {
        switch (camp.Status)
        {
            case CampStatus.Initialize or CampStatus.FailByDistance or CampStatus.FailByDeath or CampStatus.FailByMissionRestart:
                camp.Activate();
                break;
            case CampStatus.Active when !isPassing && camp.IsAtAcceptDistance(playerPosition) && !IsBesideStory(camp):
                _acceptedCamps.Add(camp);
                camp.Accept().Forget();
                break;
            case CampStatus.Complete:
                await Remove(camp, MissionClearReason.Complete);
                return;
        }
        camp.ToggleVisuals(playerPosition);
    }

    private bool IsBesideStory(Camp camp) =>
        story.FightPlace is { } fight && Vector3.Distance(fight, camp.SpawnPoint.Position) < BesideStory;

    /// Does not wait for the next check: the player may quit or fall before it.
    private void CompleteCamp(Camp camp)
    {
        _acceptedCamps.Remove(camp);
        progress.CompleteMission(camp.CampSetId, camp.Index, []);
        signals.Fire(new CampCompletedSignal(camp.SpawnPoint, camp.CampSetId));
        metricWriter.WriteMetric(new CompleteCampMetric(camp.CampSetId, districtIdProvider.GetDistrictId(camp.SpawnPoint.Position)));
    }

    private async Task Remove(Camp camp, MissionClearReason clearReason)
    {
        _acceptedCamps.Remove(camp);
        camp.MarkAsRemove();
        _spawnedCamps.Remove(camp);
        await camp.ClearAsync(clearReason);
        pointsOfInterest.Remove(camp.PointOfInterest);
        camp.Dispose();
    }
}
