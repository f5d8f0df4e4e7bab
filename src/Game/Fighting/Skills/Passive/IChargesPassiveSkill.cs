namespace Korrin.Units.CoreUnit.Skills;

/// A passive skill with charges.
public interface IChargesPassiveSkill : IHasChargesSkill
{
    /// Seconds of the present cooldown that have gone by.
    float GetCurrentCooldown();
}
