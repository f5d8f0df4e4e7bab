namespace Korrin.Units.CoreUnit.Combat;

public sealed class LaunchNextWhenInterruptHandlerBuilder : DamageHandlerBuilder<LaunchNextWhenInterruptHandler>;

/// What follows is only for victims that are interrupted.
public sealed class LaunchNextWhenInterruptHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) => args.InterruptAttack;
}
