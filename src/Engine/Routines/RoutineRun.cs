namespace Engine.Routines;

/// A running routine, with the routines that it waits for.
internal sealed class RoutineRun(RoutineRunner runner, Routine routine, SceneComponent? owner, RoutineRun? outer) : Waiter
{
    private const int MostStepsAFrame = 10_000;
    private const int DeepestNesting = 500;

    private readonly List<RoutineRun> _inner = [];
    private readonly int _depth = outer is null ? 0 : outer._depth + 1;
    private bool _isStepping;
    private bool _isStopped;
    private bool _isOpening;
    private int _steps;
    private int _frame;

    public Routine Routine => routine;
    public SceneComponent? Owner => owner;

    public override object Work => routine;

    /// Runs steps until the routine waits.
    public override void GoOn()
    {
        while (TakeStep())
            if (Opens(routine.Current))
                return;
    }

    public override void Fail(Exception error)
    {
        Log(error);
        runner.Forget(this);
        Close();
    }

    /// Stops the routine and those that it waits for. The inner ones are closed first. A routine that is in the middle of a step is closed
    /// after it.
    public void Stop()
    {
        if (_isStopped || IsOver)
            return;
        _isStopped = true;
        runner.Forget(this);
        StopInner();
        Close();
    }

    /// Runs one step. Returns false when it was the last one.
    private bool TakeStep()
    {
        if (_isStopped || IsOver)
            return false;
        var goesOn = false;
        _isStepping = true;
        try
        {
            CountStep();
            goesOn = routine.MoveNext();
        }
        catch (Exception error)
        {
            Log(error);
        }
        _isStepping = false;
        if (goesOn && !_isStopped)
            return true;

        runner.Forget(this);
        Close();
        return false;
    }

    private void CountStep()
    {
        var frame = Current.Clock.Frame;
        if (frame != _frame)
        {
            _frame = frame;
            _steps = 0;
        }
        if (_steps++ == MostStepsAFrame)
            throw new InvalidOperationException($"{RoutineName.Of(routine)} takes {MostStepsAFrame} steps in one frame.");
        if (_depth == DeepestNesting)
            throw new InvalidOperationException($"{RoutineName.Of(routine)} waits for itself without end.");
    }

    /// Begins a wait. Returns false when there is nothing to wait for.
    private bool Opens(Wait wait)
    {
        if (wait.Kind == WaitKind.Routines)
            return OpensInner(wait);
        try
        {
            return Waits(wait, Current.Clock);
        }
        catch (Exception error)
        {
            Fail(error);
            return true;
        }
    }

    private bool OpensInner(Wait wait)
    {
        WaitForOthers();
        _isOpening = true;
        foreach (var inner in wait.What as Routine[] ?? [(Routine)wait.What!])
        {
            if (_isStopped)
                break;
            Open(inner);
        }
        _isOpening = false;
        return _isStopped || _inner.Count > 0;
    }

    private void Open(Routine inner)
    {
        var run = new RoutineRun(runner, runner.IsRunning(inner) ? runner.Join(inner) : inner, owner, this);
        _inner.Add(run);
        runner.Take(run);
    }

    private void StopInner()
    {
        for (var i = _inner.Count - 1; i >= 0; i--)
            _inner[i].Stop();
    }

    /// Runs the finally blocks and resumes the outer routine.
    private void Close()
    {
        if (IsOver || _isStepping || _inner.Count > 0)
            return;
        IsOver = true;
        try
        {
            routine.Dispose();
        }
        catch (Exception error)
        {
            Log(error);
        }
        outer?.HearEnd(this);
    }

    private void HearEnd(RoutineRun inner)
    {
        _inner.Remove(inner);
        if (_isStopped)
            Close();
        if (_isStopped || _isOpening || _inner.Count > 0)
            return;
        // The outer routine continues only in the next frame, because the code that stopped the inner one does not expect it to run inside
        // that call.
        if (inner._isStopped)
            Waits(Wait.Frame, Current.Clock);
        else
            GoOn();
    }

    private void Log(Exception error) => Current.Log.Error(error, (object?)owner ?? RoutineName.Of(routine));
}
