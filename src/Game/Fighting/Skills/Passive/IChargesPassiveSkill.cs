namespace Korrin.Units.CoreUnit.Skills;

/// A passive skill with charges.
public interface IChargesPassiveSkill : IHasChargesSkill
{
    /// Seconds of the present cooldown that have gone by.
    float GetCurrentCooldown();

    /// Continues with this number of charges, when these seconds of the cooldown have gone by.
    void GoOnCharging(float charges, float cooldown);
}
