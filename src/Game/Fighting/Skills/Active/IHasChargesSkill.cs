namespace Korrin.Units.CoreUnit.Skills;

/// What a skill's button shows.
public interface IHasChargesSkill
{
    string Family { get; }
    bool IsEnabled { get; set; }
    bool TreatChargesAsCooldown { get; }

    /// Seconds until a charge is restored. Passive skills restore all charges together.
    float ChargeCooldown { get; }
    int MaxCharges { get; }
    bool IsEnoughSkillEnergy { get; }
    bool HaveToSpendSkillEnergy { get; }

    /// The full charges plus the fraction of the one that is charging.
    float GetCurrentCharges();
}
