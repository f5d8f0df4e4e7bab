namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitReactionStartHandlerBuilder : DamageHandlerBuilder<HitReactionStartHandler>;

/// Starts the normal hit reaction of the victim, if no earlier handler has ended the hit.
public sealed class HitReactionStartHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        unit.CombatManager.StartReactions([new HitReactionData(receivedDamage)]);
        return true;
    }
}
