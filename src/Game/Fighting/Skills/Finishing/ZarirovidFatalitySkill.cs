namespace Korrin.Units.CoreUnit.Skills;

public sealed class ZarirovidFatalitySkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo FatalityAnimation { get; init; } = new();

    /// The hit for everybody within the radius, in metres.
    public DamageObject Damage { get; init; } = new();

    /// The blow that ends it.
    public DamageObject LastDamage { get; init; } = new();
    public float SplashRadius { get; init; }

    /// The share of its damage that all but the target get.
    public float OthersShare { get; init; } = 1;

    public DrawIn? DrawIn { get; init; }

    /// What the skill leaves behind on the hero.
    public ZarirovidFatalityAttackBuffSkillModel? AttackBuff { get; init; }

    /// The number of the skill that must be above 0 for that; none: always.
    public string? AttackBuffStat { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ZarirovidFatalitySkill>(unit, this);
}

/// Shows the city what a trapper is. He believes it too, for a while.
public sealed class ZarirovidFatalitySkill(IUnit unit, ZarirovidFatalitySkillModel model, IConfigProviderService configs)
    : StrikeSkill<ZarirovidFatalitySkillModel>(unit, model, configs)
{
    private readonly DrawnUnits _drawn = new(unit);

    private bool HasLearntBuff => Data.AttackBuffStat is not { } stat || StatsStorage.GetStat(stat) > 0;

    protected override Routine SkillSequence()
    {
        yield return Wait.For(StartTrigger(Data.FatalityAnimation));
        if (Data.AttackBuff is { } buff && HasLearntBuff)
            Unit.CombatManager.PassiveSkills?.Add(buff);
    }

    protected override void Strike() => HitAround(UnitBody.Position, Data.SplashRadius, Data.Damage, Data.OthersShare);

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (eventName == AnimatorEventsConfig.WEB_YANK)
            Draw(_drawn, Data.DrawIn);
        else if (eventName == AnimatorEventsConfig.CHECK_FOR_SPECIAL_HIT)
            HitAround(UnitBody.Position, Data.SplashRadius, Data.LastDamage, Data.OthersShare);
    }

    protected override void FinalizeSkill()
    {
        _drawn.LetGo();
        base.FinalizeSkill();
    }
}
