namespace Korrin.Units.CoreUnit.Skills;

public sealed class VeziFatalitySkillModel : ActiveSkillModel
{
    /// Its first attack hits the victim.
    public required ComboModel Combo { get; init; }

    /// The damage to all other units around.
    public DamageObject SplashDamage { get; init; } = new();

    /// The damage that stuns the victim so that it stays in place.
    public DamageObject StunDamage { get; init; } = new();
    public AnimatorTriggerInfo PrepareAnimation { get; init; } = new();

    /// Seconds between the stun and the leap.
    public float PrepareDuration { get; init; }
    public AnimatorTriggerInfo MoveAnimation { get; init; } = new();
    public float MoveDuration { get; init; }

    /// Metres.
    public float SplashRadius { get; init; }
    public ShakeCameraSettings? ShakeCameraSettings { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VeziFatalitySkill>(unit, this);
}

/// Crouches, leaps and lands on the victim in a sitting position.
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
