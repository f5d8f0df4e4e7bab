using static Korrin.Units.CoreUnit.DamageAttributesUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class WaitForEndStunnedReactionHandlerBuilder : DamageHandlerBuilder<WaitForEndStunnedReactionHandler>;

/// Keeps a stunned unit stunned: hits start no other reaction, unless the unit is dying or the hit ignores the stun.
public sealed class WaitForEndStunnedReactionHandler : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        unit.HasAttribute(Stunned) && !unit.HasAnyAttribute(DeadAttributes) && !receivedDamage.HasAttribute(IgnoreStunnedReaction);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) => false;
}
