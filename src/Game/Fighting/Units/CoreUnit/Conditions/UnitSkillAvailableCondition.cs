namespace Korrin.Units.CoreUnit;

/// Passes when a skill is available, or when it is not, as it is for a unit that lacks it.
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
