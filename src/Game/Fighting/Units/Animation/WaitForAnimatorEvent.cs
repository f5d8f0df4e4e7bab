namespace Korrin.Units.Animation;

/// Waits until an animation tells this event. Ends too when the animator goes.
public sealed class WaitForAnimatorEvent
{
    private readonly IUnitAnimator _animator;
    private readonly string _eventName;
    private bool _isEventTriggered;

    public WaitForAnimatorEvent(IUnitAnimator unitAnimator, string eventName)
    {
        _animator = unitAnimator;
        _eventName = eventName;
        _animator.AnimationEvent += Hear;
    }

    public bool KeepWaiting => !_isEventTriggered && _animator.IsExist;

    public static implicit operator Wait(WaitForAnimatorEvent wait) => Wait.Until(() => !wait.KeepWaiting);

    private void Hear(string name)
    {
        if (name != _eventName)
            return;
        _animator.AnimationEvent -= Hear;
        _isEventTriggered = true;
    }
}
