namespace Korrin.Units;

/// All enemies in play.
public interface IActiveEnemyProvider
{
    /// Enemies that take part in a fight. Dead ones are included as long as their bodies exist.
    ReactiveList<EnemyController> ActiveEnemy { get; }

    /// All that can be struck: crabs, hydrants and dummies too.
    IReadOnlyList<IUnit> AliveEnemies { get; }
    IReadOnlyList<IUnit> AliveNonStaticEnemies { get; }

    /// All enemies that are not destroyed, including inactive ones.
    IReadOnlyList<IUnit> AllEnemies { get; }

    /// Adds an enemy. Adding it again has no effect.
    void ActivateEnemy(EnemyController enemy);
    void DisableEnemy(EnemyController enemy);
}

public sealed class ActiveEnemyProvider : IActiveEnemyProvider
{
    private readonly List<IUnit> _aliveEnemies = [];
    private readonly List<IUnit> _aliveNonStaticEnemies = [];
    private readonly List<IUnit> _allEnemies = [];

    public ReactiveList<EnemyController> ActiveEnemy { get; } = new();
    public IReadOnlyList<IUnit> AliveEnemies => _aliveEnemies;
    public IReadOnlyList<IUnit> AliveNonStaticEnemies => _aliveNonStaticEnemies;
    public IReadOnlyList<IUnit> AllEnemies => _allEnemies;

    public void ActivateEnemy(EnemyController enemy)
    {
        var unit = enemy.Unit;
        if (!_allEnemies.Contains(unit))
        {
            _allEnemies.Add(unit);
            unit.Body.OnUnitDestroyed += Forget;
        }
        if (unit.Stats.Preset.BehaviourConfig is not null && !ActiveEnemy.Contains(enemy))
            ActiveEnemy.Add(enemy);
        if (!IsAlive(unit) || _aliveEnemies.Contains(unit))
            return;
        _aliveEnemies.Add(unit);
        if (!unit.IsStatic)
            _aliveNonStaticEnemies.Add(unit);
        unit.DeathHandler.OnDead -= DropDead; // a revived unit still has this listener
        unit.DeathHandler.OnDead += DropDead;
    }

    public void DisableEnemy(EnemyController enemy)
    {
        var unit = enemy.Unit;
        ActiveEnemy.Remove(enemy);
        _aliveEnemies.Remove(unit);
        _aliveNonStaticEnemies.Remove(unit);
        unit.DeathHandler.OnDead -= DropDead;
    }

    private static bool IsAlive(IUnit unit) => !unit.HasAnyAttribute(UnitAttributesUtility.DeadAttributes);

    /// Removes all dead units. Some die without an event, and are removed at the next death.
    private void DropDead(IUnit _)
    {
        _aliveEnemies.RemoveAll(static unit => !IsAlive(unit));
        _aliveNonStaticEnemies.RemoveAll(static unit => !IsAlive(unit));
    }

    private void Forget(IUnit unit)
    {
        unit.Body.OnUnitDestroyed -= Forget;
        if (unit.EnemyController is { } enemy)
            DisableEnemy(enemy);
        _allEnemies.Remove(unit);
    }
}

public static class ActiveEnemyExtensions
{
    /// Metres; about the size of a square in the city.
    private const float Near = 20;

    /// Whether a fighting enemy is nearby, even without a target. Between two waves the new enemies may still be searching.
    public static bool IsAnyNear(this IActiveEnemyProvider enemies, Vector3 place, IUnitCondition? who = null)
    {
        for (var i = 0; i < enemies.ActiveEnemy.Count; i++)
            if (
                enemies.ActiveEnemy[i].Unit is { State.IsDead: false } foe
                && Vector3.Distance(foe.Body.Position, place) < Near
                && who?.IsPassed(foe) != false
            )
                return true;
        return false;
    }
}
