namespace Korrin.Units.CoreUnit.Skills;

public sealed class VeziFatalitySkillModel : ActiveSkillModel
{
    /// Its first blow is the victim's.
    public required ComboModel Combo { get; init; }

    /// The hit for all others around.
    public DamageObject SplashDamage { get; init; } = new();

    /// The hit that keeps the victim where it is.
    public DamageObject StunDamage { get; init; } = new();
    public AnimatorTriggerInfo PrepareAnimation { get; init; } = new();

    /// Seconds from there to the leap.
    public float PrepareDuration { get; init; }
    public AnimatorTriggerInfo MoveAnimation { get; init; } = new();
    public float MoveDuration { get; init; }

    /// Metres.
    public float SplashRadius { get; init; }
    public ShakeCameraSettings? ShakeCameraSettings { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VeziFatalitySkill>(unit, this);
}

/// Crouches, leaps, and sits down on somebody.
public sealed class VeziFatalitySkill(IUnit unit, VeziFatalitySkillModel model, IConfigProviderService configs)
    : LeapingFinisherSkill<VeziFatalitySkillModel>(unit, model, configs)
{
    public override bool IsAvailable(string family, ButtonState buttonState) => base.IsAvailable(family, buttonState) && CanFindTarget();

    protected override Routine SkillSequence()
    {
        if (!HasTarget)
            yield break;
        Hold(Target!);
        Hit(Target, Data.StunDamage);
        yield return Wait.For(StartTrigger(Data.PrepareAnimation));
        yield return Wait.Seconds(Data.PrepareDuration);
        Unit.Animator.SetTrigger(Data.MoveAnimation);
        yield return Wait.For(LeapOnto(Data.MoveDuration, null, 0));
        yield return Wait.For(StartTrigger(Data.Combo.Attacks[0].AttackTrigger));
        yield return Wait.For(StepOff());
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        base.AnimatorEventsListener(eventName);
        if (eventName != AnimatorEventsConfig.SHAKE_CAM)
            return;
        Unit.Animator.Camera.CamShake(Data.ShakeCameraSettings);
        PlayHaptic(Data.SplashDamage);
    }

    protected override void Strike()
    {
        LetGo();
        HitAround(UnitBody.Position, Data.SplashRadius, Data.SplashDamage, except: Target);
        Hit(Target, Data.Combo.Attacks[0]);
    }
}
