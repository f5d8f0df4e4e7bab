namespace Korrin.Units.CoreUnit.Skills;

public class DefendSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo LoopAnimation { get; init; } = new();

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new DefendSkill<DefendSkillModel>(unit, this, container.Get<IConfigProviderService>());
}

/// Defends itself until something else comes up.
public class DefendSkill<T>(IUnit unit, T model, IConfigProviderService configs) : AbstractActiveSkill<T>(unit, model, configs)
    where T : DefendSkillModel
{
    protected override Routine SkillSequence()
    {
        yield return Wait.For(StartTrigger(Data.LoopAnimation));
        while (Unit.IsExist)
            yield return Wait.Frame;
    }
}
