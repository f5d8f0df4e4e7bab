/*
 * A skill that lasts BlockDuration seconds and shows the guard meanwhile. SkillSequence sets the
 * defend trigger and the model's own animation, then waits; FinalizeSkill takes the defend trigger
 * back.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class BlockSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo BlockAnimation { get; init; } = new();
    /// Seconds.
    public float BlockDuration { get; init; } = 0.7f;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BlockSkill>(unit, this);
}

/// Raises the guard for a while. What that is worth, the unit's counter reactions say.
public sealed class BlockSkill(IUnit unit, BlockSkillModel model, IConfigProviderService configs) : AbstractActiveSkill<BlockSkillModel>(unit, model, configs)
{
    private static readonly NameId DefendTriggerHash = "DefendTrigger";

    protected override Routine SkillSequence()
    {
        Unit.Animator.Driver.SetTrigger(DefendTriggerHash);
        Unit.Animator.SetTrigger(Data.BlockAnimation);
        yield return Wait.Seconds(Data.BlockDuration);
    }

    protected override void FinalizeSkill()
    {
        // Cleared before the base class finishes, so that a trigger which nothing has used does
        // not stay set after the skill.
        Unit.Animator.Driver.ResetTrigger(DefendTriggerHash);
        base.FinalizeSkill();
    }
}
