namespace Korrin.Units;

public static class EvasionExtensions
{
    /// Evades, and ends together with the evasion. Returns false if the unit is helpless, or if the skill is missing or not ready.
    public static async Task<bool> TryEvade(this IUnit unit, ActiveSkillModel? model)
    {
        if (
            model is null
            || !unit.CanMove
            || unit.CombatManager.ActiveSkills!.Get(model) is not { } skill
            || !skill.IsAvailable(skill.Family, skill.UseTrigger)
        )
            return false;
        skill.Use(ButtonState.None, []);
        while (skill.Status == SkillStatus.Running)
            await Wait.Frame;
        return true;
    }
}
