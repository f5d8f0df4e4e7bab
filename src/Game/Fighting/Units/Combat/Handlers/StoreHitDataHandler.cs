namespace Korrin.Units.CoreUnit.Combat;

public sealed class StoreHitDataHandlerBuilder : DamageHandlerBuilder<StoreHitDataHandler>;

/// Lets the victim remember the hit: reactions and death ask who it was.
public sealed class StoreHitDataHandler : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        unit.Stats.LastHit = new(receivedDamage, receivedDamage.Effects.DeathAnimationIndex, Clock.Now);
        return true;
    }
}
