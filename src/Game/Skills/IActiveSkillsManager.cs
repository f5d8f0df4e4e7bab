namespace Korrin.Units.CoreUnit.Skills;

/// All skills that one unit uses.
public interface IActiveSkillsManager : ISkillManager
{
    IReadOnlyList<IActiveSkill> AllSkills { get; }
    /// Those of this moment.
    IReadOnlyList<IActiveSkill> RunningSkills { get; }
    IActiveSkill? RunningSkill { get; }
    bool HasRunningSkill { get; }
    bool HasRunningAllowRunSkill { get; }
    IActiveSkill? Get(ActiveSkillModel skillModel);
    IActiveSkill Add(ActiveSkillModel skillModel);
    IActiveSkill? Use(ActiveSkillModel skillModel);
    void Remove(ActiveSkillModel skillModel, bool removeCompletely);
    void InterruptAll();
    /// Whom the unit fights is gone: what runs ends.
    void OnTargetChanged();
}
