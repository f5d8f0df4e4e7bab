/*
 * Raises one attack power stat of a unit by a flat amount while its share of health is at or under
 * a threshold. Activation and health changes both lead to SetBonus, which compares the wanted
 * state with _isBonusAdded and touches the stats only when they differ.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class ExtraAttackPowerForHealthModel : PassiveSkillModel
{
    /// The share of its health below which the bonus applies.
    public float HealthForEnable { get; init; } = 0.5f;
    public float AttackPowerBonus
    {
        get;
        init => field = MathF.Max(0, value);
    }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new ExtraAttackPowerForHealthSkill(this, unit);
}

/// A unit with little health gains more skill energy from its hits.
public sealed class ExtraAttackPowerForHealthSkill(ExtraAttackPowerForHealthModel model, IUnit unit)
    : AbstractPassiveSkill<ExtraAttackPowerForHealthModel>(model, unit)
{
    private readonly StatChanges _bonus = new([
        new(StatsUtility.ATTACK_POWER_HEALTH_BONUS_SCALER, model.AttackPowerBonus, StatOperation.Plus),
    ]);
    private bool _isBonusAdded;

    public override void HandleEvent(UnitEvent eventType)
    {
        if (eventType == UnitEvent.HealthChanged && IsActive)
            EnableOnUnit();
    }

    /// <summary>
    /// The threshold itself counts: with 0.5, a share of exactly 0.5 has the bonus.
    /// </summary>
    protected override void EnableOnUnit() => SetBonus(Unit.Health.Normalize <= Model.HealthForEnable);

    protected override void DisableOnUnit() => SetBonus(false);

    private void SetBonus(bool hasBonus)
    {
        // Without this check, each health change under the threshold would add the bonus again,
        // while disabling takes it away once.
        if (hasBonus == _isBonusAdded)
            return;
        _isBonusAdded = hasBonus;
        if (hasBonus)
            _bonus.ApplyTo(Unit.Stats);
        else
            _bonus.TakeFrom(Unit.Stats);
    }
}
