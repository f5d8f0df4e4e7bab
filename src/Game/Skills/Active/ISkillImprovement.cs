namespace Korrin.Units.CoreUnit.Skills;

/// A skill without a button of its own: it is shown on that of its family.
public interface ISkillImprovement
{
    string Family { get; }
    float ChargeCooldown { get; }
    SkillStatus Status { get; }
    float GetCurrentCharges();
}
