using R3;

namespace Korrin.Missions.Campaign;

/// Runs campaign stages one after another, as one stage of a mission. Losing one of them loses the whole stage.
public sealed record CampaignStageConfig : AbstractMissionStageConfig
{
    public required IReadOnlyList<IStage> Stages { get; init; }

    /// The reason that is shown after a defeat, unless the lost phase has a reason of its own.
    public FailMissionStageReason FailReason { get; init; } = FailMissionStageReason.TimeLeft;
    public override bool AsksNothing => Stages.All(stage => stage is EmptyStage or MissionActionStage);
    public override string StageName => $"Campaign stages ({Stages.Count})";
    public override IEnumerable<WorldCollectableItemId> Errands =>
        Stages
            .OfType<DeliveryStage>()
            .SelectMany(delivery => delivery.PathPoints)
            .Select(point => point.Item)
            .OfType<WorldCollectableItemId>();
}

public sealed class CampaignStage : AbstractMissionStage<CampaignStageConfig>, IChangeStageStateProvider
{
    /// Metres to the mark of an encounter: nearer than the first its task is shown, and beyond the second it is hidden again, because the
    /// player is busy elsewhere.
    private const float Vicinity = 60;
    private const float Pursuit = 180;

    private readonly CoroutineContainer _look = new();
    private readonly List<IPhase> _phases = [];

    /// How much each phase counts in the progress: the way to the task does not, nor does what ends by itself.
    private float[] _weights = [];
    private readonly MissionSpawnPoints _points;
    private readonly StageMarks _marks;
    private readonly PhaseFactory _factory;
    private readonly PhaseRow _row;
    private readonly ProgressionObjective? _objective;
    private IDisposable? _listener;

    /// The index of the running phase.
    private int _present;
    private bool _isLost;
    private FailMissionStageReason? _failReason;

    public CampaignStage(
        CampaignStageConfig config,
        BaseMissionStageServicesContainer services,
        Container container,
        ISpawnPointsProvider spawnPoints,
        IMissionStageFactory stages
    )
        : base(config, services)
    {
        _points = new(services.PointsProvider, spawnPoints);
        _marks = new(services.PointsOfInterestStorage, services.ActivityType == GameplayActivityType.SideQuests);
        _factory = container.Make<PhaseFactory>(
            _points,
            services.PointsProvider,
            _marks,
            (AbstractMissionStageConfig inner) =>
                stages.CreateAsync(services.ActivityType, inner, services.EntityProvider, services.PointsProvider, default),
            (Action)TellDeed
        );
        _row = new(GoesOnAfter, () => IsStageComplete = true, Follow);
        if (config.Objective is { } task)
            _objective = new(services.ActivityType, _ => "", new(task))
            {
                IsVisible = !IsScuffle,
                GoalId = ChaseEnemyPhase.MarkId,
                Place = FindPlace,
            };
    }

    public event Action? OnStageStateChanged;
    bool IChangeStageStateProvider.IsFailed => _isLost;
    IEnumerable<FailMissionStageReason> IChangeStageStateProvider.FailReasons => _isLost ? [_failReason ?? Config.FailReason] : [];

    private bool IsScuffle => Services.ActivityType == GameplayActivityType.Encounter;

    public override IReadOnlyDictionary<string, object> ExtraCompleteInfo =>
        new Dictionary<string, object> { ["Phases"] = _phases.ConvertAll(phase => phase.Details) };

    protected override IEnumerable<IFailMissionStageListenerConfig> DefaultFailConfigs =>
        [.. base.DefaultFailConfigs, new GenericFailStageListenerConfig(this)];

    protected override async Task OnPrepareAsync(CancellationToken cancellationToken)
    {
        var info = new CampaignInfo(Services, Config);
        foreach (var stage in Config.Stages)
        {
            stage.Init(info);
            _phases.AddRange(stage.GetPhases().Select(_factory.Build).OfType<IPhase>());
        }
        foreach (var phase in _phases)
            await Wait.For(phase.Prepare()).With(cancellationToken);
    }

