namespace Korrin.Units.CoreUnit.Skills;

public sealed class VeziFatalityImprovedSkillModel : ActiveSkillModel
{
    /// Only its first blow is used. It hits all enemies around.
    public required ComboModel Combo { get; init; }

    /// Metres.
    public float SplashRadius { get; init; }

    /// The share of the damage for enemies other than the target.
    public float OthersShare { get; init; } = 1;

    public ShakeCameraSettings? ShakeCameraSettings { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VeziFatalityImprovedSkill>(unit, this);
}

/// One blow that hits everybody in a large radius.
public sealed class VeziFatalityImprovedSkill(IUnit unit, VeziFatalityImprovedSkillModel model, IConfigProviderService configs)
    : StrikeSkill<VeziFatalityImprovedSkillModel>(unit, model, configs)
{
    private DamageObject Blow => Data.Combo.Attacks[0];

    protected override Routine SkillSequence() => StartTrigger(Blow.AttackTrigger);

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (eventName != AnimatorEventsConfig.SHAKE_CAM)
            return;
        Unit.Animator.Camera.CamShake(Data.ShakeCameraSettings);
        PlayHaptic(Blow);
    }

    protected override void Strike() => HitAround(UnitBody.Position, Data.SplashRadius, Blow, Data.OthersShare);
}
