/*
 * Runs two routines: Execute waits until there has been no action for long enough, and
 * PlaySpecialIdle plays one animation and then returns to the plain idle. _specialIdle marks that
 * one is playing and holds back the next. HandleAction restarts the wait and cancels a running
 * special idle. The loop ends when hasSpecialIdle turns false, and StartExecutor is needed to
 * start it again.
 */
namespace Korrin.Units.Animation;

/// Plays a special idle animation after a while without action, then waits for the next.
public sealed class UnitAnimatorIdleComponent : SceneComponent, IUnitAnimatorIdle
{
    private double _lastActionTime;
    private Routine? _executor;
    private Routine? _specialIdle;

    /// Seconds.
    public float SwitchToSpecialIdleDelay { get; init; } = 2;

    /// Seconds from the start of a special idle animation until the waiting time starts again.
    public float InSpecialIdleDuration { get; init; } = 2;

    public void StartExecutor(
        Func<bool> hasSpecialIdle,
        Func<bool> canStartSpecialIdle,
        Func<float> playSpecialIdle,
        Func<bool> hasRunningSkill,
        Action returnToIdle
    )
    {
        StopExecutor();
        HandleAction(returnToIdle);
        if (hasSpecialIdle())
            _executor = StartRoutine(Execute());

        Routine Execute()
        {
            while (hasSpecialIdle())
            {
                // Waiting first makes the continue below give up a frame; otherwise the loop would
                // spin without end.
                yield return Wait.Frame;
                if (_specialIdle is not null || Clock.Now < _lastActionTime + SwitchToSpecialIdleDelay || !canStartSpecialIdle())
                    continue;
                // Set ahead of the clock: with both times at 2 and a start at 10, this is 12, so
                // the next idle comes at 14 at the earliest unless an action resets it.
                _lastActionTime = Clock.Now + InSpecialIdleDuration;
                _specialIdle = StartRoutine(PlaySpecialIdle());
            }
            _executor = null;
        }

        Routine PlaySpecialIdle()
        {
            yield return Wait.Seconds(playSpecialIdle());
            _specialIdle = null;
            if (!hasRunningSkill())
                returnToIdle();
        }
    }

    public void StopExecutor()
    {
        StopRoutine(_executor);
        StopRoutine(_specialIdle);
        _executor = null;
        // A leftover value here would keep Execute from starting another special idle.
        _specialIdle = null;
    }

    public void HandleAction(Action? returnToIdle)
    {
        _lastActionTime = Clock.Now;
        CancelSpecialIdle(returnToIdle);
    }

    public void CancelSpecialIdle(Action? returnToIdle)
    {
        if (_specialIdle is null)
            return;
        StopRoutine(_specialIdle);
        _specialIdle = null;
        returnToIdle?.Invoke();
    }
}
