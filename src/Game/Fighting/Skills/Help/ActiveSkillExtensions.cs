namespace Korrin.Units.CoreUnit.Skills;

public static class ActiveSkillExtensions
{
    public static Routine WaitUntilCompleteSkill(this IActiveSkill skill)
    {
        while (skill.Status == SkillStatus.Running)
            yield return Wait.Frame;
    }

    /// Tells the skill of a button that it was released while the unit could not use its buttons. A skill that is held would never end.
    public static void HearRelease(this IActiveSkillsManager skills, string family) =>
        skills.GetRunningSkill(family)?.TryContinue(ButtonState.Release);

    /// Makes a unit use a skill now, and adds the skill if the unit lacks it.
    public static void Launch(this IUnit unit, ActiveSkillModel skill)
    {
        if (unit.CombatManager is { ActiveSkills: { } skills, SkillTaskManager: { } tasks })
            tasks.StartSkill(skills.Add(skill), ButtonState.None, []);
    }

    public static bool TryDestroyBySkill(this InteractiveTarget interactiveTarget, SkillModel skillModel) =>
        interactiveTarget.EnvironmentTarget.IsAlive
        && interactiveTarget.EnvironmentTarget.Find<DestroyableObject>()?.TryDestroy(skillModel) == true;
}