    protected override void OnEnter()
    {
        if (_objective is not null)
            RegisterObjective(_objective);
        _weights = [.. _phases.Select(phase => phase.AsksNothing ? 0 : phase.ImpactToProgress)];
        if (_weights.Sum() == 0)
            Array.Fill(_weights, 1);
        _row.Start(_phases);
        if (_objective is not null)
            _look.Start(Look(_objective));
    }

    protected override void OnExit(MissionStageProgressResponse response) => Stop();

    protected override async Task OnDestroyAsync(MissionClearReason clearReason, CancellationToken cancellationToken)
    {
        Stop();
        foreach (var phase in _phases)
            await Wait.For(phase.Clear());
        _phases.Clear();
        _points.Dispose();
    }

    private void Stop()
    {
        _row.Stop();
        _look.Stop();
        _listener?.Dispose();
    }

    /// While there is no mark, as during a talk, the task's place is that of the stage.
    private Vector3? FindPlace() =>
        _marks.FindNearest(Player?.Body.Position ?? StagePosition) ?? (Config.PositionId.IsNone() ? null : StagePosition);

    /// Connects the task with the enemy who is being chased. The task of an encounter is shown only near the enemy.
    private Routine Look(ProgressionObjective objective)
    {
        while (true)
        {
            // After the enemy was caught there is no mark any more, and the task stays as it was.
            var chased = Services
                .PointsOfInterestStorage.GetAll()
                .OfType<MissionPointOfInterest>()
                .FirstOrDefault(point => point.IndicatorType == IndicatorType.ChaseEnemy);
            if (chased is not null)
            {
                objective.GoalId = chased.Id;
                if (IsScuffle && Player is { } player)
                    objective.IsVisible =
                        Vector3.Distance(chased.PositionProvider.Position, player.Body.Position)
                        < (objective.IsVisible ? Pursuit : Vicinity);
            }
            yield return Wait.Seconds(0.2f);
        }
    }

    /// Adds the progress within the present phase: a fight that is half won counts as half a step.
    private void Follow(int index)
    {
        _present = index;
        _listener?.Dispose();
        _listener = _phases[index]
            .Progress.Subscribe(progress =>
                _objective?.Progress = (_weights.Take(index).Sum() + _weights[index] * progress) / _weights.Sum()
            );
        TellDeed();
    }

    /// Reports that the deed is done, if the player has nothing to do any more, neither in the present phase nor in a later one.
    private void TellDeed()
    {
        if (_phases.Skip(_present).All(phase => phase.AsksNothing))
            DeedDone();
    }

    private bool GoesOnAfter(IPhase over)
    {
        _isLost = over.State == MissionState.CompleteWithFail;
        _failReason = over.FailReason;
        OnStageStateChanged?.Invoke();
        return !_isLost;
    }
}

/// The mission's data for its campaign stages.
internal sealed class CampaignInfo(BaseMissionStageServicesContainer services, CampaignStageConfig stage) : IMissionInfo
{
    public MissionFamily Family { get; } =
        services.ActivityType == GameplayActivityType.MainQuests ? MissionFamily.Campaign : MissionFamily.Side;
    public MissionEnvironmentAssetId Name { get; set; } = new((services.PointsProvider as MissionConfig)?.MissionId.ToString());
    public SpawnPointId MissionStartPoint { get; } = new(stage.PositionId.ToString());
    public MissionEnvironmentId MissionEnvironmentId { get; } = new((services.PointsProvider as Asset)?.Path);
    public SceneObject? MissionEnvironmentGameObject => null;
    public IEnumerable<SceneObject> Environment => services.EntityProvider.Entities.Select(entity => entity.Entity);
    public List<SceneObject> AbsentEnemies { get; } = [];
    public MissionType Type { get; } = (services.PointsProvider as MissionConfig)?.Type ?? default;
    public IndicatorType IndicatorType => Family == MissionFamily.Campaign ? IndicatorType.ReachPoint : IndicatorType.SideMission;
}
