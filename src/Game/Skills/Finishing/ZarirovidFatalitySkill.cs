namespace Korrin.Units.CoreUnit.Skills;

public sealed class ZarirovidFatalitySkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo FatalityAnimation { get; init; } = new();
    /// What it leaves behind.
    public ZarirovidFatalityAttackBuffSkillModel? AttackBuff { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<ZarirovidFatalitySkill>(unit, this);
}

/// Shows the city what a trapper is. He believes it too, for a while.
public sealed class ZarirovidFatalitySkill(IUnit unit, ZarirovidFatalitySkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<ZarirovidFatalitySkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        yield return Wait.For(StartTrigger(Data.FatalityAnimation));
        if (Data.AttackBuff is { } buff) Unit.CombatManager.PassiveSkills?.Add(buff);
    }
}
