namespace Korrin.Units;

/// What summons share: whoever called them, it is the player's hero who strikes with them.
public abstract class Summon<T> : SceneComponent, IInitializableSummon<T>
    where T : SummonModel
{
    private IPlayerProvider _playerProvider = null!;
    private EffectsPoolsManger _effects = null!;

    public abstract bool IsNeedDestroy { get; }

    protected T Model { get; private set; } = null!;
    protected IUnit Owner { get; private set; } = null!;

    /// The player's hero; none between two heroes.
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

    /// Does its last act, however it ends.
    protected virtual void OnEnding() { }

    /// Shows an effect that outlives the summon.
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
