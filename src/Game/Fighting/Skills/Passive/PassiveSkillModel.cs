namespace Korrin.Units.CoreUnit.Skills;

/// What designers say of a skill that works by itself.
public abstract class PassiveSkillModel : SkillModel
{
    /// Seconds from each activation on; below 0 without end.
    public float Duration { get; init; } = -1;

    public abstract IPassiveSkill CreateSkill(IUnit unit, Container container);
}

/// A passive skill that can be used up.
public abstract class ChargesPassiveSkillModel : PassiveSkillModel
{
    public int MaxCharges { get; init; } = 1;

    /// Seconds from the last one taken until all are back.
    public float ChargeCooldown { get; init; }
}
