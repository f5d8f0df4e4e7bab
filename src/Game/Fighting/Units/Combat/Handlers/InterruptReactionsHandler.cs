using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class InterruptReactionsHandlerBuilder : DamageHandlerBuilder<InterruptReactionsHandler>;

/// Ends the handling of hits that would interrupt a rider, so that riders stay mounted.
public sealed class InterruptReactionsHandler : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        args.InterruptAttack && !unit.HasAnyAttribute(DeadAttributes);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) => !unit.HasAttribute(Mounted);
}
