namespace Korrin.Units.CoreUnit.Combat;

/// All fighting of one unit: its skills, what it hits and what hits it.
public interface ICombatManager
{
    /// The unit has all its skills.
    event Action? OnBuildComplete;
    event Action<DamageObject>? OnDamageSend;

    /// The managers are none until the unit is built.
    IActiveSkillsManager? ActiveSkills { get; }
    IPassiveSkillsManager? PassiveSkills { get; }
    IUnitReactionManager? ReactionManager { get; }
    ICounterReactionsManager? CounterReactions { get; }
    ISkillTaskManager? SkillTaskManager { get; }
    IReadOnlyList<IUnit> EnemyAround { get; }
    IReadOnlyList<IUnit> Allies { get; }
    IReadOnlyList<IUnit> Neutrals { get; }
    IActiveEnemyProvider EnemyProvider { get; }

    /// Where its hits look for victims.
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

    /// Sends a copy of the hit to all of them.
    void SendDamage(DamageObject damage, IReadOnlyList<IUnit> units);

    /// Hits one after the other, with a wait behind each.
    Task SendDamageSequentiallyAsync(DamageObject damage, IReadOnlyList<IUnit> units, Func<Task> awaitable);

    /// Sends the hit itself to whom it reaches, and answers who that was. Nobody: a miss.
    List<IUnit> TrySendDamage(DamageObject damage);
    List<IUnit> TrySendDamage(DamageObject damage, Vector3 position);

    /// Breaks salt and other things where a blow lands.
    void BreakThings(DamageObject damage, Vector3 position);

    /// Whom a hit would reach from there.
    List<IUnit> GetPotentialTargets(DamageObject damage, Vector3 position);

    /// Asks every running skill to give way; true if one does or none runs.
    bool CanInterrupt(int priority);
    void StartReactions(UnitReactionData[] reactionsData);
    void InterruptAll();
    void Clear();
}
