/*
 * Makes a hit unit face the unit that inflicted the damage. The check requires an existing
 * inflictor, which is why the handler can use it without a test.
 */
using static Korrin.Units.CoreUnit.DamageAttributesUtility;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class SetDirectionHandlerBuilder : DamageHandlerBuilder<SetDirectionHandler>;

/// Turns the victim to the attacker, so that its reactions have the right direction.
public sealed class SetDirectionHandler : AbstractDamageHandler
{
    /// <summary>
    /// A unit keeps its facing during a running skill unless the hit interrupts it; without a
    /// skills manager no skill counts as running.
    /// </summary>
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        (args.InterruptAttack || unit.CombatManager.ActiveSkills is not { HasRunningSkill: true })
        && receivedDamage.TemporaryData.Inflictor is { IsExist: true }
        && !receivedDamage.HasAttribute(DisableFacing)
        && !unit.IsStatic
        && !unit.HasAttribute(DontReactToHit);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // These two attributes only skip the turn; the result is still true.
        if (!unit.HasAttribute(IgnoreFacing) && !unit.HasAttribute(Mounted))
            unit.Movement.LookAtTarget(receivedDamage.TemporaryData.Inflictor!.Body.Transform, ignoreState: true);
        return true;
    }
}
