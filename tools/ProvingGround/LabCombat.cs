/*
 * Runs skills for a unit without a fight around it, as both the combat manager and its own task
 * manager. StartSkill uses a skill directly, and StartReactions only notes the reactions in a
 * list. Hits and damage have no effect.
 */
namespace Korrin.ProvingGround;

/// Has skills and hurts nobody.
public sealed class LabCombat : UnitSceneComponent, ICombatManager, ISkillTaskManager
{
    public event Action? OnBuildComplete;

    /// <summary>
    /// Made on first read, which must come once Unit is available; later reads return the same
    /// manager.
    /// </summary>
    public IActiveSkillsManager ActiveSkills => field ??= new ActiveSkillsManager(Unit, Scenes.Services);
    public ISkillTaskManager SkillTaskManager => this;
    public IPassiveSkillsManager? PassiveSkills => null;
    public IUnitReactionManager? ReactionManager => null;
    public IReadOnlyList<IUnit> EnemyAround { get; set; } = [];
    public IReadOnlyList<IUnit> Neutrals => [];
    public Layers HitLayers { get; set; }
    public bool RefusesSkills { get; set; }
    public List<UnitReactionData> Reactions { get; } = [];

    public void Build() => OnBuildComplete?.Invoke();
    public void Initialize() { }
    public void TakeHit(DamageObject receivedDamage) { }
    public void SendDamage(DamageObject damage, IReadOnlyList<IUnit> units) { }
    public List<IUnit> GetPotentialTargets(DamageObject damage, Vector3 position) => [];
    public void StartReactions(UnitReactionData[] reactionsData) => Reactions.AddRange(reactionsData);
    /// <summary>
    /// Interrupts the skills but keeps the noted Reactions.
    /// </summary>
    public void Clear() => InterruptAll();
    public void InterruptAll() => ActiveSkills.InterruptAll();

    public void HandleEvent(string familyName, ButtonState state, float duration) { }
    public IActiveSkill? GetPreparedSkill(string familyName) => null;

    public SkillLaunchStatus StartSkill(IActiveSkill skill, ButtonState buttonState, object[] args)
    {
        // Refuses before the skill is used, so a caller can be shown a failed start without side
        // effects.
        if (RefusesSkills) return SkillLaunchStatus.Error;
        skill.Use(buttonState, args);
        return SkillLaunchStatus.Success;
    }
}
