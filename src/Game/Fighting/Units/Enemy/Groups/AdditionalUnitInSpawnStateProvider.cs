namespace Korrin.Units;

/// Knows who was called to a fight and has not come yet.
public interface IAdditionalUnitInSpawnStateProvider
{
    /// Notes a unit that comes in so many seconds.
    void RegisterSpawn(IUnit unit, float spawnDelay);
    void UnregisterSpawn(IUnit unit);
    bool HasAdditionalUnitsInSpawnState();
    bool HasAdditionalUnitsInSpawnState(EnemyGroupId groupId);
}

public readonly record struct AdditionalUnitInSpawnState(double SpawnTime, IUnit Unit);

public sealed class AdditionalUnitInSpawnStateProvider : IAdditionalUnitInSpawnStateProvider
{
    private readonly List<AdditionalUnitInSpawnState> _timers = [];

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
        return _timers.Exists(timer => timer.Unit.EnemyController is { } enemy && enemy.EnemyGroup == groupId);
    }

    private void DropArrived() => _timers.RemoveAll(static timer => timer.SpawnTime <= Clock.Now);
}
