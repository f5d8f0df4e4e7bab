namespace Korrin.Units.CoreUnit.Skills;

public sealed class HealthUpdatePassiveSkillModel : PassiveSkillModel
{
    /// The greatest health of a new hero without this skill, and with it.
    public int BaseHealth { get; init; } = 400;
    public int ChangedHealth { get; init; } = 600;

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new HealthUpdatePassiveSkill(this, unit);
}

/// Changes the unit's greatest health. Health already lost stays lost, and removing the skill kills nobody.
public sealed class HealthUpdatePassiveSkill(HealthUpdatePassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<HealthUpdatePassiveSkillModel>(model, unit)
{
    /// The factor for the model's numbers, which are meant for a new hero. Heroes of a higher level have more health, units that stand in
    /// for a hero less.
    private float Share => Unit.Stats.GetStat(StatsUtility.BASE_HEALTH) is > 0 and var own ? own / Model.BaseHealth : 1;

    protected override void EnableOnUnit() => SetLimit(Model.ChangedHealth);

    protected override void DisableOnUnit() => SetLimit(Model.BaseHealth);

    private void SetLimit(int ofHero)
    {
        var limit = (int)MathF.Round(ofHero * Share);
        var health = Unit.Health.CurrentHp;
        var lost = Unit.Health.MaxHp - Unit.Health.CurrentHp;
        Unit.Health.Init(limit);
        Unit.State.SetHealth(health <= 0 ? 0 : Math.Clamp(limit - lost, 1, limit));
    }
}
