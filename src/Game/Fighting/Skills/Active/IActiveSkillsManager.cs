namespace Korrin.Units.CoreUnit.Skills;

/// All skills that one unit uses.
public interface IActiveSkillsManager : ISkillManager
{
    /// A skill can be used from now on.
    event Action<IActiveSkill>? OnAddSkill;

    /// A skill can no longer be used.
    event Action<IActiveSkill>? OnRemoveSkill;

    /// Enabled ones first, in the order in which they came.
    IReadOnlyList<IActiveSkill> AllSkills { get; }

    /// The skills that run at this moment.
    IReadOnlyList<IActiveSkill> RunningSkills { get; }
    IActiveSkill? RunningSkill { get; }
    bool HasRunningSkill { get; }
    bool HasRunningAllowRunSkill { get; }

    /// The unit's skill of this model; an empty one when it has none.
    IActiveSkill Get(ActiveSkillModel skillModel);
    IActiveSkill? Get(string skillKey);
    IActiveSkill? GetRunningSkill(string family);
    bool HasRunningSkillInFamily(string family);

    /// Gives the unit a skill, or enables the one that it has already.
    IActiveSkill Add(ActiveSkillModel skillModel);

    /// Disables a skill, or takes it away for good.
    void Remove(ActiveSkillModel skillModel, bool removeCompletely);

    /// Starts a skill without asking whether it may.
    IActiveSkill Use(ActiveSkillModel skillModel);
    void InterruptAll();

    /// Whom the unit fights is gone: what runs ends.
    void OnTargetChanged();
    bool Has(ActiveSkillModel configSkillModel);
}
