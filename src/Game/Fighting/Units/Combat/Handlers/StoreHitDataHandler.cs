namespace Korrin.Units.CoreUnit.Combat;

public sealed class StoreHitDataHandlerBuilder : DamageHandlerBuilder<StoreHitDataHandler>;

/// Stores the hit on the victim. Reactions and the death handler read the attacker from it.
public sealed class StoreHitDataHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        unit.Stats.LastHit = new(receivedDamage, receivedDamage.Effects.DeathAnimationIndex, Clock.Now);
        return true;
    }
}
