namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitReactionStartHandlerBuilder : DamageHandlerBuilder<HitReactionStartHandler>;

/// Nothing else has happened to the victim: it flinches.
public sealed class HitReactionStartHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        unit.CombatManager.StartReactions([new HitReactionData(receivedDamage)]);
        return true;
    }
}
