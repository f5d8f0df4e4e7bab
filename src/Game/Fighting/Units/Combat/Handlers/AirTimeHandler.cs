using System.Runtime.CompilerServices;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class AirTimeHandlerBuilder : DamageHandlerBuilder<AirTimeHandler>
{
    /// The longest time in seconds that hits can keep a unit in the air.
    public float MostSeconds { get; init; } = 4;
}

/// Brings down units that hits have kept in the air for too long.
public sealed class AirTimeHandler(AirTimeHandlerBuilder settings) : AbstractDamageHandler
{
    private readonly ConditionalWeakTable<IUnit, StrongBox<double>> _firstBlows = [];

    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        !unit.HasAnyAttribute(DeadAttributes);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        var firstBlow = _firstBlows.GetValue(unit, _ => new());
        if (!unit.HasAttribute(InAir) || firstBlow.Value == 0)
            firstBlow.Value = Clock.Now;
        if (Clock.Now - firstBlow.Value < settings.MostSeconds)
            return true;
        if (!unit.HasAttribute(FlyingDown))
            unit.CombatManager.StartReactions([new GravityLandReactionData()]);
        return false;
    }
}
