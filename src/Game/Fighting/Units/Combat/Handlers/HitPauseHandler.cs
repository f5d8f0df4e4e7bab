using static Korrin.Units.CoreUnit.DamageAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class HitPauseHandlerBuilder : DamageHandlerBuilder<HitPauseHandler>
{
    /// The seconds of the pause, by the damage.
    public Curve Seconds { get; init; } = Curve.Constant(0.05f);

    /// How fast time runs in the pause.
    public float TimeScale { get; init; } = 0.05f;
}

/// Slows time for a moment when the player's blow lands, so that the hit is visible.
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

    /// Slows time after the frame with the pose of the blow was drawn. A longer slow motion from the same hit has priority.
    private static Routine Pause(IUnitAnimatorCamera camera, SlowMotionSettings config)
    {
        yield return Wait.EndOfFrame;
        camera.SlowMotion(config);
    }
}
