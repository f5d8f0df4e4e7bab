/*
 * Starts a knockdown for hits with the KnockDown attribute.
 */
using static Korrin.Units.CoreUnit.DamageAttributesUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class KnockDownReactionStartHandlerBuilder : DamageHandlerBuilder<KnockDownReactionStartHandler>;

public sealed class KnockDownReactionStartHandler : AbstractDamageHandler
{
    /// Attributes of victims that do not stand any more.
    internal static readonly UnitAttribute[] DownAttributes = [Laying, StandingUp, FlyingUp, FlyingDown];

    /// <summary>
    /// A victim that is already down or in the air gets no second knockdown, and the hit goes on to
    /// the next handlers.
    /// </summary>
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        receivedDamage.HasAttribute(KnockDown) && !unit.HasAnyAttribute(DownAttributes);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        unit.CombatManager.StartReactions([new KnockdownReactionData()]);
        // Without ApplyKnockDownDamage the chain ends here, so whatever comes later in the list is
        // skipped.
        return receivedDamage.HasAttribute(ApplyKnockDownDamage);
    }
}
