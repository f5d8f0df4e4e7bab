using System.Threading.Tasks.Sources;

namespace Engine.Tasks;

/// A wait inside a task. It is reused for the next wait after its result was read.
internal sealed class Awaited(TaskLoop loop) : Waiter, IValueTaskSource, IValueTaskSource<bool>
{
    private ManualResetValueTaskSourceCore<bool> _answer;
    private CancellationToken _token;
    private Routine? _routine;
    private bool _throws;
    private bool _isRead;
    private bool _hasLeft;
    private object? _awaiting;

    public ValueTask Task => new(this, _answer.Version);
    public ValueTask<bool> Answer => new(this, _answer.Version);

    public void Begin(Wait wait, CancellationToken token, bool throws)
    {
        _token = token;
        _throws = throws;
        _isRead = false;
        _hasLeft = false;
        IsOver = false;
        _answer.Reset();
        try
        {
            if (!token.IsCancellationRequested && Waits(Started(wait), Current.Clock))
                return;
            GoOn();
        }
        catch (Exception error)
        {
            Fail(error);
        }
    }

    public override object Work => _awaiting ?? this;

    public override bool GivesUp => _token.IsCancellationRequested;

    public override void GoOn()
    {
        IsOver = true;
        var isCancelled = _token.IsCancellationRequested;
        if (isCancelled)
            Current.Routines.Stop(_routine);
        if (isCancelled && _throws)
            _answer.SetException(new OperationCanceledException(_token));
        else
            _answer.SetResult(!isCancelled);
    }

    public override void Fail(Exception error)
    {
        IsOver = true;
        _answer.SetException(error);
    }

    public override void Leave()
    {
        _hasLeft = true;
        if (_isRead)
            loop.TakeBack(this);
    }

    public bool GetResult(short token)
    {
        _isRead = true;
        try
        {
            return _answer.GetResult(token);
        }
        finally
        {
            if (_hasLeft)
                loop.TakeBack(this);
        }
    }

    void IValueTaskSource.GetResult(short token) => GetResult(token);

    public ValueTaskSourceStatus GetStatus(short token) => _answer.GetStatus(token);

    /// Continues the task directly when the wait ends. Through the synchronisation context it would be a frame later.
    public void OnCompleted(Action<object?> continuation, object? state, short token, ValueTaskSourceOnCompletedFlags flags)
    {
        if (Engine.Current.Host.Late is not null)
            _awaiting = state;
        _answer.OnCompleted(continuation, state, token, flags & ~ValueTaskSourceOnCompletedFlags.UseSchedulingContext);
    }

    /// Routines run on the shared runner. The task only checks whether they still run.
    private Wait Started(Wait wait)
    {
        _routine = wait.Kind == WaitKind.Routines ? Current.Routines.Start(Hold(wait)) : null;
        return _routine is null ? wait : EndOf(_routine);
    }

    private static Wait EndOf(Routine routine) => Wait.While(() => Current.Routines.IsRunning(routine));

    private static Routine Hold(Wait wait)
    {
        yield return wait;
    }
}
