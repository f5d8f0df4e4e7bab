namespace Korrin.Missions.Campaign;

/// An object that marks the place where the player has to go.
public sealed record GameObjectTransformConfig
{
    public required GameObjectAssetId GameObjectAssetId { get; init; }

    /// In spite of the name: whether the object stays visible after the phase, until the stage is cleared.
    public bool HideOnClose { get; init; }
}

public sealed record ReachPointPhaseConfig : IPhaseConfig, IHasPhaseCompleteActionConfigs
{
    public required SpawnPointId TargetPoint { get; init; }

    /// Metres.
    public float DetectDistance { get; init; }

    /// The name of an object in the scene with a collider. Entering that collider also counts as reaching the point, for example on a long
    /// deck. If it is null, only the distance counts.
    public string? Collider { get; init; }
    public IReadOnlyList<GameObjectTransformConfig> SpawnPointIndicators { get; init; } = [];
    public bool ShowReachPointIndicator { get; init; } = true;
    public IndicatorType IndicatorType { get; init; } = IndicatorType.ReachPoint;
    public IReadOnlyList<IPhaseActionConfig>? PhaseCompleteActionConfigs { get; init; }

    /// Whether the phase shows only the objects at the point, until another phase ends it.
    public bool OnlyShows { get; init; }
}

public sealed class ReachPointPhase(
    ReachPointPhaseConfig config,
    IReadOnlyList<IPhaseAction> whenComplete,
    ISpawnPointsProvider spawnPoints,
    IAssetDatabase assets,
    IGameObjectFactory gameObjectFactory,
    IPlayerProvider playerProvider,
    IPointsOfInterestStorage pointsOfInterest,
    IGameObjectRegistry registry
) : AbstractPhase<ReachPointPhaseConfig>(config)
{
    /// Seconds between two checks, and the distance in metres that always counts as reached.
    private const float CheckIsReachDelay = 0.1f;
    private const float MinDistanceToPoint = 2;

    private readonly CoroutineContainer _check = new();
    private readonly List<SceneObject> _indicators = [];
    private readonly PointMark _mark = new(pointsOfInterest);
    private Collider? _area;

    public override float ImpactToProgress => 0;

    protected override Routine OnPrepare()
    {
        var point = spawnPoints.Get(Config.TargetPoint);
        foreach (var shown in Config.SpawnPointIndicators)
        {
            var made = gameObjectFactory.Instantiate(assets.GetGameObject(shown.GameObjectAssetId), point.Position, point.Rotation);
            made.IsActive = false;
            _indicators.Add(made);
        }
        yield break;
    }

    protected override void OnEnter()
    {
        var point = spawnPoints.Get(Config.TargetPoint);
        _indicators.ForEach(shown => shown.IsActive = true);
        if (Config.OnlyShows)
            return;
        if (Config.ShowReachPointIndicator)
            _mark.Show(new MissionPointOfInterest(new PointOfInterestTransformPositionProvider(point.Transform), Config.IndicatorType));
        _check.Start(Check(point.Position));
        if (Config.Collider is not { } word)
            return;
        _area = registry.FindGameObjects(word).FirstOrDefault()?.Find<Collider>();
        if (_area is null)
            DevLogs.LogError($"{Config.TargetPoint}: nothing with a collider is known as '{word}'. The distance alone counts.");
        _area?.Entered += Enter;
    }

    protected override void OnExit()
    {
        _check.Stop();
        _area?.Entered -= Enter;
        _area = null;
        _mark.Hide();
        for (var i = 0; i < _indicators.Count; i++)
            _indicators[i].IsActive = Config.SpawnPointIndicators[i].HideOnClose;
    }

    protected override Routine OnClear()
    {
        _indicators.ForEach(gameObjectFactory.Destroy);
        _indicators.Clear();
        yield break;
    }

    private Routine Check(Vector3 target)
    {
        var distance = MathF.Max(Config.DetectDistance, MinDistanceToPoint);
        while (!playerProvider.IsPlayerNear(target, distance))
            yield return Wait.Seconds(CheckIsReachDelay);
        Reach();
    }

    private void Enter(Collider other)
    {
        if (other.SceneObject.Layer == UnitUtils.PlayerLayer)
            Reach();
    }

    private void Reach()
    {
        if (State != MissionState.InProgress)
            return;
        foreach (var action in whenComplete)
            action.Invoke();
        Complete();
    }
}

/// A phase that fails as soon as the player is too far away. It runs beside the phases that can succeed.
public sealed record FailByDistancePhaseConfig : IPhaseConfig
{
    public SpawnPointId PointId { get; init; } = new();

    /// Metres, and the seconds between two checks.
    public float Distance { get; init; }
    public int CheckDelay { get; init; } = 1;
}

public sealed class FailByDistancePhase(FailByDistancePhaseConfig config, IPlayerProvider playerProvider, ISpawnPointsProvider spawnPoints)
    : AbstractPhase<FailByDistancePhaseConfig>(config)
{
    private readonly CoroutineContainer _watch = new();

    public override FailMissionStageReason? FailReason => FailMissionStageReason.PlayerMovedAway;
    protected override bool TrackDetails => false;

    protected override void OnEnter() => _watch.Start(Watch(spawnPoints.Get(Config.PointId).Position));

    protected override void OnExit() => _watch.Stop();

    private Routine Watch(Vector3 middle)
    {
        do yield return Wait.Seconds(Config.CheckDelay);
        while (!playerProvider.IsPlayerFar(middle, Config.Distance));
        Complete(false);
    }
}
