namespace Korrin.Units.CoreUnit.Skills;

/// The designers' settings of a passive skill.
public abstract class PassiveSkillModel : SkillModel
{
    /// Seconds from each activation; below 0: unlimited.
    public float Duration { get; init; } = -1;

    public abstract IPassiveSkill CreateSkill(IUnit unit, Container container);
}

/// The model of a passive skill with charges.
public abstract class ChargesPassiveSkillModel : PassiveSkillModel
{
    public int MaxCharges { get; init; } = 1;

    /// Seconds from the last charge taken until all are restored.
    public float ChargeCooldown { get; init; }
}
