using Korrin.Missions;

namespace Korrin.World;

/// A unit without AI that belongs to a place, such as a target to hit. It appears when play begins there.
public sealed class SpawnEnvironmentUnitPlaceholderView : SceneComponent
{
    private IUnitFactory _unitFactory = null!;
    private IActiveEnemyProvider _activeEnemies = null!;
    private ISignalObservable _signals = null!;
    private IUnit? _unit;

    public required UnitPreset UnitPreset { get; init; }
    public IReadOnlyList<ISpawnBehaviour> SpawnBehaviours { get; init; } = [];

    /// Whether the unit is replaced by a new one whenever the story continues or restarts.
    public bool ComesBack { get; init; }

    public void Construct(IUnitFactory unitFactory, IActiveEnemyProvider activeEnemies, ISignalObservable signals)
    {
        _unitFactory = unitFactory;
        _activeEnemies = activeEnemies;
        _signals = signals;
    }

    protected override void OnEnabled() => _signals.Subscribe<GameplayLoopStartedSignal>(Spawn);

    protected override void OnDisabled() => _signals.Unsubscribe<GameplayLoopStartedSignal>(Spawn);

    private void Spawn()
    {
        var isStanding = _unit is { IsExist: true, State.IsDead: false };
        var hasFallenForGood = _unit is not null && !ComesBack;
        if (isStanding || hasFallenForGood)
            return;
        if (_unit is { IsExist: true })
            _unit.DestroyUnit();
        var unit = _unit = _unitFactory.SpawnEnemy(UnitPreset, Transform.Position, Transform.Rotation);
        unit.EnemyController!.SetSpawnPosition(Transform.Position, Transform.Rotation);
        unit.EnemyController.EnableAI = false;
        _activeEnemies.ActivateEnemy(unit.EnemyController);
        unit.IsActive = true;
        foreach (var behaviour in SpawnBehaviours)
            behaviour.Apply(unit);
    }
}

/// A character who belongs to a place and takes no part in fights.
public sealed class SpawnEnvironmentNPCPlaceholderView : SceneComponent
{
    private IUnitFactory _unitFactory = null!;

    public required UnitPreset UnitPreset { get; init; }
    public IReadOnlyList<ISpawnBehaviour> SpawnBehaviours { get; init; } = [];

    public void Construct(IUnitFactory unitFactory) => _unitFactory = unitFactory;

    protected override void OnCreated()
    {
        var unit = _unitFactory.SpawnNeutral(UnitPreset, Transform.Position, Transform.Rotation);
        unit.Body.Transform.AttachTo(Transform, Place.Origin);
        unit.IsActive = true;
        foreach (var behaviour in SpawnBehaviours)
            behaviour.Apply(unit);
    }
}
