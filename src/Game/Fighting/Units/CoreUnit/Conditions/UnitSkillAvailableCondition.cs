namespace Korrin.Units.CoreUnit;

/// Passes if a skill is available, or if it is not. A skill that the unit lacks is not available.
public sealed class UnitSkillAvailableCondition : IUnitCondition
{
    public enum SkillAvailabilityState
    {
        Available = 0,
        NotAvailable = 1,
    }

    public required ActiveSkillModel Skill { get; init; }
    public SkillAvailabilityState State { get; init; }

    public bool IsPassed(IUnit unit)
    {
        var isAvailable = unit.CombatManager.ActiveSkills?.Get(Skill)?.IsAvailable(Skill.SkillFamily, ButtonState.None) ?? false;
        return State switch
        {
            SkillAvailabilityState.Available => isAvailable,
            SkillAvailabilityState.NotAvailable => !isAvailable,
            _ => false,
        };
    }
}
