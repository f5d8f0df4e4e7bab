namespace Korrin.Units.CoreUnit.Combat;

public sealed class HoldForPlayerHandlerBuilder : DamageHandlerBuilder<HoldForPlayerHandler>
{
    /// Seconds after the player's last hit during which companions do full damage.
    public float Seconds { get; init; }

    /// The share of an enemy's health that companions leave to the player after that. Keep it large enough that companions alone cannot
    /// start the next wave.
    public float Share { get; init; }
}

/// Companions keep a fight going, but do not win it while the player only watches.
public sealed class HoldForPlayerHandler(HoldForPlayerHandlerBuilder settings, ICompanionsManager companions) : AbstractDamageHandler
{
    private double _lastBlow = double.MinValue;

    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        unit.Team == UnitTeam.Enemy
        && receivedDamage.TemporaryData.Inflictor is { } attacker
        && (attacker.IsPlayer() || companions.Companions.Contains(attacker));

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        if (receivedDamage.TemporaryData.Inflictor!.IsPlayer())
            _lastBlow = Clock.Now;
        else if (Clock.Now > _lastBlow + settings.Seconds)
        {
            var kept = unit.Health.MaxHp * settings.Share;
            receivedDamage.Data.Damage = Math.Clamp(unit.Health.CurrentHp - kept, 0, MathF.Max(receivedDamage.Data.Damage, 0));
        }
        return true;
    }
}
