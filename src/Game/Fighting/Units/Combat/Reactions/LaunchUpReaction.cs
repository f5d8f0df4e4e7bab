using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class LaunchUpReactionData : UnitReactionData
{
    public AnimatorTriggerInfo HitInfo { get; init; } = new();

    /// The height over the share of the animation.
    public AnimatedCurveData HeightCurveData { get; init; } = new();

    /// The height in metres; below 0: the scale of the curve.
    public float HeightOffset { get; init; } = -1;

    /// Seconds until the unit is released; below 0: the length of the animation.
    public float Duration { get; init; } = -1;

    /// An effect that goes along with the unit.
    public EffectId? EffectId { get; init; }

    /// Seconds that a ragdoll takes to rise.
    public float MoveUpDuration { get; init; }
}

/// Throws the unit into the air and holds it there. The next reaction of the sequence must bring it down.
public sealed class LaunchUpReaction(IUnit unit, EffectsPoolsManger effectsPoolsManger) : UnitReaction<LaunchUpReactionData>(unit)
{
    private static readonly UnitAttribute[] LaunchingUpAttributes = [InAir, FlyingUp, LaunchingUp];

    private readonly CoroutineContainer _rise = new();
    private EffectPoolableElement? _effect;

    /// The ragdoll, if the unit has one and MoveUpDuration is set; otherwise null, and the unit is animated.
    private RagdollController? Doll => Data.MoveUpDuration > 0 && Unit.RagdollController is { IsRagdollBuilt: true } doll ? doll : null;
    private float Height => Data.HeightOffset > 0 ? Data.HeightOffset : Data.HeightCurveData.ValueScaler;

    protected override void Start()
    {
        Unit.UseSkillLayer();
        Attributes.TryApply(LaunchingUpAttributes);
        Unit.Body.Gravity = false;
        Run(Doll is { } doll ? Toss(doll) : Launch());
    }

    protected override void OnInterrupt() => Unit.Body.MoveBodyToAnimator();

    protected override void OnEnd()
    {
        if (Doll is { } doll)
        {
            doll.ReleaseHang(doll.HangJoint);
            doll.DisableRagdoll();
        }
        // Removes only the flying attributes. Whether the unit is in the air depends on the ground below it.
        Attributes.TryRemove(FlyingUp);
        Attributes.TryRemove(LaunchingUp);
        Unit.RestoreLayerUnless(RestoreUnitLayerOnGroundHit);
        Unit.Body.Gravity = true;
        _effect?.ReturnElement();
        _effect = null;
    }

    protected override void StopRoutine()
    {
        base.StopRoutine();
        _rise.Stop();
    }

    private Routine Launch()
    {
        yield return Wait.EndOfFrame;
        if (!Unit.IsExist)
            yield break;
        _effect = effectsPoolsManger.Attach(Data.EffectId, Unit);
        Unit.Movement.StopMove();
        var duration = Unit.Animator.SetTrigger(Data.HitInfo);
        _rise.Start(CoroutineUtility.MoveYAxis(Unit.Body.Transform, duration, Height, Data.HeightCurveData.Curve));
        yield return Wait.Seconds(Data.Duration > 0 ? Data.Duration : duration);
        Complete();
    }

    /// Lifts the ragdoll on a spring.
    private Routine Toss(RagdollController doll)
    {
        var start = Unit.Body.Position;
        var joint = doll.Hang(doll.GetRandomBody(), start);
        doll.EnableRagdoll();
        _effect = effectsPoolsManger.Attach(Data.EffectId, Unit);
        Unit.Movement.StopMove();
        var duration = Unit.Animator.Driver.GetDuration(Data.HitInfo);
        var rise = Data.MoveUpDuration > 0 ? Data.MoveUpDuration : duration;
        for (var elapsed = 0f; elapsed < rise && joint.IsAlive; )
        {
            yield return Wait.Frame;
            elapsed += Clock.Delta;
            joint.Transform.Position = Vector3.Blend(joint.Transform.Position, start + Vector3.Up * Height, elapsed / rise);
        }
        yield return Wait.Seconds(Data.Duration > 0 ? Data.Duration : duration);
        doll.ReleaseHang(joint);
        yield return Wait.Seconds(Data.MoveUpDuration);
        if (Unit.IsExist)
            Complete();
    }
}
