namespace Korrin.Units;

/// The base of summons. Whichever hero created a summon, its hits count as those of the player's present hero.
public abstract class Summon<T> : SceneComponent, IInitializableSummon<T>
    where T : SummonModel
{
    private IPlayerProvider _playerProvider = null!;
    private EffectsPoolsManger _effects = null!;

    public abstract bool IsNeedDestroy { get; }

    protected T Model { get; private set; } = null!;
    protected IUnit Owner { get; private set; } = null!;

    /// The player's hero; null during a change of heroes.
    protected IUnit? Player => _playerProvider is { IsUnitExist: true, Unit: { } player } ? player : null;
    protected IReadOnlyList<IUnit> Enemies => Player?.CombatManager.EnemyAround ?? [];

    public void Construct(IPlayerProvider playerProvider, EffectsPoolsManger effects)
    {
        _playerProvider = playerProvider;
        _effects = effects;
    }

    public void Initialize(T model, IUnit owner)
    {
        Model = model;
        Owner = owner;
        OnSummoned();
    }

    public abstract void Tick(float deltaTime);

    public void Destroy()
    {
        if (!this.IsAlive)
            return;
        OnEnding();
        SceneObject.Destroy();
    }

    protected abstract void OnSummoned();

    /// Called at the end of the summon, whatever ends it.
    protected virtual void OnEnding() { }

    /// Shows an effect that remains after the summon is gone.
    protected void ShowEffect(EffectId? id, Vector3 at) => _effects.ShowAt(id, at);

    protected float DistanceSquared(IUnit enemy) => Vector3.DistanceSquared(enemy.Body.Position, Transform.Position);

    protected void FindEnemies(float range, List<IUnit> found)
    {
        found.Clear();
        var enemies = Enemies;
        for (var i = 0; i < enemies.Count; i++)
            if (DistanceSquared(enemies[i]) < range * range)
                found.Add(enemies[i]);
    }

    /// Hits all around at once.
    protected void Strike(DamageObject damage, float range)
    {
        if (Player is not { } player)
            return;
        List<IUnit> struck = [];
        FindEnemies(range, struck);
        if (struck.Count > 0)
            player.CombatManager.SendDamage(DamageOf(player, damage), struck);
    }

    protected DamageObject DamageOf(IUnit inflictor, DamageObject damage)
    {
        var copy = new DamageObject(damage);
        copy.TemporaryData.Inflictor = inflictor;
        copy.TemporaryData.Priority = Model.BreakPriority;
        return copy;
    }
}
