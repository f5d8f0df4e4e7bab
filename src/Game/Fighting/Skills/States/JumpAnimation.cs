/*
 * Shifts the unit from where it stands when Play begins to a fixed place, axis by axis, over the
 * length of the animation. Enter must come first: it stores the settings, starts passing animator
 * events to HandleTrigger and disables root motion. Play enables root motion again when it
 * completes; Exit and Interrupt do so too, which covers a jump that is cut short, and they end the
 * listening.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Plays a jump animation and moves the unit to a place meanwhile.
public sealed class JumpAnimation(IUnit unit) : BaseSkillState(unit), IPayloadState<JumpAnimationSettings>
{
    private readonly IUnitAnimator _animator = unit.Animator;
    private JumpAnimationSettings _settings = null!;

    public event Action<string>? HandleTrigger;

    public void Enter(JumpAnimationSettings settings)
    {
        _animator.AnimationEvent += AnimatorEventsListener;
        _settings = settings;
        Unit.Movement.DisableRootMotion = true;
    }

    public Routine Play()
    {
        var body = Unit.Body.Transform;
        var start = Unit.Body.Position;
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                _animator.SetTrigger(_settings.Trigger),
                share =>
                {
                    // Without a curve the way is even: from 0 to 3, a share of 0.5 gives 1.5. This
                    // value serves X and Z, the next one Y.
                    var across = _settings.DistanceCurve?.At(share) ?? share;
                    var up = _settings.HeightCurve?.At(share) ?? share;
                    // An axis left to the animation keeps the body's current value, so this step
                    // does not overwrite it.
                    body.Position = new(
                        _settings.AnimatesX ? body.Position.X : float.Lerp(start.X, _settings.Position.X, across),
                        _settings.AnimatesY ? body.Position.Y : float.Lerp(start.Y, _settings.Position.Y, up),
                        _settings.AnimatesZ ? body.Position.Z : float.Lerp(start.Z, _settings.Position.Z, across)
                    );
                }
            )
        );
        // Uses the whole place, including axes left to the animation, whatever values the curves
        // end on.
        Unit.Body.MoveTo(_settings.Position);
        Unit.Movement.DisableRootMotion = false;
    }

    public void Exit()
    {
        Unit.Movement.DisableRootMotion = false;
        _animator.AnimationEvent -= AnimatorEventsListener;
    }

    public void Interrupt() => Exit();

    private void AnimatorEventsListener(string eventName) => HandleTrigger?.Invoke(eventName);
}

public sealed record JumpAnimationSettings
{
    public AnimatorTriggerInfo Trigger { get; init; } = new();
    public Vector3 Position { get; init; }

    /// The axes along which the animation moves the unit. Along an axis with 0 the jump moves it.
    public Vector3 EnabledAxis { get; init; }
    public Curve? HeightCurve { get; init; }
    public Curve? DistanceCurve { get; init; }

    internal bool AnimatesX => EnabledAxis.X != 0;
    internal bool AnimatesY => EnabledAxis.Y != 0;
    internal bool AnimatesZ => EnabledAxis.Z != 0;
}
