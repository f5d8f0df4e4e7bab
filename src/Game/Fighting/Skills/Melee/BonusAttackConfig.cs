namespace Korrin.Units.CoreUnit.Skills;

/// An additional hit around a unit whose stat `AIR_LAUNCH_BONUS_ATTACK` is high enough, with an effect under its feet.
public sealed record BonusAttackConfig
{
    private const float RequiredStrength = 100;

    /// Metres between the bodies.
    public float Radius { get; init; }
    public DamageObject Attack { get; init; } = new();
    public PoolableElementId? EffectUnderFeetId { get; init; }

    public bool IsEarnedBy(IUnit unit) => unit.Stats.GetStat(StatsUtility.AIR_LAUNCH_BONUS_ATTACK) >= RequiredStrength;

    public void Strike(IUnit unit, DamageObject damage, Func<IUnit, bool> isVictim)
    {
        damage.AddAttribute(DamageAttributesUtility.ComboFinished);
        damage.AddAttribute(DamageAttributesUtility.DisableFacing);
        unit.CombatManager.SendDamage(
            damage,
            [.. unit.CombatManager.EnemyAround.Where(enemy => unit.DistanceBetweenColliders(enemy) <= Radius && isVictim(enemy))]
        );
        if (EffectUnderFeetId is { } effect)
            unit.Animator.Effects.ShowEffect(effect, unit.Animator.FootPosition);
    }
}
