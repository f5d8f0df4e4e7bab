namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitReactionStartHandlerBuilder : DamageHandlerBuilder<HitReactionStartHandler>;

/// Lets the victim flinch if nothing else has happened to it.
public sealed class HitReactionStartHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        unit.CombatManager.StartReactions([new HitReactionData(receivedDamage)]);
        return true;
    }
}
