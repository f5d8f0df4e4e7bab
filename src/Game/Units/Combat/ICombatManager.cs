namespace Korrin.Units.CoreUnit.Combat;

/// All fighting of one unit: its skills, what it hits and what hits it.
public interface ICombatManager
{
    /// The unit has all its skills.
    event Action? OnBuildComplete;
    /// The managers are none until the unit is built.
    IActiveSkillsManager? ActiveSkills { get; }
    IPassiveSkillsManager? PassiveSkills { get; }
    IUnitReactionManager? ReactionManager { get; }
    ISkillTaskManager? SkillTaskManager { get; }
    IReadOnlyList<IUnit> EnemyAround { get; }
    IReadOnlyList<IUnit> Neutrals { get; }
    Layers HitLayers { get; set; }
    void Initialize();
    void TakeHit(DamageObject receivedDamage);
    /// A copy of the hit, for these.
    void SendDamage(DamageObject damage, IReadOnlyList<IUnit> units);
    /// Who is where the hit strikes.
    List<IUnit> GetPotentialTargets(DamageObject damage, Vector3 position);
    void StartReactions(UnitReactionData[] reactionsData);
    void InterruptAll();
    void Clear();
}
