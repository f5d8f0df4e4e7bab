/*
 * Joins the configured values of one step with the unit's live skill, so that a series can offer
 * both through one interface.
 */
namespace Korrin.Units;

public interface ISkillsSeriesStep
{
    Vector2 UseSkillDelay { get; }
    Vector2 UseSkillDistance { get; }
    IActiveSkill? Skill { get; }
    float AttackImpact { get; }
    bool DoNotWaitForSkillEnd { get; }
}

public sealed class SkillsSeriesStep(IUnit unit, SkillsSeriesStepConfig stepConfig) : ISkillsSeriesStep
{
    public Vector2 UseSkillDelay => stepConfig.Delay;
    public Vector2 UseSkillDistance => stepConfig.UseSkillDistance;
    /// <summary>
    /// Looked up on each read, because a step is created before its series gives the skill to the
    /// unit.
    /// </summary>
    public IActiveSkill? Skill => unit.CombatManager.ActiveSkills!.Get(stepConfig.Skill);
    public float AttackImpact { get; } = stepConfig.Skill.AttackImpact;
    public bool DoNotWaitForSkillEnd => stepConfig.DoNotWaitForSkillEnd;
}
