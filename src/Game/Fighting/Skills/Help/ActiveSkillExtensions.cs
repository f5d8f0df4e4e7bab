namespace Korrin.Units.CoreUnit.Skills;

public static class ActiveSkillExtensions
{
    public static Routine WaitUntilCompleteSkill(this IActiveSkill skill)
    {
        while (skill.Status == SkillStatus.Running) yield return Wait.Frame;
    }

    public static bool TryDestroyBySkill(this InteractiveTarget interactiveTarget, SkillModel skillModel) =>
        interactiveTarget.EnvironmentTarget.IsAlive && interactiveTarget.EnvironmentTarget.Find<DestroyableObject>()?.TryDestroy(skillModel) == true;
}
