using static Korrin.Units.CoreUnit.DamageAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitPauseHandlerBuilder : DamageHandlerBuilder<HitPauseHandler>
{
    /// The seconds of the pause, by the damage.
    public Curve Seconds { get; init; } = Curve.Constant(0.05f);

    /// How fast time runs in the pause.
    public float TimeScale { get; init; } = 0.05f;
}

/// Stops time for a moment where the player's fist meets somebody, so that the blow is seen.
public sealed class HitPauseHandler(HitPauseHandlerBuilder settings) : AbstractDamageHandler
{
    private readonly Curve _scale = Curve.Constant(settings.TimeScale);
    private int _lastFrame = -1;

    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        Clock.Frame != _lastFrame
        && receivedDamage.TemporaryData.Inflictor.IsPlayer()
        && !receivedDamage.HasAttribute(DontTriggerHitReaction)
        && !receivedDamage.HasAttribute(Ranged);

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        _lastFrame = Clock.Frame;
        CoroutineRunnerRoot.Instance.StartRoutine(
            Pause(unit.Animator.Camera, new() { Duration = settings.Seconds.At(receivedDamage.Data.Damage), ScaleCurve = _scale })
        );
        return true;
    }

    /// Slows time down, but not before the pose of the blow has been drawn. A longer slow motion that the hit has begun meanwhile wins.
    private static Routine Pause(IUnitAnimatorCamera camera, SlowMotionSettings config)
    {
        yield return Wait.EndOfFrame;
        camera.SlowMotion(config);
    }
}
