namespace Korrin.Missions.Campaign;

public interface IPhaseFactory
{
    /// Creates a phase. Returns null, with an error in the log, when there is no phase for this configuration.
    IPhase? Build(IPhaseConfig config);
}

/// Creates the phases of one mission. The mission's positions serve as their spawn points.
public sealed class PhaseFactory(
    Container container,
    ISpawnPointsProvider spawnPoints,
    IPositionSetProvider positions,
    IPointsOfInterestStorage points,
    IMissionActionFactory actions,
    Func<AbstractMissionStageConfig, Task<IMissionStage>> makeStage,
    Action tellDeed
) : IPhaseFactory
{
    /// The objects and characters at the mission's points with which the player can interact.
    private readonly InteractableObjectsService _interactables = container.Make<InteractableObjectsService>(spawnPoints);

    public IPhase? Build(IPhaseConfig config)
    {
        if (config is MissionActionPhaseConfig action)
            return new MissionActionPhase(action, actions.Create(action.Action, positions));
        if (!Kinds<IPhase>.TryGet(config, out var type))
        {
            DevLogs.LogError($"Phase for {config.GetType().Name} not found");
            return null;
        }
        IReadOnlyList<IPhaseAction> whenComplete = config is IHasPhaseCompleteActionConfigs { PhaseCompleteActionConfigs: { } configs }
            ? [.. configs.Select(Create)]
            : [];
        return (IPhase)
            container.Make(type, config, this, positions, spawnPoints, _interactables, points, whenComplete, makeStage, tellDeed);
    }

    private IPhaseAction Create(IPhaseActionConfig config) =>
        Kinds<IPhaseAction>.TryGet(config, out var type)
            ? (IPhaseAction)container.Make(type, config, spawnPoints)
            : throw new NotImplementedException($"The phase action type {config.GetType().Name} is not supported yet.");
}

/// Runs an ordinary action of missions as a phase: in its turn, or already while the phases are prepared.
public record MissionActionPhaseConfig(IMissionActionConfig Action, bool StartOnPrepare = false) : IPhaseConfig;

public sealed class MissionActionPhase(MissionActionPhaseConfig config, IMissionAction action)
    : FunctionPhase<MissionActionPhaseConfig>(config)
{
    protected override bool RunsByItself => true;

    protected override Routine OnPrepare()
    {
        if (Config.StartOnPrepare)
            yield return Wait.For(new[] { action }.InvokeAll());
    }

    protected override void OnEnter()
    {
        if (Config.StartOnPrepare)
            Complete();
        else
            Invoke().Forget();
    }

    protected override Routine OnClear()
    {
        action.TakeBack();
        yield break;
    }

    private async Task Invoke()
    {
        await new[] { action }.InvokeAll();
        Complete();
    }
}

/// The positions of a mission's document, which can be used like the spawn points of the scene.
public sealed class MissionSpawnPoints(IPositionSetProvider positions, ISpawnPointsProvider scene) : ISpawnPointsProvider, IDisposable
{
    private readonly Dictionary<SpawnPointId, Point> _points = [];

    public ISpawnPoint Get(SpawnPointId id)
    {
        if (_points.TryGetValue(id, out var known))
            return known;
        if (positions.GetPositionConfig(new(id.ToString())) is not { } position)
            return scene.Get(id);
        var anchor = new SceneObject($"Point {id}");
        anchor.Transform.Apply(position);
        return _points[id] = new(id, anchor.Transform);
    }

    public List<ISpawnPoint> FindNear(IReadOnlyList<SpawnPointId> ids, Vector3 position, float distance) =>
        scene.FindNear(ids, position, distance);

    public void Dispose()
    {
        foreach (var point in _points.Values)
            point.Transform.SceneObject.Destroy();
        _points.Clear();
    }

    private sealed record Point(SpawnPointId Id, Transform Transform) : ISpawnPoint
    {
        public Vector3 Position => Transform.Position;
        public Quaternion Rotation => Transform.Rotation;
    }
}
