namespace Korrin.Units.CoreUnit.Skills;

/// An attribute that a button switches on and off.
public sealed class SwitchAttributeSkillModel : ActiveSkillModel
{
    public required UnitAttribute UnitAttribute { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new SwitchAttributeSkill(unit, this, container.Get<IConfigProviderService>());
}

public sealed class SwitchAttributeSkill(IUnit unit, SwitchAttributeSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<SwitchAttributeSkillModel>(unit, model, configs)
{
    /// A climbing hero stays on the wall, because this skill needs no hand.
    protected override bool KeepsToWall => true;

    protected override Routine SkillSequence()
    {
        if (Unit.HasAttribute(Data.UnitAttribute))
            Unit.State.Attributes.TryRemove(Data.UnitAttribute);
        else
            Unit.State.Attributes.TryApply(Data.UnitAttribute);
        yield break;
    }
}
