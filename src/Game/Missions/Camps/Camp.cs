/*
 * Holds one camp's state from its appearance to its removal and translates the results of its
 * mission loop into CampStatus and MissionState. Activate makes the camp available, Accept starts
 * the loop and listens to its responses, and the fight ends through a response, Fail or
 * ForceComplete. Each change of Status passes through its setter, which keeps the start time and
 * informs subscribers. Whoever ends the loop from here must stop listening first, so that a late
 * response can't replace the chosen status. The distance checks only answer questions; the caller
 * decides what follows.
 */
namespace Korrin.Missions;

/// Why a fight for a camp was ended early.
public enum CampFailReason
{
    MissionRestart,
    Distance,
    PlayerDead,
    OnSceneChanged,

    /// A mission of the story has begun.
    CampaignMissionConflict,
}

/// A camp in the city: its scenery, its mark, and the fight that begins when the player enters it.
public sealed class Camp : IDisposable
{
    private const float CollapseTime = 0.7f;

    /// <summary>
    /// Clock.RealNow at the last change to Accept. It is 0 until then, so SecondsFought has a
    /// meaning only after a fight has begun.
    /// </summary>
    private double _acceptedAt;
    private readonly IMissionWrapper _missionLoop;
    /// <summary>
    /// Null for a camp without scenery; showing, hiding and disposing then skip it.
    /// </summary>
    private readonly SceneObject? _campEnvironment;
    private readonly ICondition _unlockCondition;
    private readonly ICampMissionProgressService _campMissionProgressService;

    /// Metres, squared.
    private readonly float _acceptanceDistanceSqr;
    private readonly float _appearanceDistanceSqr;
    private readonly float _failDistanceSqr;

    public Camp(
        CampMissionSceneSet set,
        int index,
        IMissionWrapper missionLoop,
        PositionConfig spawnPoint,
        SceneObject? campEnvironment,
        ICondition unlockCondition,
        CampPointOfInterest pointOfInterest,
        CampDistanceSettings distances,
        ICampMissionProgressService campMissionProgressService
    )
    {
        CampSetId = set.CampSetId;
        Index = index;
        SpawnPoint = spawnPoint;
        PointOfInterest = pointOfInterest;
        _missionLoop = missionLoop;
        _campEnvironment = campEnvironment;
        _unlockCondition = unlockCondition;
        _campMissionProgressService = campMissionProgressService;
        // Squared once here because the checks compare squared distances and so need no root: a
        // limit of 30 metres is kept as 900.
        _acceptanceDistanceSqr = distances.AcceptanceDistance.Sqr();
        _appearanceDistanceSqr = distances.AppearanceDistance.Sqr();
        _failDistanceSqr = distances.FailDistance.Sqr();
    }

    /// Raised when the fight's status has changed, with the seconds of the fight so far.
    public event Action<Camp, float>? OnStatusChanged;

    /// Raised when the player has won the fight, before anything else can end it.
    public event Action<Camp>? OnWon;

    public CampSetId CampSetId { get; }
    public int Index { get; }
    public PositionConfig SpawnPoint { get; }
    public CampPointOfInterest PointOfInterest { get; }
    public CampStatus Status
    {
        get;
        private set
        {
            // Setting the same status again neither raises the event nor restarts the time of the
            // fight.
            if (field == value)
                return;
            field = value;
            // Must come before the event, so that subscribers to Accept receive about 0 seconds
            // and not the time since an earlier fight.
            if (value == CampStatus.Accept)
                _acceptedAt = Clock.RealNow;
            // Becoming Active is silent; every other change is reported.
            if (value is not CampStatus.Active)
                OnStatusChanged?.Invoke(this, SecondsFought);
        }
    }
    public float SecondsFought => (float)(Clock.RealNow - _acceptedAt);
    public MissionState MissionState { get; private set; }
    public bool MarkedAsRemoved { get; private set; }

    public bool IsAtAcceptDistance(Vector3 position) => DistanceSqr(position) <= _acceptanceDistanceSqr;

    /// <summary>
    /// Strictly beyond the limit, so a player exactly on it is still in the fight, just as one
    /// exactly on the acceptance limit is let in.
    /// </summary>
    public bool IsFailedByDistance(Vector3 position) => DistanceSqr(position) > _failDistanceSqr;

    /// <summary>
    /// True once the condition under which the camp may exist no longer holds.
    /// </summary>
    public bool IsNeedCompleteAutomatically() => !_unlockCondition.IsPassed;

    public void Activate()
    {
        Status = CampStatus.Active;
        ActivatePointOfInterest();
    }

