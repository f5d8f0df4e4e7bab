using System.Runtime.CompilerServices;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class AirTimeHandlerBuilder : DamageHandlerBuilder<AirTimeHandler>
{
    /// The longest time in seconds that hits can keep a unit in the air.
    public float MostSeconds { get; init; } = 4;

    /// The longest time in seconds between two hits that still keep a unit in the air.
    public float LongestPause { get; init; } = 2;
}

/// Brings down units that hits have kept in the air for too long. Single hits on a unit that flies by itself don't count.
public sealed class AirTimeHandler(AirTimeHandlerBuilder settings) : AbstractDamageHandler
{
    private readonly ConditionalWeakTable<IUnit, Blows> _blows = [];

    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        !unit.HasAnyAttribute(DeadAttributes);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        var blows = _blows.GetValue(unit, _ => new());
        if (!unit.HasAttribute(InAir) || Clock.Now - blows.Last > settings.LongestPause)
            blows.First = Clock.Now;
        blows.Last = Clock.Now;
        if (Clock.Now - blows.First < settings.MostSeconds)
            return true;
        if (!unit.HasAttribute(FlyingDown))
            unit.CombatManager.StartReactions([new GravityLandReactionData()]);
        return false;
    }

    /// The times of the first and the last hit that kept a unit in the air.
    private sealed class Blows
    {
        public double First { get; set; } = double.NegativeInfinity;
        public double Last { get; set; } = double.NegativeInfinity;
    }
}
