namespace Korrin.Units.CoreUnit.Skills;

/// An attack that the thread's button leads to.
public abstract class WebSkillModel : ActiveSkillModel
{
    public override SkillManner Manner => SkillManner.Thread;
}
