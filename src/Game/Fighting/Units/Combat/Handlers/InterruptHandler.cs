/*
 * Sets the interrupt flag that the counter, rider and other handlers further down the list read.
 */
using static Korrin.Units.CoreUnit.DamageAttributesUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class InterruptHandlerBuilder : DamageHandlerBuilder<InterruptHandler>;

/// Decides whether the hit interrupts the victim's present action.
public sealed class InterruptHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // Overwrites any earlier value, so InterruptModificatorHandler works only after this. Even
        // a forced reaction still needs CanInterrupt to accept its priority.
        args.InterruptAttack =
            WantsToInterrupt(unit, receivedDamage) && unit.CombatManager.CanInterrupt(receivedDamage.TemporaryData.Priority);
        return true;
    }

    /// <summary>
    /// The force attribute is checked first and so beats the attributes that suppress reactions.
    /// </summary>
    private static bool WantsToInterrupt(IUnit unit, DamageObject damage)
    {
        if (damage.HasAttribute(ForceTriggerHitReaction))
            return true;
        if (unit.HasAttribute(DontReactToHit) || damage.HasAttribute(DontTriggerHitReaction))
            return false;
        return !unit.HasAttribute(DontReactToSpecificHit) || !damage.HasAttribute(DontTriggerHitReactionOnSpecificUnit);
    }
}
