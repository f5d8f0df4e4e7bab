using Korrin.Missions;

namespace Korrin.World;

/// A unit without AI that belongs to a place, such as a target to hit. It appears when play begins there.
public sealed class SpawnEnvironmentUnitPlaceholderView : SceneComponent
{
    private const float SecondsBetweenRenewals = 180;

    /// Metres from the player beyond which the unit is replaced.
    private const float OutOfSight = 80;

    private IUnitFactory _unitFactory = null!;
    private IActiveEnemyProvider _activeEnemies = null!;
    private ISignalObservable _signals = null!;
    private IPlayerProvider _playerProvider = null!;
    private IUnit? _unit;

    public required UnitPreset UnitPreset { get; init; }
    public IReadOnlyList<ISpawnBehaviour> SpawnBehaviours { get; init; } = [];

    /// Whether the unit is replaced by a new one whenever the story continues or restarts, and from time to time out of sight.
    public bool ComesBack { get; init; }

    public void Construct(
        IUnitFactory unitFactory,
        IActiveEnemyProvider activeEnemies,
        ISignalObservable signals,
        IPlayerProvider playerProvider
    )
    {
        _unitFactory = unitFactory;
        _activeEnemies = activeEnemies;
        _signals = signals;
        _playerProvider = playerProvider;
    }

    protected override void OnStarted()
    {
        if (ComesBack)
            StartRoutine(Renew());
    }

    protected override void OnEnabled() => _signals.Subscribe<GameplayLoopStartedSignal>(Spawn);

    protected override void OnDisabled() => _signals.Unsubscribe<GameplayLoopStartedSignal>(Spawn);

    private Routine Renew()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenRenewals);
            if (
                _unit is not null
                && _playerProvider.Unit is { } player
                && Vector3.Distance(player.Body.Position, Transform.Position) > OutOfSight
            )
                Spawn();
        }
    }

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
