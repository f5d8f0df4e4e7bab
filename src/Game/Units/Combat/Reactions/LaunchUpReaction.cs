using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class LaunchUpReactionData : UnitReactionData
{
    public AnimatorTriggerInfo HitInfo { get; init; } = new();
    /// Its height over the share of the animation.
    public AnimatedCurveData HeightCurveData { get; init; } = new();
    /// Metres; below 0: as high as the curve's own scale.
    public float HeightOffset { get; init; } = -1;
    /// Seconds until it is let go; below 0: as long as the animation.
    public float Duration { get; init; } = -1;
    /// Goes along with it.
    public EffectId? EffectId { get; init; }
    /// Seconds that a limp body takes to rise.
    public float MoveUpDuration { get; init; }
}

/// Is thrown into the air and held there. What brings it down comes next in the sequence.
public sealed class LaunchUpReaction(IUnit unit, EffectsPoolsManger effectsPoolsManger) : UnitReaction<LaunchUpReactionData>(unit)
{
    private static readonly UnitAttribute[] LaunchingUpAttributes = [InAir, FlyingUp, LaunchingUp];

    private readonly CoroutineContainer _rise = new();
    private EffectPoolableElement? _effect;

    private float Height => Data.HeightOffset > 0 ? Data.HeightOffset : Data.HeightCurveData.ValueScaler;

    protected override void Start()
    {
        Unit.UseSkillLayer();
        Attributes.TryApply(LaunchingUpAttributes);
        Unit.Body.Gravity = false;
        Run(Launch());
    }

    protected override void OnComplete() => End();

    protected override void OnInterrupt()
    {
        Unit.Body.MoveBodyToAnimator();
        End();
    }

    protected override void StopRoutine()
    {
        base.StopRoutine();
        _rise.Stop();
    }

    private Routine Launch()
    {
        yield return Wait.EndOfFrame;
        if (!Unit.IsExist) yield break;
        _effect = effectsPoolsManger.Attach(Data.EffectId, Unit);
        Unit.Movement.StopMove();
        var duration = Unit.Animator.SetTrigger(Data.HitInfo);
        _rise.Start(CoroutineUtility.MoveYAxis(Unit.Body.Transform, duration, Height, Data.HeightCurveData.Curve));
        yield return Wait.Seconds(Data.Duration > 0 ? Data.Duration : duration);
        Complete();
    }

    private void End()
    {
        // Whether it is in the air, the ground below it says.
        Attributes.TryRemove(FlyingUp);
        Attributes.TryRemove(LaunchingUp);
        Unit.RestoreLayerUnless(RestoreUnitLayerOnGroundHit);
        Unit.MadeNonInvulnerable();
        Unit.Body.Gravity = true;
        _effect?.ReturnElement();
        _effect = null;
    }
}
