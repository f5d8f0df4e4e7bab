namespace Korrin.Missions;

public interface ICampMissionService
{
    /// Puts up the camps that are due and out of sight.
    void TrySpawn();

    /// Takes all camps away. To be called before the scene is left.
    Task ClearAsync();

    /// False when none had been accepted.
    bool FailAcceptedCamps(CampFailReason reason);

    /// Whether every camp of the set was cleared once.
    bool IsCampSetCompleted(CampSetId campSetId);

    /// The places of those camps of the set that nobody has cleared yet.
    IReadOnlyList<Vector3> GetUnclearedPlaces(CampSetId campSetId);
}

public interface ICampMissionCheatService
{
    void CompleteCurrentCampsByCheats();
    void RestoreAllCampsByCheats();
}

/// Knows the camps that stand in the city, lets the player walk into their fights and remembers who was beaten.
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
    /// Metres a second from which on somebody in the air only passes: a camp is nothing to him.
    private const float InPassing = 8;

    /// Seconds of a fight below which somebody has only come by, and is told nothing when he goes.
    private const float Passage = 8;

    /// Metres from a fight of the story within which no camp joins in.
    private const float BesideStory = 100;

    private readonly List<Camp> _spawnedCamps = [];
    private readonly List<Camp> _acceptedCamps = [];
    private readonly CancellationTokenSource _end = new();
    private bool _isRoutineRunning;

    /// The player has seen the city.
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

    public bool FailAcceptedCamps(CampFailReason reason)
    {
        Camp[] camps = [.. _acceptedCamps];
        _acceptedCamps.Clear();
        foreach (var camp in camps)
            camp.Fail(reason);
        return camps.Length > 0;
    }

    public bool IsCampSetCompleted(CampSetId campSetId) =>
        database.Get(campSetId) is { } set
        && progress.GetState(campSetId).MissionCompletionCounters is var counters
        && set.DatabaseEntities.All(camp => counters.ContainsKey(camp.Index));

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

    /// A camp that may not be there any more goes, but not from under somebody who fights for it, unless its set says so.
    private bool HasToGo(Camp camp) =>
        camp.IsNeedCompleteAutomatically() && (!_acceptedCamps.Contains(camp) || settings.IsNeedToForceRemove(camp.CampSetId!));

    private void TrySpawnCamps(CampMissionSceneSet set, Vector3 playerPosition)
    {
        var cleared = progress.GetState(set.CampSetId).MissionCompletionCounters;
        foreach (var entity in set.DatabaseEntities)
        {
            if (!IsDue(set, entity.Index) || _spawnedCamps.Exists(camp => camp.CampSetId == set.CampSetId && camp.Index == entity.Index))
                continue;
            // Another day the player may stand in the camp that was left; one that was cleared never comes back around him.
            var isLeft = !_isSeen && !cleared.ContainsKey(entity.Index);
            if (camps.CreateOutOfSight(set, entity, isLeft ? null : playerPosition) is not { } camp)
                continue;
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

    /// Looks at one camp a frame, and at all of them every few seconds, for as long as any is there.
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

    /// Looks how a fight stands, or has ended. A player who has lost may try again.
    private void Judge(Camp camp, Vector3 playerPosition)
    {
        if (camp.MissionState == MissionState.CompleteWithSuccess)
            CompleteCamp(camp);
        else if (camp.MissionState == MissionState.CompleteWithFail)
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

    private void CompleteCamp(Camp camp)
    {
        camp.Complete();
        progress.CompleteMission(camp.CampSetId, camp.Index, []);
        signals.Fire(new CampCompletedSignal(camp.SpawnPoint, camp.CampSetId));
        metricWriter.WriteMetric(new CompleteCampMetric(camp.CampSetId, districtIdProvider.PlayerCurrentDistrictId));
        _acceptedCamps.Remove(camp);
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
