namespace Korrin.Units.CoreUnit.Skills;

/// All skills of one unit.
public interface IActiveSkillsManager : ISkillManager
{
    /// Raised when a skill becomes usable.
    event Action<IActiveSkill>? OnAddSkill;

    /// Raised when a skill is no longer usable.
    event Action<IActiveSkill>? OnRemoveSkill;

    /// All skills in the order in which they were added, but `Add` moves a skill before the disabled ones, and `Remove` moves it behind the
    /// enabled ones except the last of the list.
    IReadOnlyList<IActiveSkill> AllSkills { get; }

    /// The skills that run at this moment.
    IReadOnlyList<IActiveSkill> RunningSkills { get; }
    IActiveSkill? RunningSkill { get; }
    bool HasRunningSkill { get; }
    bool HasRunningAllowRunSkill { get; }

    /// The unit's skill of this model; an EmptySkill when there is none.
    IActiveSkill Get(ActiveSkillModel skillModel);
    IActiveSkill? Get(string skillKey);
    IActiveSkill? GetRunningSkill(string family);
    bool HasRunningSkillInFamily(string family);

    /// Adds a skill to the unit, or enables it if the unit has it already.
    IActiveSkill Add(ActiveSkillModel skillModel);

    /// Disables a skill until it is added again. With `removeCompletely` the skill itself is removed, and `Add` creates a new one.
    void Remove(ActiveSkillModel skillModel, bool removeCompletely);

    /// Starts a skill without checking whether it is available.
    IActiveSkill Use(ActiveSkillModel skillModel);
    void InterruptAll();

    /// Called when the target that the unit fights is gone: ends the running skills.
    void OnTargetChanged();
    bool Has(ActiveSkillModel configSkillModel);
}
