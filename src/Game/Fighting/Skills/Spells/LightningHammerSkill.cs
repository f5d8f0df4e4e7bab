namespace Korrin.Units.CoreUnit.Skills;

public sealed class LightningHammerSkillModel : ActiveSkillModel
{
    /// The bone at which the beam starts. Without it the beam is not shown.
    public string HammerRootPath { get; init; } = "";

    /// How much the parts of the beam are stretched for each metre.
    public float EffectLengthScale { get; init; } = 1.5f;
    public EffectPreset? LightEffect { get; init; }

    /// Metres when there is no target.
    public float NoTargetEffectDistance { get; init; } = 30;
    public DamageObject Damage { get; init; } = new();
    public EffectPreset? ExtraImpactEffect { get; init; }
    public string PlayEffectTrigger { get; init; } = AnimatorEventsConfig.CHECK_FOR_HIT;
    public string StopEffectTrigger { get; init; } = AnimatorEventsConfig.DISABLE_HAMMER;
    public AnimatorTriggerInfo Animation { get; init; } = new();

    public override SkillManner Manner => SkillManner.Ranged;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<LightningHammerSkill>(unit, this);
}

/// Raises a hammer of light, and sends a beam from it to one target.
public sealed class LightningHammerSkill(IUnit unit, LightningHammerSkillModel model, IConfigProviderService configs)
    : StrikeSkill<LightningHammerSkillModel>(unit, model, configs)
{
    private readonly CoroutineContainer _lightRotation = new();
    private EffectPoolableElement? _light;

    protected override Routine SkillSequence() => StartTrigger(Data.Animation);

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == Data.PlayEffectTrigger)
        {
            ShowBeam();
            Strike();
        }
        if (eventName == Data.StopEffectTrigger)
            RemoveBeam();
    }

    protected override void Strike()
    {
        if (!HasTarget)
            return;
        var struck = Target!;
        Hit(struck, Data.Damage);
        if (struck.IsExist)
            struck.Animator.Effects.CreateAndPlayEffect(Data.ExtraImpactEffect);
    }

    protected override void FinalizeSkill()
    {
        RemoveBeam();
        if (Unit.IsExist)
            Unit.Animator.AnimatorEvent(AnimatorEventsConfig.DISABLE_HAMMER);
        base.FinalizeSkill();
    }

    private void ShowBeam()
    {
        RemoveBeam();
        if (Data.HammerRootPath == "" || Unit.Animator.Bones.GetBone(Data.HammerRootPath) is null)
            return;
        if ((_light = Unit.Animator.Effects.CreateAndPlayEffect(Data.LightEffect)) is null)
            return;
        var length = HasTarget ? Unit.DistanceBetweenCenters(Target!) : Data.NoTargetEffectDistance;
        _light.Transform.LocalScale = new(1, 1, length * Data.EffectLengthScale);
        _light.Transform.LookAt(UnitBody.ColliderCenter + UnitBody.Forward * Data.NoTargetEffectDistance);
        if (HasTarget)
            _lightRotation.Start(FollowTarget(_light.Transform, Target!));
    }

    private static Routine FollowTarget(Transform light, IUnit target)
    {
        while (light.IsAlive && target.IsExist)
        {
            light.LookAt(target.Animator.Bones.GetBone(HumanBone.Chest).Position);
            yield return Wait.Frame;
        }
    }

    private void RemoveBeam()
    {
        _lightRotation.Stop();
        if (_light is { IsAlive: true } light)
            light.ReturnElement();
        _light = null;
    }
}
