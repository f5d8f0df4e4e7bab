/*
 * Replaces the running reactions of a lying victim with a ground hit reaction.
 */
using static Korrin.Units.CoreUnit.DamageAttributesUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitLyingUnitHandlerBuilder : DamageHandlerBuilder<HitLyingUnitHandler>;

/// Starts the ground hit reaction of a victim that lies on the ground.
public sealed class HitLyingUnitHandler : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        unit.HasAttribute(Laying) && receivedDamage.HasAttribute(CanAttackLayingTargets);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // In the reverse order this could end the new reaction as well.
        unit.CombatManager.ReactionManager?.InterruptAll();
        unit.CombatManager.StartReactions([new GroundHitReactionData()]);
        // This ends the chain, so handlers that must see such hits, like FireDamageEventHandler,
        // belong earlier in the list.
        return false;
    }
}