    /// Starts the fight. The task is shown as long as the fight lasts.
    public async Task Accept()
    {
        Status = CampStatus.Accept;
        MissionState = MissionState.Initialization;
        // Removes the handler of an earlier fight, since a second subscription would handle each
        // response twice.
        StopListening();
        _missionLoop.OnResponseHandled += HandleMissionResponse;
        // The state stays Initialization until the loop calls back; only then is the mark set
        // again.
        await _missionLoop.RestartAsync(() =>
        {
            MissionState = MissionState.InProgress;
            ActivatePointOfInterest();
        });
    }

    /// <summary>
    /// Ends the fight from outside. Subscribers are told inside the status change, when
    /// MissionState still has its earlier value.
    /// </summary>
    public void Fail(CampFailReason reason)
    {
        Status = reason switch
        {
            CampFailReason.MissionRestart or CampFailReason.CampaignMissionConflict => CampStatus.FailByMissionRestart,
            CampFailReason.Distance => CampStatus.FailByDistance,
            CampFailReason.PlayerDead => CampStatus.FailByDeath,
            CampFailReason.OnSceneChanged => CampStatus.FailBySceneChange,
            _ => throw new NotImplementedException($"The camp fail reason {reason} is not supported."),
        };
        MissionState = MissionState.CompleteWithFail;
        // Must precede the clearing, which passes PlayerMovedAway for every reason. With the
        // handler attached, a response with that reason would turn FailByDeath into
        // FailByDistance.
        StopListening();
        _missionLoop.ClearAsync(FailMissionStageReason.PlayerMovedAway).Forget();
    }

    /// Ends the fight without a result, so that no progress is saved.
    public async Task ForceComplete()
    {
        // Cleared before the status changes, so subscribers hear of Complete when the loop has
        // ended. OnWon is not raised on this path.
        await ClearAsync(MissionClearReason.Complete);
        Status = CampStatus.Complete;
    }

    public Task ClearAsync(MissionClearReason reason)
    {
        StopListening();
        return _missionLoop.ClearAsync(reason);
    }

    public void MarkAsRemove()
    {
        MarkedAsRemoved = true;
        PointOfInterest.IsVisible.Value = false;
    }

    /// <summary>
    /// Does nothing for a camp without scenery.
    /// </summary>
    public void ToggleVisuals(bool isShown) => _campEnvironment?.IsActive = isShown;

    public void ToggleVisuals(Vector3 playerPosition) => ToggleVisuals(DistanceSqr(playerPosition) <= _appearanceDistanceSqr);

    /// Removes the camp; its buildings collapse.
    public void Dispose()
    {
        _unlockCondition.Dispose();
        // Scenery that is missing or already destroyed needs no removal.
        if (_campEnvironment is not { IsAlive: true } environment)
            return;
        // Only visible scenery is worth the 0.7 seconds of shrinking; hidden scenery is destroyed
        // at once.
        if (environment.IsActive)
            Tween.Scale(environment.Transform, Vector3.Zero, CollapseTime).With(Ease.BackIn).Then(() => environment.Destroy());
        else
            environment.Destroy();
    }

    private float DistanceSqr(Vector3 position) => Vector3.DistanceSquared(position, SpawnPoint.Position);

    /// Marks the camp, unless it was cleared before: then the player knows the way.
    private void ActivatePointOfInterest() =>
        PointOfInterest.IsVisible.Value = !_campMissionProgressService.GetState(CampSetId).MissionCompletionCounters.ContainsKey(Index);

    private void StopListening() => _missionLoop.OnResponseHandled -= HandleMissionResponse;

    private void HandleMissionResponse(MissionResponse response)
    {
        // The mark goes for success and failure alike, before subscribers learn the result.
        PointOfInterest.IsVisible.Value = false;
        "Camp".LogWithCategory(response.Status.ToString());
        if (response.IsSuccess)
        {
            (MissionState, Status) = (MissionState.CompleteWithSuccess, CampStatus.Complete);
            // Raised after OnStatusChanged, so its subscribers find both states already set to
            // success.
            OnWon?.Invoke(this);
            return;
        }
        // Set before Status, because changing Status runs the subscribers at once. Reasons other
        // than death and distance count as a restart.
        MissionState = MissionState.CompleteWithFail;
        Status = response.FailReason switch
        {
            FailMissionStageReason.PlayerDead => CampStatus.FailByDeath,
            FailMissionStageReason.PlayerMovedAway => CampStatus.FailByDistance,
            _ => CampStatus.FailByMissionRestart,
        };
    }
}
