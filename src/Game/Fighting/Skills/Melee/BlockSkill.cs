namespace Korrin.Units.CoreUnit.Skills;

public sealed class BlockSkillModel : ActiveSkillModel
{
    public AnimatorTriggerInfo BlockAnimation { get; init; } = new();

    /// The animation each time that a blow lands on it.
    public AnimatorTriggerInfo StruckAnimation { get; init; } = new();

    /// What shows that a blow does not get through.
    public EffectPreset? Effect { get; init; }

    /// Seconds.
    public float BlockDuration { get; init; } = 0.7f;

    /// What the unit holds while the block lasts.
    public IReadOnlyList<UnitAttribute> Attributes { get; init; } = [];

    public override SkillManner Manner => SkillManner.OnTheSpot;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<BlockSkill>(unit, this);
}

/// Raises the guard for a while. What that is worth, the unit's counter reactions say.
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
