namespace Korrin.Units.CoreUnit.Skills;

/// The unit holds these attributes as long as it has the skill.
public sealed class AddAttributesModel : PassiveSkillModel
{
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new AddAttributesPassiveSkill(this, unit);
}

public sealed class AddAttributesPassiveSkill(AddAttributesModel model, IUnit unit) : AbstractPassiveSkill<AddAttributesModel>(model, unit)
{
    protected override void EnableOnUnit() => Unit.State.Attributes.Hold(this, Model.Attributes);

    protected override void DisableOnUnit() => Unit.State.Attributes.Release(this);
}

/// Removes these attributes from the unit when the skill is added, and again when it is removed.
public sealed class RemoveAttributesModel : PassiveSkillModel
{
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new RemoveAttributesPassiveSkill(this, unit);
}

public sealed class RemoveAttributesPassiveSkill(RemoveAttributesModel model, IUnit unit)
    : AbstractPassiveSkill<RemoveAttributesModel>(model, unit)
{
    protected override void EnableOnUnit() => Unit.State.Attributes.Strip(Model.Attributes);

    protected override void DisableOnUnit() => Unit.State.Attributes.Strip(Model.Attributes);
}
