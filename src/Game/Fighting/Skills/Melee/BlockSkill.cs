namespace Korrin.Units.CoreUnit.Skills;

public sealed class BlockSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo BlockAnimation { get; init; } = new();

    /// Played each time an attack hits the block.
    public AnimatorTriggerInfo StruckAnimation { get; init; } = new();

    /// Shown when an attack is blocked.
    public EffectPreset? Effect { get; init; }

    /// Seconds.
    public float BlockDuration { get; init; } = 0.7f;

    /// The attributes that the unit has during the block.
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];

    public override SkillManner Manner => SkillManner.OnTheSpot;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BlockSkill>(unit, this);
}

/// Blocks for a while. The effect of the block is defined by the unit's counter reactions.
public sealed class BlockSkill(IUnit unit, BlockSkillModel model, IConfigProviderService configs)
    : AbstractActiveSkill<BlockSkillModel>(unit, model, configs)
{
    private static readonly NameId DefendTriggerHash = "DefendTrigger";

    protected override Routine SkillSequence()
    {
        Unit.State.Attributes.TryApply(Data.Attributes);
        Unit.Animator.Driver.SetTrigger(DefendTriggerHash);
        Unit.Animator.SetTrigger(Data.BlockAnimation);
        Unit.Animator.Effects.CreateAndPlayEffect(Data.Effect);
        Unit.Events.Subscribe<TakeDamageSignal>(Hold);
        yield return Wait.Seconds(Data.BlockDuration);
    }

    private void Hold(TakeDamageSignal hit)
    {
        if (Data.StruckAnimation.ParameterName != "")
            Unit.Animator.SetTrigger(Data.StruckAnimation);
    }

    protected override void FinalizeSkill()
    {
        Unit.Events.Unsubscribe<TakeDamageSignal>(Hold);
        Unit.State.Attributes.TryRemove(Data.Attributes);
        Unit.Animator.Driver.ResetTrigger(DefendTriggerHash);
        base.FinalizeSkill();
    }
}
