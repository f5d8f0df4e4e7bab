namespace Korrin.Units.CoreUnit.Combat;

public sealed class LaunchNextWhenInterruptHandlerBuilder : DamageHandlerBuilder<LaunchNextWhenInterruptHandler>;

/// Skips the further handlers if the hit does not interrupt the victim.
public sealed class LaunchNextWhenInterruptHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) => args.InterruptAttack;
}
