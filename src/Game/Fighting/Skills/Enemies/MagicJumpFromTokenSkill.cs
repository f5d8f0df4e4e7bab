using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Skills;

/// Metres and seconds; the factors are shares of the time in the air.
public sealed class MagicJumpSkillModel : ActiveSkillModel
{
    public float MaxHeight { get; init; } = 8;
    public required AnimatorTriggerInfo JumpBeginAnimation { get; init; }

    /// The animation in the air, whose length times the multiplier is the time in the air.
    public required AnimatorTriggerInfo FlyAnimation { get; init; }
    public float FlyAnimationDurationMultiplier { get; init; } = 1;

    /// The share of that time in which the unit rises.
    public float JumpAnimationFactor { get; init; } = 0.3f;

    /// The share in which the unit hovers and follows the target's position.
    public float InAirAnimationFactor { get; init; } = 0.2f;

    /// The share in which the unit comes down.
    public float LandAnimationFactor { get; init; } = 0.5f;

    /// The time until the marker of the landing point appears.
    public float ShowAimDelay { get; init; } = 0.3f;
    public required AnimatorTriggerInfo LandAnimation { get; init; }

    /// The target is followed as long as it passes this condition.
    public IUnitCondition? JumpTargetConditions { get; init; }
    public DamageObject LandAttack { get; init; } = new();
    public EffectId? Mark { get; init; } = DangerMark.Usual;
    public float AimScale { get; init; } = 3;
    public EffectId? LandEffectId { get; init; }

    public override float AttackImpact => LandAttack.Data.Damage;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<MagicJumpFromTokenSkill>(unit, this);
}

/// Jumps up out of reach and comes down on the target. A marker shows the landing point.
public sealed class MagicJumpFromTokenSkill(
    IUnit unit,
    MagicJumpSkillModel model,
    IConfigProviderService configs,
    IPlayerProvider playerProvider,
    EffectsPoolsManger effects
) : TargetFromTokenSkill<MagicJumpSkillModel>(unit, model, configs, playerProvider)
{
    private const float ThreatOfCrouch = 0.5f;
    private static readonly UnitAttribute[] FlyingUpAttributes = [InAir, FlyingUp];

    protected override Routine SkillSequence()
    {
        RegisterAnimatorEvents();
        var first = Target?.Body.Position ?? UnitBody.Position;
        Unit.Animator.AdditionalEffectsSystem?.SetEnabled(IAdditionalEffectsSystem.Jetpack, true);
        UnitBody.Gravity = false;
        Unit.State.Attributes.TryApply([PreparingToJump, Invulnerable]);
        TurnTo(Target);
        yield return Wait.For(Unit.StartThreatAnimation(Data.JumpBeginAnimation, null, ThreatOfCrouch));
        Unit.State.Attributes.TryRemove(PreparingToJump);

        Unit.UseSkillLayer();
        Unit.State.Attributes.TryApply(FlyingUpAttributes);
        var seconds = Unit.Animator.Driver.GetDuration(Data.FlyAnimation) * Data.FlyAnimationDurationMultiplier;
        Unit.MagicJumpController?.Jump(
            () => Target is { } target && !Chase.IsTooFar(first, target.Body.Position) ? target : null,
            Data,
            seconds,
            effects
        );
        Unit.Animator.SetTrigger(Data.FlyAnimation);
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                seconds,
                share =>
                {
                    Unit.SetAttackThreatProgress((share + 1) * ThreatOfCrouch);
                    TurnTo(Target);
                }
            )
        );
        Unit.RestoreLayer();
        Unit.State.Attributes.TryRemove(FlyingUpAttributes);

        Unit.State.ResetThreat();
        effects.ShowAt(Data.LandEffectId, UnitBody.Position);
        Unit.Animator.Effects.ShowDustEffectLand();
        yield return Wait.For(StartTrigger(Data.LandAnimation));
    }

    protected override void AnimatorEventsListener(string eventName)
    {
        if (eventName == AnimatorEventsConfig.CHECK_FOR_HIT)
            Unit.CombatManager.TrySendDamage(ConstructMarkedDamage(Data.LandAttack));
    }

    protected override void FinalizeSkill()
    {
        Unit.MagicJumpController?.StopJump();
        if (Unit.IsExist)
        {
            Unit.Animator.AdditionalEffectsSystem?.SetEnabled(IAdditionalEffectsSystem.Jetpack, false);
            Unit.State.Attributes.TryRemove([.. FlyingUpAttributes, PreparingToJump, Invulnerable]);
            Unit.RestoreLayer();
            UnitBody.Gravity = true;
        }
        base.FinalizeSkill();
    }
}
