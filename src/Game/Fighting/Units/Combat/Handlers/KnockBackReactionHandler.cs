using static Korrin.Units.CoreUnit.DamageAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class KnockBackReactionHandlerBuilder : DamageHandlerBuilder<KnockBackReactionHandler>;

/// Starts a `KnockbackReaction` (with a small b) after each hit that has the attribute `KnockBack`.
public sealed class KnockBackReactionHandler : AbstractDamageHandler
{
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        receivedDamage.HasAttribute(KnockBack);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        unit.CombatManager.StartReactions([new KnockbackReactionData()]);
        return receivedDamage.HasAttribute(ApplyKnockDownDamage);
    }
}
