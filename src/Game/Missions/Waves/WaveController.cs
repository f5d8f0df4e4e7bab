using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Missions;

/// One wave. Its enemies are hidden until it begins; enemies that they call join the wave.
public sealed class WaveController(
    WaveActionsConfig actionsConfig,
    IPositionSetProvider positionSetProvider,
    PositionConfig spawnPoint,
    IBotsBrain botsBrain,
    IUnitFactory unitFactory,
    ISignalBus signalBus,
    IAdditionalUnitInSpawnStateProvider additionalUnits,
    SpawnVariantsConfig spawnVariants
) : AbstractWaveController(signalBus, new(spawnPoint.Id.ToString()))
{
    /// The share of the way to their places at which walking enemies start, so that they do not start inside each other.
    private const float Begun = 0.6f;

    private readonly Dictionary<IUnit, Action> _spawnActions = [];
    private bool _isEntered;

    /// The share of the earlier waves' health that has to be gone before this wave begins.
    public float StartNextWaveCondition => actionsConfig.SpawnNextCondition;

    /// Starts the wave: its enemies appear.
    public void Enter()
    {
        _isEntered = true;
        foreach (var enemy in Enemies.ToArray())
            _spawnActions[enemy]();
    }

    protected override void SpawnUnits()
    {
        foreach (var point in actionsConfig.ActionPoints)
        {
            var (position, rotation) = point.GetInstancePointInfo(positionSetProvider);
            var scheme = spawnVariants.GetSpawnScheme(point.SpawnVariantType);
            var count = point.GetTotalUnitsCount();
            var begun =
                count == 1 ? 0
                : actionsConfig.InstantSpawnOnPoints ? 1
                : Begun;
            for (var i = 0; i < count; i++)
            {
                var (home, look) = scheme.GetSpawnPosition(position, rotation, i, count, addRandomOffset: true);
                var behaviours = point.GetUnitSpawnBehavioursByIndex(i);
                var from = Vector3.Lerp(position, home, begun);
                var unit = Make(point.GetUnitPresetByIndex(i), from + spawnPoint.Position, rotation, home + spawnPoint.Position, look);
                _spawnActions[unit] = () => Activate(unit, behaviours);
            }
        }
    }

    protected override void SpawnAdditionalUnits(SpawnAdditionalUnitsConfig config)
    {
        var center = config.Position;
        var rotation = config.Rotation;
        for (var i = 0; i < config.UnitPresets.Count; i++)
        {
            var (home, look) = config.SpawnScheme.GetSpawnPosition(center, rotation, i, config.UnitPresets.Count, addRandomOffset: true);
            var unit = Make(config.UnitPresets[i], home, look, home, look);
            config.OnUnitCreated?.Invoke(unit);
            unit.State.Attributes.TryApply(AdditionalUnit);
            additionalUnits.RegisterSpawn(unit, config.SpawnDelay);
            SubscribeHealthUpdate(unit);
            _spawnActions[unit] = () => ActivateAdditional(unit, config);
            EnemiesSpawnRoutines[unit] = new();
            EnemiesSpawnRoutines[unit].Start(CoroutineExtention.WaitForRealTimeAndStart(config.SpawnDelay, _spawnActions[unit]));
        }
    }

    /// Replaces a dead enemy by one who was held back.
    protected override void EnemyDead(IUnit enemy)
    {
        base.EnemyDead(enemy);
        if (Enemies.Find(unit => IsHeldBack(unit) && !unit.HasAttribute(AdditionalUnit)) is { } next)
            Bring(next);
    }

    protected override void TryActiveNewEnemies(PlayedCustomDeathEffectSignal signal)
    {
        // The signal may be for another wave: all waves of a fight belong to one group, but each waits for its turn.
        if (!_isEntered || signal.EnemyGroupId != EnemyGroupId)
            return;
        foreach (var enemy in Enemies.FindAll(IsHeldBack))
            Bring(enemy);
    }

    protected override void ClearLists()
    {
        _spawnActions.Clear();
        _isEntered = false;
    }

    private static bool IsHeldBack(IUnit unit) =>
        unit is { IsExist: true, State.IsDead: false } && !unit.Body.Transform.SceneObject.IsActive;

    private IUnit Make(UnitPreset preset, Vector3 position, Quaternion rotation, Vector3 home, Quaternion look)
    {
        var unit = unitFactory.SpawnEnemy(preset, position, rotation, botsBrain.Id, EnemyGroupId, this, activateSceneObject: false);
        unit.EnemyController!.SetSpawnPosition(home, look);
        Enemies.Add(unit);
        return unit;
    }

    private void Bring(IUnit unit)
    {
        if (EnemiesSpawnRoutines.TryGetValue(unit, out var waiting))
            waiting.Stop();
        _spawnActions[unit]();
    }

    private void Activate(IUnit unit, IReadOnlyList<ISpawnBehaviour> behaviours)
    {
        Wake(unit);
        foreach (var behaviour in behaviours)
        {
            behaviour.Apply(unit);
            unit.EnemyController!.ForceUpdateBehaviour();
        }
    }

    /// Activates a called unit, still hidden: its AI shows it once it has arrived.
    private void ActivateAdditional(IUnit unit, SpawnAdditionalUnitsConfig config)
    {
        additionalUnits.UnregisterSpawn(unit);
        if (!unit.IsExist)
            return;
        unit.Body.Transform.Position = config.Position;
        Wake(unit);
        foreach (var renderer in unit.Animator.ActiveRenderers)
            renderer.IsOn = false;
    }

    private void Wake(IUnit unit)
    {
        unit.EnemyController!.Data?.HasSpawningPoint = !actionsConfig.InstantSpawnOnPoints;
        unit.Body.Transform.SceneObject.IsActive = true;
        unit.IsActive = true;
        unit.EnemyController.EnableAI = true;
    }
}
