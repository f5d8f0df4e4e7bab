namespace Korrin.Missions;

public enum MissionStageProgressResponse
{
    Success,

    /// The stage has failed, but the player may continue it.
    Failed,
    FailedCompletely,
    InProgress,

    /// The stage was ended from outside.
    Interrupted,
}

public enum ContinueMissionStageResponse
{
    Success,
    Fail,
}

/// One step of a mission.
public interface IMissionStage
{
    event Action<SubStageAnalyticData>? OnSubStageComplete;
    event Action<IMetaDataEvent>? OnSubStageMetaDataEvent;

    /// Raised when the player has done what the stage asks for, and only watches its end.
    event Action? OnDeedDone;
    IReadOnlyDictionary<string, object>? ExtraFailInfo { get; }
    IReadOnlyDictionary<string, object>? ExtraCompleteInfo { get; }
    Vector3 StagePosition { get; }

    /// The progress from 0 to 1; always 0 for stages without steps.
    float Progress { get; }
    Task PrepareAsync(CancellationToken cancellationToken);
    Task<MissionStageProgressResponse> PlayAsync(CancellationToken cancellationToken);
    Task<ContinueMissionStageResponse> WaitForContinueAsync(CancellationToken cancellationToken);

    /// Removes everything that the stage has created; also called for stages that were never reached.
    Task DestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken);
    IEnumerable<FailMissionStageReason> GetFailReasons();
}

