namespace Korrin.Units.Animation;

/// Waits until an animation raises this event. Also ends after the given seconds, or when the animator is gone.
public sealed class WaitForAnimatorEvent : CustomWait
{
    private readonly IUnitAnimator _animator;
    private readonly string _eventName;
    private readonly double _end;
    private bool _isEventTriggered;

    public WaitForAnimatorEvent(IUnitAnimator unitAnimator, string eventName, float mostSeconds = float.PositiveInfinity)
    {
        _animator = unitAnimator;
        _eventName = eventName;
        _end = Clock.Now + mostSeconds;
        _animator.AnimationEvent += Hear;
    }

    public override bool KeepWaiting => !_isEventTriggered && _animator.IsExist && Clock.Now < _end;

    private void Hear(string name)
    {
        if (name != _eventName && Clock.Now < _end)
            return; // after the time limit any event ends the subscription
        _animator.AnimationEvent -= Hear;
        _isEventTriggered = true;
    }
}
