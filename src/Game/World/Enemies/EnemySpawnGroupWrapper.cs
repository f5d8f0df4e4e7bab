/*
 * Runs one group of enemies from its appearance to its removal. Spawn sets up a brain and the
 * members, then starts a loop that watches the player's distance; members may call in more units
 * later. Every way to the end, be it the last member's death, distance, cancellation or Despawn,
 * leads to Finish, which cleans up once. After that the wrapper cannot be used for another group.
 */
namespace Korrin.World;

/// A group of enemies in the world. It has an AI of its own, and ends with its last member or when the player has moved far away.
public sealed class EnemySpawnGroupWrapper(
    EnemySpawnGroupConfig config,
    IUnitFactory unitFactory,
    IPlayerProvider playerProvider,
    IBotTargetsStorage botTargetsStorage,
    IBotsBrainFactory botsBrainFactory,
    IBotsBrainProvider botsBrainProvider,
    IBotsBrainConfigStorage botsBrainConfigStorage
) : IAdditionalUnitSpawner, IDisposable
{
    private readonly CoroutineContainer _distanceLoop = new();
    private readonly CoroutineContainer _finishLoop = new();
    private readonly EnemyGroupId _enemyGroupId = new(Guid.NewGuid().ToString());
    /// <summary>
    /// Keeps dead members too, until Finish destroys them all; _aliveUnits decides when the group
    /// is over.
    /// </summary>
    private readonly List<IUnit> _spawnedUnits = [];
    private readonly HashSet<IUnit> _aliveUnits = [];
    private readonly List<CoroutineContainer> _arrivals = [];
    private IBotsBrain? _botsBrain;
    private Place _place;
    private bool _isFinished;

    public event Action? OnDespawned;

    public IReadOnlyList<IUnit> SpawnedUnits => _spawnedUnits;

    /// All units exist when the call returns.
    public IReadOnlyList<IUnit> Spawn(Vector3 spawnPoint, Quaternion spawnRotation, CancellationToken token)
    {
        ObjectDisposedException.ThrowIf(_isFinished, this);
        token.ThrowIfCancellationRequested();
        // A repeated call returns the present members instead of doubling them. A group without
        // entries gets no brain and does not finish.
        if (_spawnedUnits.Count > 0 || config.Enemies.Count == 0)
            return _spawnedUnits;

        _place = new(spawnPoint, spawnRotation);
        var brain = Prepare();
        // The offset turns with the group, but the entry's rotation is used as it is. With a group
        // turned by 90 degrees about the vertical axis, an offset of 2 metres along Z ends up 2
        // metres along X.
        foreach (var entry in config.Enemies)
            if (entry.Preset is not null)
                Wake(SpawnUnit(entry.Preset, new(_place.Position + _place.Rotation * entry.SpawnOffset, entry.Rotation), null, brain));
        // Happens when no entry has a preset. The group then ends at once, which also releases the
        // brain.
        if (_aliveUnits.Count == 0)
            Finish();
        else
            _distanceLoop.Start(WatchDistance(token));
        return _spawnedUnits;
    }

    /// Adds units that a member has called. They appear at the place of the call and walk to their own places.
    public void TrySpawnAdditionalUnits(SpawnAdditionalUnitsConfig call)
    {
        if (_isFinished || _botsBrain is null)
            return;
        for (var i = 0; i < call.UnitPresets.Count; i++)
        {
            var (home, look) = call.SpawnScheme.GetSpawnPosition(
                call.Position,
                call.Rotation,
                i,
                call.UnitPresets.Count,
                addRandomOffset: true
            );
            // The unit counts as alive from here on, though it wakes only after the delay, so the
            // group does not end while reinforcements are on their way.
            var unit = SpawnUnit(call.UnitPresets[i], new(call.Position, call.Rotation), new(home, look), _botsBrain);
            call.OnUnitCreated?.Invoke(unit);
            var arrival = new CoroutineContainer();
            _arrivals.Add(arrival);
            arrival.Start(CoroutineExtention.WaitForRealTimeAndStart(call.SpawnDelay, () => Wake(unit)));
        }
    }

    public void Despawn() => Finish();

    public void Dispose() => Despawn();

    private IBotsBrain Prepare()
    {
        if (playerProvider.Unit is { IsExist: true } player)
        {
            if (config.BotsBrainConfig is { } brainConfig)
                botsBrainConfigStorage.SetConfigForTarget(player, brainConfig);
            botTargetsStorage.Add(player);
        }
        _botsBrain = botsBrainFactory.Create();
        botsBrainProvider.Add(_botsBrain);
        _botsBrain.SetPlay(true);
        return _botsBrain;
    }

    private IUnit SpawnUnit(UnitPreset preset, Place place, Place? home, IBotsBrain brain)
    {
        var unit = unitFactory.SpawnEnemy(
            preset,
            place.Position,
            place.Rotation,
            brain.Id,
            _enemyGroupId,
            this,
            activateSceneObject: false
        );
        // Without a home of its own, the unit belongs where it appears. Called units appear at the
        // caller's place but have their home in the scheme.
        var (position, rotation) = home ?? place;
        unit.EnemyController!.SetSpawnPosition(position, rotation);
        unit.OnSetActive += MemberSwitched;
        unit.Body.OnUnitDestroyed += Leave;
        _spawnedUnits.Add(unit);
        _aliveUnits.Add(unit);
        return unit;
    }

    private static void Wake(IUnit unit)
    {
        // A called unit can be destroyed during its delay.
        if (!unit.IsExist)
            return;
        unit.Body.Transform.SceneObject.IsActive = true;
        unit.EnemyController!.Data?.HasSpawningPoint = true;
        unit.EnemyController.EnableAI = true;
        unit.IsActive = true;
    }

    private Routine WatchDistance(CancellationToken token)
    {
        // Computed once, so the anchor does not follow the members as they move.
        var anchor = _place.Position + (config.UseCustomDespawnAnchor ? _place.Rotation * config.DespawnAnchor : Vector3.Zero);
        // With a DespawnDistance of 0 only the token ends this loop, and cancelling it removes the
        // group as well.
        while (!token.IsCancellationRequested && !IsLeftBehind(anchor))
            yield return Wait.Frame;
        Finish();
    }

    private bool IsLeftBehind(Vector3 anchor) => config.DespawnDistance > 0 && playerProvider.IsPlayerFar(anchor, config.DespawnDistance);

    /// Dead members are deactivated when their animation is over. A living member who is deactivated may come back.
    private void MemberSwitched(IUnit unit, bool isActive)
    {
        if (!isActive && unit.HasAnyAttribute(UnitAttributesUtility.DeadAttributes))
            Leave(unit);
    }

    private void Leave(IUnit unit)
    {
        // A member can be reported twice, as dead and as destroyed; only the first report counts.
        if (!_aliveUnits.Remove(unit))
            return;
        StopWatching(unit);
        // Waiting a frame keeps Finish from destroying units in the middle of the event that
        // reported the last loss.
        if (_aliveUnits.Count == 0)
            _finishLoop.Start(FinishNextFrame());
    }

    private void StopWatching(IUnit unit)
    {
        unit.OnSetActive -= MemberSwitched;
        unit.Body.OnUnitDestroyed -= Leave;
    }

    private Routine FinishNextFrame()
    {
        yield return Wait.Frame;
        Finish();
    }

    private void Finish()
    {
        if (_isFinished)
            return;
        // Set before anything is destroyed or raised, so that a nested call, for instance from an
        // OnDespawned listener, returns at once.
        _isFinished = true;
        // Otherwise a pending delay could still try to wake a unit of the finished group.
        foreach (var arrival in _arrivals)
            arrival.Stop();
        foreach (var unit in _spawnedUnits)
        {
            // Unsubscribed first, so that destroying the unit does not lead back into Leave.
            StopWatching(unit);
            if (unit.IsExist)
                unit.DestroyUnit();
        }
        _spawnedUnits.Clear();
        _aliveUnits.Clear();
        if (_botsBrain is { } brain)
        {
            if (config.BotsBrainConfig is not null && playerProvider.Unit is { } player)
                botsBrainConfigStorage.ResetConfig(player);
            brain.SetPlay(false);
            botsBrainProvider.Remove(brain.Id);
        }
        OnDespawned?.Invoke();
        // Finish may itself be running inside one of these loops, so they are stopped only when
        // all other work is done.
        _distanceLoop.Stop();
        _finishLoop.Stop();
    }
}
