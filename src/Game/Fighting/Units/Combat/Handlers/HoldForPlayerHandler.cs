namespace Korrin.Units.CoreUnit.Combat;

public sealed class HoldForPlayerHandlerBuilder : DamageHandlerBuilder<HoldForPlayerHandler>
{
    /// Seconds after the player's last blow for which friends strike as hard as they can.
    public float Seconds { get; init; }

    /// The share of an enemy's health that they leave to the player after that. Below what calls the next wave they hold this one.
    public float Share { get; init; }
}

/// Friends hold a fight, but they don't win it while the player looks on.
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
