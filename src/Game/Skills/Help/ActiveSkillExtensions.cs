/*
 * Lets a routine wait, frame by frame, for as long as a skill is Running.
 */
namespace Korrin.Units.CoreUnit.Skills;

public static class ActiveSkillExtensions
{
    public static Routine WaitUntilCompleteSkill(this IActiveSkill skill)
    {
        while (skill.Status == SkillStatus.Running) yield return Wait.Frame;
    }
}
