namespace Engine.Routines;

/// A routine at its yield or a task at its await.
internal abstract class Waiter
{
    // Sums of frames end a hair too early or too late.
    private const double Hair = 1e-5;

    private Wait _wait;
    private Moment _moment;
    private double _until;
    private int _since;

    /// Whether nothing comes any more: the waiter leaves its list with the next turn.
    public bool IsOver { get; protected set; }

    /// What goes on then, by its name in a log.
    public abstract object Work { get; }

    /// Called when the wait is over. Errors are its own to handle.
    public abstract void GoOn();

    /// Called when asking whether the wait is over has failed.
    public abstract void Fail(Exception error);

    /// Called when it has left the list for good.
    public virtual void Leave() { }

    /// Whether it wants to be asked no more. It is asked in every turn in which it waits, whatever for.
    public virtual bool GivesUp => false;

    /// Begins to wait; false when there is nothing to wait for.
    protected bool Waits(Wait wait, FrameClock clock)
    {
        _wait = wait;
        _moment = wait.Kind switch
        {
            WaitKind.FixedStep => Moment.FixedStep,
            WaitKind.LateFrame => Moment.LateFrame,
            WaitKind.Layout => Moment.Layout,
            WaitKind.EndOfFrame => Moment.EndOfFrame,
            _ => Moment.Update,
        };
        _until = wait.Kind switch
        {
            WaitKind.Frames => clock.Frame + wait.Amount,
            WaitKind.RealSeconds => clock.RealNow + wait.Amount - Hair,
            _ => clock.Now + wait.Amount - Hair,
        };
        _since = wait.Kind is WaitKind.Seconds or WaitKind.RealSeconds ? clock.Frame : clock.Turn;
        return wait.Kind is not (WaitKind.Condition or WaitKind.Task or WaitKind.Tween) || !IsDue(clock);
    }

    /// Waits for its own routines, which tell when they have ended.
    protected void WaitForOthers() => _moment = (Moment)(-1);

    public bool IsDue(Moment moment, FrameClock clock) => moment == _moment && IsDue(clock);

    private bool IsDue(FrameClock clock) =>
        _wait.Kind switch
        {
            WaitKind.Frames => clock.Frame >= _until,
            WaitKind.Seconds => clock.Frame > _since && clock.Now >= _until,
            WaitKind.RealSeconds => clock.Frame > _since && clock.RealNow >= _until,
            WaitKind.Condition => ((Func<bool>)_wait.What!)() || clock.Now >= _until,
            WaitKind.Task => HasEnded((Task)_wait.What!),
            WaitKind.Tween => _wait.What is not TweenRun { IsOver: false },
            _ => clock.Turn > _since,
        };

    private static bool HasEnded(Task task)
    {
        if (!task.IsCompleted)
            return false;
        if (task.Exception is { } error)
            Current.Log.Error(error.InnerException ?? error, "A task that a routine waited for");
        return true;
    }
}
