using static Korrin.Units.CoreUnit.DamageAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class ShoveHandlerBuilder : DamageHandlerBuilder<ShoveHandler>
{
    /// The state of units that stand through every blow.
    public required IUnitCondition Condition { get; init; }

    /// Metres that such a unit gives way where others are thrown back.
    public float Distance { get; init; }
}

/// Shoves whoever can't be thrown back, as far as its weight lets it.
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
