namespace Korrin.Units.CoreUnit.Combat;

public sealed class LaunchNextWhenInterruptHandlerBuilder : DamageHandlerBuilder<LaunchNextWhenInterruptHandler>;

/// Ends hits that do not interrupt the victim: the steps that follow are for the others.
public sealed class LaunchNextWhenInterruptHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) => args.InterruptAttack;
}
