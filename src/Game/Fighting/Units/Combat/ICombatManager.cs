namespace Korrin.Units.CoreUnit.Combat;

/// The fighting of one unit: its skills, and the hits that it sends and takes.
public interface ICombatManager
{
    /// Raised when the unit has all its skills.
    event Action? OnBuildComplete;
    event Action<DamageObject>? OnDamageSend;

    /// The managers are null until the unit is built.
    IActiveSkillsManager? ActiveSkills { get; }
    IPassiveSkillsManager? PassiveSkills { get; }
    IUnitReactionManager? ReactionManager { get; }
    ICounterReactionsManager? CounterReactions { get; }
    ISkillTaskManager? SkillTaskManager { get; }
    IReadOnlyList<IUnit> EnemyAround { get; }
    IReadOnlyList<IUnit> Allies { get; }
    IReadOnlyList<IUnit> Neutrals { get; }
    IActiveEnemyProvider EnemyProvider { get; }

    /// The layers in which its attacks find victims.
    Layers HitLayers { get; set; }
    void Build(
        IUnitReactionManager reactionManager,
        IActiveSkillsManager? activeSkills,
        IPassiveSkillsManager? passiveSkills,
        ICounterReactionsManager? counterReactions,
        ISkillTaskManager? taskManager,
        IDamageHandlerService damageHandlerService,
        IDamageSenderService damageSenderService
    );
    void Initialize();
    void TakeHit(DamageObject receivedDamage);

    /// Sends a copy of the hit to each of the units. The hit must already name its attacker (`Inflictor`).
    void SendDamage(DamageObject damage, IReadOnlyList<IUnit> units);

    /// Hits one unit after the other and waits after each.
    Task SendDamageSequentiallyAsync(DamageObject damage, IReadOnlyList<IUnit> units, Func<Task> awaitable);

    /// Sends the hit itself to all units that it reaches, and returns them. An empty list means a miss.
    List<IUnit> TrySendDamage(DamageObject damage);
    List<IUnit> TrySendDamage(DamageObject damage, Vector3 position);

    /// Breaks objects where an attack lands.
    void BreakThings(DamageObject damage, Vector3 position);

    /// The units that an attack from this position would reach.
    List<IUnit> GetPotentialTargets(DamageObject damage, Vector3 position);

    /// Tries to interrupt every running skill. Returns true if one was interrupted or none is running.
    bool CanInterrupt(int priority);
    void StartReactions(UnitReactionData[] reactionsData);
    void InterruptAll();
    void Clear();
}