/// The base class of mission stages. A derived class defines what it prepares, what happens at its beginning and end, and when it is
/// complete.
public abstract class AbstractMissionStage<TConfig>(TConfig config, BaseMissionStageServicesContainer services) : IMissionStage
    where TConfig : AbstractMissionStageConfig
{
    private readonly List<IMissionObjective> _missionObjectives = [];
    private readonly Stack<IRevertableAction> _applied = [];

    public virtual float Progress => 0;
    private IFailMissionStageListener? _failStageListener;
    private IReadOnlyList<IMissionAction> _exitActions = [];
    private bool _isStagePlaying;

    public event Action<SubStageAnalyticData>? OnSubStageComplete;
    public event Action<IMetaDataEvent>? OnSubStageMetaDataEvent;
    public event Action? OnDeedDone;

    public virtual IReadOnlyDictionary<string, object>? ExtraFailInfo => null;
    public virtual IReadOnlyDictionary<string, object>? ExtraCompleteInfo => null;
    public virtual bool IsStageComplete { get; protected set; }
    public virtual Vector3 StagePosition { get; protected set; }

    protected TConfig Config => config;
    protected BaseMissionStageServicesContainer Services => services;
    protected IPositionSetProvider Positions => services.PointsProvider;
    protected IUnit? Player => services.PlayerProvider.Unit;

    /// The mark of the place to reach, with the stage's objective. For stages that implement ICounted it shows their count instead of the
    /// way.
    protected TaskMark Mark =>
        field ??= new(
            services.ActivityType,
            config.Objective,
            services.PointsOfInterestStorage,
            services.ObjectivePresenter,
            services.UiNotificationsService,
            services.PlayerProvider,
            config.KeepsView ? null : services.GoalView,
            this as ICounted,
            services.Rest
        );
    protected bool IsStageFailed => _failStageListener?.IsFailed == true;
    protected bool IsRunning => _isStagePlaying && !IsStageComplete && !IsStageFailed;

    public async Task PrepareAsync(CancellationToken cancellationToken)
    {
        if (!config.PositionId.IsNone())
        {
            if (Positions.GetPositionConfig(config.PositionId) is { } point)
                StagePosition = point.Position;
            else
                DevLogs.LogWarning($"{this}: there is no position '{config.PositionId}'.");
        }
        _failStageListener = services.FailStageListenerFactory.Create([.. DefaultFailConfigs, .. config.FailMissionConfigs]);
        Apply(services.MissionActionFactory.Create(config.RevertableActionConfigs, Positions));
        _exitActions = Create(config.OnExitActions);
        await Create(config.OnPrepareActions).InvokeAll();
        await OnPrepareAsync(cancellationToken);
        await Create(config.OnAfterPrepareActions).InvokeAll();
    }

    public async Task<MissionStageProgressResponse> PlayAsync(CancellationToken cancellationToken)
    {
        var response = MissionStageProgressResponse.Interrupted;
        try
        {
            _isStagePlaying = true;
            Apply(PostPrepareRevertableActions);
            OnEnter();
            _failStageListener!.StartCheckFailStatus();
            if (await Wait.While(() => IsRunning).Unless(cancellationToken))
                response = Judge();
        }
        finally
        {
            await Exit(response, cancellationToken); // also after an error
        }
        cancellationToken.ThrowIfCancellationRequested();
        return response;
    }

    public async Task<ContinueMissionStageResponse> WaitForContinueAsync(CancellationToken cancellationToken) =>
        _failStageListener!.IsPossibleContinue && await _failStageListener.OnStageContinueResponseAsync(cancellationToken)
            ? ContinueMissionStageResponse.Success
            : ContinueMissionStageResponse.Fail;

    public async Task DestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        LetGo(); // a stage may have been prepared but never played
        await OnDestroyAsync(clearReason, cancellationToken);
    }

    public IEnumerable<FailMissionStageReason> GetFailReasons() => _failStageListener?.GetFailReasons() ?? [];

    public override string ToString() => GetType().Name;

    /// The ways to fail that every stage of this kind has.
    protected virtual IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs => [new PlayerDeathFailStageListenerConfig()];

    /// Actions that last while the stage is running.
    protected virtual IReadOnlyList<IRevertableAction> PostPrepareRevertableActions => [];

    protected virtual Task OnPrepareAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    protected abstract void OnEnter();

    protected virtual void OnExit(MissionStageProgressResponse response) { }

    protected virtual Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken) => Task.CompletedTask;

    protected IPointOfInterestPositionProvider At(PositionId position, Vector3 offset = default) =>
        new PointOfInterestStaticPositionProvider(Positions.Get(position).Position + offset);

    /// The key of a reward that is given only once, however often the mission restarts.
    protected string Once(PositionId position) => $"{(services.PointsProvider as MissionConfig)?.MissionId}/{position}";

    protected SceneObject SpawnObject(GameObjectAssetId assetId, PositionConfig at, bool isActive = true)
    {
        var made = services.GameObjectFactory.Instantiate(services.AssetDatabase.GetGameObject(assetId), at.Position, at.Rotation);
        made.IsActive = isActive;
        return made;
    }

    /// Holds the player, for example while they watch or draw. At its end every stage releases them.
    protected void HoldPlayer()
    {
        if (Player is not { } player)
            return;
        player.Input.Hold(this);
        player.Movement.StopMove();
        player.StandStill();
    }

    protected void ReleasePlayer() => Player?.Input.Release(this);

    protected void RegisterObjective(IMissionObjective objective)
    {
        _missionObjectives.Add(objective);
        services.ObjectivePresenter.Register(objective);
    }

    protected void FireSubStageCompleteAnalytic(int index, string name, IReadOnlyDictionary<string, object>? extraInfo = null) =>
        OnSubStageComplete?.Invoke(new(index, name, extraInfo));

    protected void FireStageMetaDataAnalytic(IMetaDataEvent eventData) => OnSubStageMetaDataEvent?.Invoke(eventData);

    /// Call it as soon as the player has nothing more to do: the mission's reward is safe if no later stage asks for anything either.
    protected void DeedDone() => OnDeedDone?.Invoke();

    private MissionStageProgressResponse Judge()
    {
        if (IsStageFailed)
            return _failStageListener!.IsPossibleContinue
                ? MissionStageProgressResponse.Failed
                : MissionStageProgressResponse.FailedCompletely;
        return IsStageComplete ? MissionStageProgressResponse.Success : MissionStageProgressResponse.Failed;
    }

    private async Task Exit(MissionStageProgressResponse response, CancellationToken cancellationToken)
    {
        _isStagePlaying = false;
        var actions = _exitActions.InvokeAll();
        if (!actions.IsCompleted) // for example the window of a reward, which waits until the hero is out of danger and free
        {
            ReleasePlayer();
            await Wait.Until(() => actions.IsCompleted).Unless(cancellationToken);
        }
        LetGo();
        OnExit(response);
    }

    private void LetGo()
    {
        ReleasePlayer();
        while (_applied.TryPop(out var action))
            action.Revert();
        Mark.Hide();
        foreach (var objective in _missionObjectives)
            services.ObjectivePresenter.Remove(objective);
        _missionObjectives.Clear();
        _failStageListener?.StopCheckFailStatus();
    }

    private IReadOnlyList<IMissionAction> Create(IReadOnlyList<IMissionActionConfig> actions) =>
        services.MissionActionFactory.Create(actions, Positions);

    private void Apply(IReadOnlyList<IRevertableAction> actions)
    {
        foreach (var action in actions)
        {
            action.Invoke();
            _applied.Push(action);
        }
    }
}
