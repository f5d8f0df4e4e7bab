/*
 * Puts the model's stat operations on the unit's own stats while the skill is enabled. Enabling
 * and disabling go through the same StatChanges object, so the operations taken away are the ones
 * that were applied.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class SetUnitStatsPassiveSkillModel : PassiveSkillModel
{
    public IReadOnlyList<StatOperationModel> Stats { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new SetUnitStatsPassiveSkill(this, unit);
}

/// Changes the stats of the unit.
public sealed class SetUnitStatsPassiveSkill(SetUnitStatsPassiveSkillModel model, IUnit unit)
    : AbstractPassiveSkill<SetUnitStatsPassiveSkillModel>(model, unit)
{
    private readonly StatChanges _changes = new(model.Stats);

    protected override void EnableOnUnit() => _changes.ApplyTo(Unit.Stats);

    protected override void DisableOnUnit() => _changes.TakeFrom(Unit.Stats);
}
