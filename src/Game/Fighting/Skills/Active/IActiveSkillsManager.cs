namespace Korrin.Units.CoreUnit.Skills;

/// All skills that one unit uses.
public interface IActiveSkillsManager : ISkillManager
{
    /// Can be used from now on.
    event Action<IActiveSkill>? OnAddSkill;

    /// Can no longer be used.
    event Action<IActiveSkill>? OnRemoveSkill;

    /// Enabled ones first, in the order in which they came.
    IReadOnlyList<IActiveSkill> AllSkills { get; }

    /// Those of this moment.
    IReadOnlyList<IActiveSkill> RunningSkills { get; }
    IActiveSkill? RunningSkill { get; }
    bool HasRunningSkill { get; }
    bool HasRunningAllowRunSkill { get; }

    /// An empty skill when the unit has none like it.
    IActiveSkill Get(ActiveSkillModel skillModel);
    IActiveSkill? Get(string skillKey);
    IActiveSkill? GetRunningSkill(string family);
    bool HasRunningSkillInFamily(string family);

    /// The one it has already, if it has; enabled.
    IActiveSkill Add(ActiveSkillModel skillModel);

    /// Disabled, or gone for good.
    void Remove(ActiveSkillModel skillModel, bool removeCompletely);

    /// Without asking whether it may start.
    IActiveSkill Use(ActiveSkillModel skillModel);
    void InterruptAll();

    /// Whom the unit fights is gone: what runs ends.
    void OnTargetChanged();
    bool Has(ActiveSkillModel configSkillModel);
}
