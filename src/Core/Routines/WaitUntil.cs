/*
 * Polls a condition through KeepWaiting, which tells whether to go on and runs the callback once
 * the deadline has passed. The deadline is a fixed point on the clock that the mode selects;
 * without a timeout it is infinite, so that only the predicate can end the wait.
 */
namespace DefaultUtils;

/// Waits until the predicate holds, or until the time is up: then the callback is called.
public sealed class WaitUntil<T>(T state, Func<T, bool> predicate) : CustomWait
{
    private readonly Action? _timeoutCallback;
    private readonly TimeoutMode _timeoutMode;
    private readonly double _maxExecutionTime = double.PositiveInfinity;

    public WaitUntil(T state, Func<T, bool> predicate, TimeSpan timeout, Action onTimeout, TimeoutMode timeoutMode = TimeoutMode.Realtime)
        : this(state, predicate)
    {
        if (timeout <= TimeSpan.Zero)
            throw new ArgumentException("Timeout must be greater than zero", nameof(timeout));
        _timeoutCallback = onTimeout ?? throw new ArgumentNullException(nameof(onTimeout), "Timeout callback must be specified");
        // Must be set before GetTime runs below, which picks its clock by it.
        _timeoutMode = timeoutMode;
        _maxExecutionTime = GetTime() + timeout.TotalSeconds;
    }

    public override bool KeepWaiting
    {
        get
        {
            // Past the deadline the predicate is no longer asked, so a condition that comes true
            // only then still ends as a timeout.
            if (GetTime() <= _maxExecutionTime)
                return !predicate(state);
            _timeoutCallback?.Invoke();
            return false;
        }
    }

    private double GetTime() => _timeoutMode == TimeoutMode.InGameTime ? Clock.Now : Clock.RealNow;
}
