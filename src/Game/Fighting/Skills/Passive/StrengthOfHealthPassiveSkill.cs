namespace Korrin.Units.CoreUnit.Skills;

public sealed class StrengthOfHealthPassiveSkillModel : PassiveSkillModel
{
    /// The share of additional damage at full health.
    public float FullHealthBonus { get; init; } = 0.25f;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new StrengthOfHealthPassiveSkill(this, unit);
}

/// The more health the unit has, the more damage it does.
public sealed class StrengthOfHealthPassiveSkill(StrengthOfHealthPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<StrengthOfHealthPassiveSkillModel>(model, unit)
{
    private StatChanges? _bonus;

    public override void HandleEvent(UnitEvent eventType)
    {
        if (eventType == UnitEvent.HealthChanged && IsActive)
            EnableOnUnit();
    }

    protected override void EnableOnUnit()
    {
        DisableOnUnit();
        _bonus = new([new(StatsUtility.BASE_DAMAGE_MULTIPLIER, Model.FullHealthBonus * Unit.Health.Normalize, StatOperation.Plus)]);
        _bonus.ApplyTo(Unit.Stats);
    }

    protected override void DisableOnUnit() => _bonus?.TakeFrom(Unit.Stats);
}
