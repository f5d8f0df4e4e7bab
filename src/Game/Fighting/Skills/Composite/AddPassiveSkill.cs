/*
 * Defines an active skill whose whole effect is to add the configured passive skill to its unit's
 * combat manager, after which it ends at once.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Gives its unit a passive skill.
public sealed class AddPassiveSkillModel : ActiveSkillModel
{
    public required PassiveSkillModel PassiveSkill { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) =>
        new AddPassiveSkill(unit, this, container.Get<IConfigProviderService>());
}

public sealed class AddPassiveSkill(IUnit unit, AddPassiveSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<AddPassiveSkillModel>(unit, model, configs)
{
    protected override Routine SkillSequence()
    {
        // If the unit has no collection of passive skills, nothing is added and the sequence still
        // ends normally.
        Unit.CombatManager.PassiveSkills?.Add(Data.PassiveSkill);
        yield break;
    }
}
