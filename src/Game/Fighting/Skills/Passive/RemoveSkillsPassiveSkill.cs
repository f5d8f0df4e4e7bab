/*
 * Takes the listed skills from a unit on activation, sending active and passive ones to their own
 * managers. Other kinds of model, and managers that are null, are passed over.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class RemoveSkillsModel : PassiveSkillModel
{
    public IReadOnlyList<SkillModel> RemovedSkills { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new RemoveSkillsPassiveSkill(this, unit);
}

/// Disables skills of the unit. They stay disabled when this skill ends.
public sealed class RemoveSkillsPassiveSkill(RemoveSkillsModel model, IUnit unit) : AbstractPassiveSkill<RemoveSkillsModel>(model, unit)
{
    protected override void EnableOnUnit()
    {
        // A passive skill removed here stays in its manager's array, only disabled, so this may
        // run while that manager loops over its skills.
        foreach (var skill in Model.RemovedSkills)
            if (skill is ActiveSkillModel active)
                Unit.CombatManager.ActiveSkills?.Remove(active, false);
            else if (skill is PassiveSkillModel passive)
                Unit.CombatManager.PassiveSkills?.Remove(passive);
    }

    protected override void DisableOnUnit() { }
}
