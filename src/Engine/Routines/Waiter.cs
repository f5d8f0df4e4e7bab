namespace Engine.Routines;

/// A routine at its yield, or a task at its await.
internal abstract class Waiter
{
    // Tolerance for sums of frame times, which end slightly too early or too late.
    private const double Hair = 1e-5;

    private Wait _wait;
    private Moment _moment;
    private double _until;
    private int _since;

    /// Whether it has ended, and is removed from its list in the next update.
    public bool IsOver { get; protected set; }

    /// The routine or task that waits. The log shows its name.
    public abstract object Work { get; }

    /// Called when the wait is over. It must handle its own errors.
    public abstract void GoOn();

    /// Called when checking the wait's end has thrown an error.
    public abstract void Fail(Exception error);

    /// Called after it was removed from the list.
    public virtual void Leave() { }

    /// Whether the wait must end early, as after a cancellation. Checked at every moment, whatever it waits for.
    public virtual bool GivesUp => false;

    /// Begins to wait. Returns false when there is nothing to wait for.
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
            WaitKind.UnslowedSeconds => clock.UnslowedNow + wait.Amount - Hair,
            WaitKind.RealSeconds => clock.RealNow + wait.Amount - Hair,
            _ => clock.Now + wait.Amount - Hair,
        };
        _since = wait.Kind is WaitKind.Seconds or WaitKind.UnslowedSeconds or WaitKind.RealSeconds ? clock.Frame : clock.Turn;
        return wait.Kind is not (WaitKind.Condition or WaitKind.Task or WaitKind.Tween) || !IsDue(clock);
    }

    /// Waits for its own routines, which resume it when they end.
    protected void WaitForOthers() => _moment = (Moment)(-1);

    public bool IsDue(Moment moment, FrameClock clock) => moment == _moment && IsDue(clock);

    private bool IsDue(FrameClock clock) =>
        _wait.Kind switch
        {
            WaitKind.Frames => clock.Frame >= _until,
            WaitKind.Seconds => clock.Frame > _since && clock.Now >= _until,
            WaitKind.UnslowedSeconds => clock.Frame > _since && clock.UnslowedNow >= _until,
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
