/*
 * Stores each called unit with the clock time at which it is due, and drops entries whose time has
 * come only when one of the two queries runs.
 */
namespace Korrin.Units;

/// Lists units that were called to a fight but have not appeared yet.
public interface IAdditionalUnitInSpawnStateProvider
{
    /// Registers a unit that will appear after the given seconds.
    void RegisterSpawn(IUnit unit, float spawnDelay);
    void UnregisterSpawn(IUnit unit);
    bool HasAdditionalUnitsInSpawnState();
    bool HasAdditionalUnitsInSpawnState(EnemyGroupId groupId);
}

public readonly record struct AdditionalUnitInSpawnState(double SpawnTime, IUnit Unit);

public sealed class AdditionalUnitInSpawnStateProvider : IAdditionalUnitInSpawnStateProvider
{
    private readonly List<AdditionalUnitInSpawnState> _timers = [];

    /// <summary>
    /// A delay of 3 at time 10 is stored as 13. Registering a unit twice makes two entries, and
    /// UnregisterSpawn removes both.
    /// </summary>
    public void RegisterSpawn(IUnit unit, float spawnDelay) => _timers.Add(new(Clock.Now + spawnDelay, unit));

    public void UnregisterSpawn(IUnit unit) => _timers.RemoveAll(timer => timer.Unit == unit);

    public bool HasAdditionalUnitsInSpawnState()
    {
        DropArrived();
        return _timers.Count > 0;
    }

    public bool HasAdditionalUnitsInSpawnState(EnemyGroupId groupId)
    {
        DropArrived();
        // Units without an enemy controller or without a group match no group id.
        return _timers.Exists(timer => timer.Unit.EnemyController is { } enemy && enemy.EnemyGroup == groupId);
    }

    private void DropArrived() => _timers.RemoveAll(static timer => timer.SpawnTime <= Clock.Now);
}
