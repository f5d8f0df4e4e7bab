/*
 * Connects one unit with the services that work out and deliver hits, and holds its skill and
 * reaction managers. Build must come first, because it sets the services that TakeHit and the
 * sending methods use; Initialize then starts the managers and picks the hit layers. An area hit
 * goes through TrySendDamage, which searches for units, sends the damage and then breaks objects,
 * while SendDamage and SendDamageSequentiallyAsync take a ready list of units. The area searches
 * share one collider buffer, so its content counts only until the next search.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// The central class for a unit's fighting. The derived classes define allies and enemies.
public abstract class CombatManager : UnitSceneComponent, ICombatManager
{
    private static readonly Layers HitLayersOfHeroes =
        (Layers)UnitUtils.EnemyLayer | UnitUtils.WeakSpotLayer | UnitUtils.DestroyableObjectLayer;
    private static readonly Layers HitLayersOfEnemies =
        (Layers)UnitUtils.PlayerLayer | UnitUtils.SkillLayer | UnitUtils.DestroyableObjectLayer;

    /// <summary>
    /// Limits an area search to ten colliders. A unit with several colliders may take several
    /// places, so fewer than ten units may be found.
    /// </summary>
    private readonly Collider[] _hitColliders = new Collider[10];
    private IDamageHandlerService _damageHandlerService = null!;
    private IDamageSenderService _damageSenderService = null!;

    public event Action? OnBuildComplete;
    public event Action<DamageObject>? OnDamageSend;

    public IActiveSkillsManager? ActiveSkills { get; private set; }
    public IPassiveSkillsManager? PassiveSkills { get; private set; }
    public IUnitReactionManager? ReactionManager { get; private set; }
    public ICounterReactionsManager? CounterReactions { get; private set; }
    public ISkillTaskManager? SkillTaskManager { get; private set; }
    public Layers HitLayers { get; set; }
    public abstract IActiveEnemyProvider EnemyProvider { get; }
    public abstract IReadOnlyList<IUnit> EnemyAround { get; }
    public abstract IReadOnlyList<IUnit> Allies { get; }
    public abstract IReadOnlyList<IUnit> Neutrals { get; }

    public void Build(
        IUnitReactionManager reactionManager,
        IActiveSkillsManager? activeSkills,
        IPassiveSkillsManager? passiveSkills,
        ICounterReactionsManager? counterReactions,
        ISkillTaskManager? taskManager,
        IDamageHandlerService damageHandlerService,
        IDamageSenderService damageSenderService
    )
    {
        _damageSenderService = damageSenderService;
        _damageHandlerService = damageHandlerService;
        ReactionManager = reactionManager;
        ActiveSkills = activeSkills;
        PassiveSkills = passiveSkills;
        CounterReactions = counterReactions;
        SkillTaskManager = taskManager;
        OnBuildComplete?.Invoke();
    }

    public void Initialize()
    {
        SkillTaskManager?.Initialize();
        PassiveSkills?.Initialize();
        ActiveSkills?.Initialize();
        // Replaces a value that was set earlier. Each team except Enemy gets the layers of the
        // heroes.
        HitLayers = Unit.Team == UnitTeam.Enemy ? HitLayersOfEnemies : HitLayersOfHeroes;
    }

    public void TakeHit(DamageObject receivedDamage) => _damageHandlerService.HandleDamage(Unit, receivedDamage);

    public List<IUnit> TrySendDamage(DamageObject damage) => TrySendDamage(damage, Unit.Body.Position);

    public List<IUnit> TrySendDamage(DamageObject damage, Vector3 position)
    {
        var targets = GetPotentialTargets(damage, position);
        // Written into the caller's object, not into a copy, before the service and the listeners
        // of OnDamageSend receive it.
        damage.TemporaryData.Inflictor = Unit;
        _damageSenderService.SendDamage(Unit, damage, targets);
        if (targets.Count > 0)
            OnDamageSend?.Invoke(damage);
        // Also runs when no unit was hit. It needs its own search, because the target list holds
        // only units.
        BreakThings(damage, position);
        return targets;
    }

    public List<IUnit> GetPotentialTargets(DamageObject damage, Vector3 position)
    {
        List<IUnit> targets = [];
        // A unit counts once, however many of its colliders are hit, and the attacker itself is
        // left out.
        foreach (var collider in _hitColliders.AsSpan(0, Unit.GetCollidersInDamageArea(damage, HitLayers, _hitColliders, position)))
            if (UnitOf(collider) is { } target && target != Unit && !targets.Contains(target))
                targets.Add(target);
        // Measured from the place of the hit, which may differ from the attacker's position.
        if (damage.HasAttribute(DamageAttributesUtility.OneFloor))
            targets.RemoveAll(target => !Ground.IsReached(position, target.Body.Position));
        return targets;
    }

    public void BreakThings(DamageObject damage, Vector3 position)
    {
        foreach (
            var collider in _hitColliders.AsSpan(
                0,
                Unit.GetCollidersInDamageArea(damage, UnitUtils.DestroyableObjectLayer, _hitColliders, position)
            )
        )
            if (collider.Find<DestroyableObject>(In.Parents) is { } thing)
                thing.Destroy(damage);
    }

    public void SendDamage(DamageObject damage, IReadOnlyList<IUnit> units)
    {
        var copy = new DamageObject(damage);
        _damageSenderService.SendDamage(Unit, copy, units);
        OnDamageSend?.Invoke(copy);
    }

    /// <summary>
    /// Works out the attacker's modifiers once, then gives each unit its own copy of the result.
    /// The array keeps the loop valid if the list changes during a wait. A unit that has vanished
    /// by then is skipped, but its wait still takes place.
    /// </summary>
    public async Task SendDamageSequentiallyAsync(DamageObject damage, IReadOnlyList<IUnit> units, Func<Task> awaitable)
    {
        var hit = _damageSenderService.GetModifiedDamage(Unit, new(damage));
        foreach (var unit in units.ToArray())
        {
            if (unit.IsExist)
                unit.TakeHit(new(hit)); // armour changes the hit that it handles
            await awaitable();
        }
    }

    /// <summary>
    /// More than a query: it tries to interrupt each running skill. The result is true if nothing
    /// runs or at least one skill gave way, so with two skills, one of which resists, it is still
    /// true.
    /// </summary>
    public bool CanInterrupt(int priority)
    {
        if (ActiveSkills?.RunningSkills is not { Count: > 0 } running)
            return true;
        var isInterrupted = false;
        // Iterates over a copy, because interrupted skills leave the list.
        foreach (var skill in running.ToArray())
            isInterrupted |= skill.TryInterrupt(priority);
        if (isInterrupted)
            Unit.State.ResetThreat();
        return isInterrupted;
    }

    public void StartReactions(UnitReactionData[] reactionsData) => ReactionManager?.TryStart(reactionsData);

    public void InterruptAll()
    {
        ReactionManager?.InterruptAll();
        ActiveSkills?.InterruptAll();
        Unit.State?.ResetThreat();
    }

    public void Clear()
    {
        // Running skills and reactions are ended before Reset empties the managers.
        InterruptAll();
        Reset();
    }

    protected virtual void Reset()
    {
        ActiveSkills?.Clear();
        PassiveSkills?.Clear();
    }

    protected override void OnFrame()
    {
        if (Unit.IsActive)
            PassiveSkills?.Tick(Clock.Delta);
    }

    protected override void OnGone() => Clear();

    /// <summary>
    /// A weak spot finds its unit among the parents. Other colliders count only if the unit is on
    /// the same object.
    /// </summary>
    private static IUnit? UnitOf(Collider collider) =>
        collider.Find<IUnit>(collider.SceneObject.Layer == UnitUtils.WeakSpotLayer ? In.Parents : In.Object);
}
