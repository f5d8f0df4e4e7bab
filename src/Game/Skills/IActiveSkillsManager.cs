namespace Korrin.Units.CoreUnit.Skills;

/// All skills that one unit uses.
public interface IActiveSkillsManager
{
    IReadOnlyList<IActiveSkill> AllSkills { get; }
    IActiveSkill? RunningSkill { get; }
    bool HasRunningSkill { get; }
    bool HasRunningAllowRunSkill { get; }
    IActiveSkill? Get(ActiveSkillModel skillModel);
    IActiveSkill Add(ActiveSkillModel skillModel);
    IActiveSkill? Use(ActiveSkillModel skillModel);
    void InterruptAll();
}
