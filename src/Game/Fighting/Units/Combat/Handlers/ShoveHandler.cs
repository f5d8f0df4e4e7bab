using static Korrin.Units.CoreUnit.DamageAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class ShoveHandlerBuilder : DamageHandlerBuilder<ShoveHandler>
{
    /// The condition for units that cannot be knocked back.
    public required IUnitCondition Condition { get; init; }

    /// Metres that such a unit is moved by a hit that knocks others back.
    public float Distance { get; init; }
}

/// Moves units that cannot be knocked back a little, depending on their weight.
public sealed class ShoveHandler(ShoveHandlerBuilder settings) : AbstractDamageHandler
{
    private const float Seconds = 0.1f;

    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        !args.InterruptAttack
        && (receivedDamage.HasAttribute(KnockBack) || receivedDamage.HasAttribute(KnockDown))
        && receivedDamage.TemporaryData.Inflictor is { IsExist: true }
        && settings.Condition.IsPassed(unit);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        var away = (unit.Body.Position - receivedDamage.TemporaryData.Inflictor!.Body.Position).Flat.Normalized;
        var distance = settings.Distance * (1 - unit.Stats.GetStat(StatsUtility.KNOCKBACK_RESISTANCE_FACTOR));
        Routines.Start(Slide(unit, away * (distance / Seconds)));
        return true;
    }

    private static Routine Slide(IUnit unit, Vector3 velocity)
    {
        for (var time = 0f; time < Seconds && unit.IsExist; time += Clock.Delta)
        {
            unit.Body.Move(velocity * MathF.Min(Clock.Delta, Seconds - time));
            yield return Wait.Frame;
        }
    }
}
