namespace Korrin.Units.CoreUnit.Skills;

public sealed class StrengthOfHealthPassiveSkillModel : PassiveSkillModel
{
    /// The share by which its hits are harder while nothing hurts.
    public float FullHealthBonus { get; init; } = 0.25f;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new StrengthOfHealthPassiveSkill(this, unit);
}

/// The healthier, the harder it hits.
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
