namespace Korrin.Units.CoreUnit.Skills;

/// Plays an animation and raises its events.
public sealed class PlayAnimation(IUnitAnimator animator) : IPayloadState<AnimatorTriggerInfo>
{
    private AnimatorTriggerInfo? _trigger;

    public event Action<string>? HandleTrigger;

    public void Enter(AnimatorTriggerInfo trigger)
    {
        animator.AnimationEvent += AnimatorEventsListener;
        _trigger = trigger;
    }

    public Routine Play() => Play(1);

    /// Waits for the given multiple of the animation's length.
    public Routine Play(float durationScale)
    {
        yield return Wait.Seconds(animator.SetTrigger(_trigger) * durationScale);
    }

    public void Exit() => animator.AnimationEvent -= AnimatorEventsListener;

    public void Interrupt() => Exit();

    private void AnimatorEventsListener(string eventName) => HandleTrigger?.Invoke(eventName);
}
