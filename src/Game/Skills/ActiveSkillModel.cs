namespace Korrin.Units.CoreUnit.Skills;

/// A skill that is used.
public abstract class ActiveSkillModel : SkillModel
{
    public abstract IActiveSkill CreateSkill(IUnit unit, Container container);
}
