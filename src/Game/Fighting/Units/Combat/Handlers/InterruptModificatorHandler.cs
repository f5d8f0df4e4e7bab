/*
 * Replaces the interrupt flag with a fixed value for victims that pass the condition.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class InterruptModificatorHandlerBuilder : DamageHandlerBuilder<InterruptModificatorHandler>
{
    public required IUnitCondition Condition { get; init; }
    public bool NewInterruptState { get; init; }
}

/// Overrides whether the hit interrupts the victim, for victims that pass a condition.
public sealed class InterruptModificatorHandler(InterruptModificatorHandlerBuilder settings) : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        settings.Condition.IsPassed(unit);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // This skips the priority check of InterruptHandler, so true interrupts whatever the
        // priority. It must run after that handler and before those that read the flag.
        args.InterruptAttack = settings.NewInterruptState;
        return true;
    }
}
