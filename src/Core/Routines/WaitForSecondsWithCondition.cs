namespace DefaultUtils;

/// Waits so many seconds of real time. Only the time in which the condition holds is counted.
public sealed class WaitForSecondsWithCondition<T> : CustomWait
{
    private readonly T _state;
    private readonly Func<T, bool> _incrementDelayCondition;
    private double _passConditionTime;
    private double _waitedTimeLeft;
    private bool _isConditionPassed;

    public WaitForSecondsWithCondition(T state, Func<T, bool> incrementDelayCondition, float duration)
    {
        _state = state;
        _incrementDelayCondition = incrementDelayCondition;
        _waitedTimeLeft = duration;
        IsConditionPassed = incrementDelayCondition(state);
    }

    /// Seconds since the condition last began to hold; 0 while it does not.
    public double CurrentPassedTime => _isConditionPassed ? Clock.RealNow - _passConditionTime : 0;

    public bool IsConditionPassed
    {
        get => _isConditionPassed;
        set
        {
            if (value == _isConditionPassed)
                return;
            if (value)
                _passConditionTime = Clock.RealNow;
            else
                _waitedTimeLeft -= CurrentPassedTime;
            _isConditionPassed = value;
        }
    }

    public override bool KeepWaiting
    {
        get
        {
            if (_waitedTimeLeft - CurrentPassedTime <= 0)
                return false;
            IsConditionPassed = _incrementDelayCondition(_state);
            return true;
        }
    }
}
