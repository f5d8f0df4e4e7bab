/*
 * Refuses hits that must not harm the victim. CanHandleDamage has the reverse sense here: it is
 * true for hits to be refused, and HandleDamage then reports a miss and ends the chain.
 */
using static Korrin.Units.CoreUnit.DamageAttributesUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class CanTakeDamageHandlerBuilder : DamageHandlerBuilder<CanTakeDamageHandler>;

/// Ends hits on allies and on units that cannot be damaged now.
public sealed class CanTakeDamageHandler(ICombatMessagesReceiver combatMessagesReceiver) : AbstractDamageHandler
{
    /// <summary>
    /// The &amp;&amp; binds first: a hit on an ally is refused even if it could pierce.
    /// </summary>
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        !IsMeantFor(unit, receivedDamage)
        || !unit.Settings.CanTakeDamage.IsPassed(unit)
            && unit.Settings.CanDamagePierce?.IsPassed(unit, receivedDamage.Attributes()) != true;

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        combatMessagesReceiver.BuildMessage(unit, CombatMessageType.Miss, 0, receivedDamage.TemporaryData.Inflictor);
        // Only an invulnerable enemy that isn't evading shows a caught blow, and not for hits from
        // its own team.
        if (
            unit.Team == UnitTeam.Enemy
            && unit.HasAttribute(Invulnerable)
            && !unit.HasAttribute(Evading)
            && IsMeantFor(unit, receivedDamage)
        )
            unit.ShowCaughtBlow();
        return false;
    }

    /// <summary>
    /// A hit without an inflictor counts as meant for anyone.
    /// </summary>
    private static bool IsMeantFor(IUnit unit, DamageObject damage) =>
        damage.TemporaryData.Inflictor is not { } attacker || attacker.Team != unit.Team || damage.HasAttribute(IgnoreTeam);
}
