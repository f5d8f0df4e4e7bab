namespace Korrin.Units.CoreUnit.Skills;

public sealed class ZarirovidFatalitySkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo FatalityAnimation { get; init; } = new();

    /// The damage to everybody within the radius, in metres.
    public DamageObject Damage { get; init; } = new();

    /// The damage of the last blow.
    public DamageObject LastDamage { get; init; } = new();
    public float SplashRadius { get; init; }

    /// The share of its damage that all but the target get.
    public float OthersShare { get; init; } = 1;

    /// A passive skill that the hero keeps after the move.
    public ZarirovidFatalityAttackBuffSkillModel? AttackBuff { get; init; }

    /// The stat that must be above 0 for AttackBuff; null: the hero always gets it.
    public string? AttackBuffStat { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ZarirovidFatalitySkill>(unit, this);
}

/// Hits everybody around, then gives the hero an attack bonus for a while.
public sealed class ZarirovidFatalitySkill(IUnit unit, ZarirovidFatalitySkillModel model, IConfigProviderService configs)
    : StrikeSkill<ZarirovidFatalitySkillModel>(unit, model, configs)
{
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
        if (eventName == AnimatorEventsConfig.CHECK_FOR_SPECIAL_HIT)
            HitAround(UnitBody.Position, Data.SplashRadius, Data.LastDamage, Data.OthersShare);
    }
}
