/*
 * Fires a TakeDamageSignal on the victim.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class FireDamageEventHandlerBuilder : DamageHandlerBuilder<FireDamageEventHandler>;

/// Raises the damage event on the victim.
public sealed class FireDamageEventHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // The signal carries the interrupt flag as it stands now, so handlers that change it must
        // come earlier.
        unit.Events.Fire(new TakeDamageSignal(receivedDamage, args.InterruptAttack));
        return true;
    }
}
