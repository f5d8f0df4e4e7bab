using System.Collections.Concurrent;

namespace Engine.Tasks;

/// Continues every await on the game's thread, at the beginning of an update.
internal sealed class TaskLoop : SynchronizationContext
{
    private readonly Thread _thread = Thread.CurrentThread;
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _posted = [];
    private readonly WaitList _waits = new();
    private readonly Stack<Awaited> _free = [];

    public Awaited Begin(Wait wait, CancellationToken token, bool throws)
    {
        var awaited = _free.TryPop(out var free) ? free : new Awaited(this);
        awaited.Begin(wait, token, throws);
        _waits.Add(awaited);
        return awaited;
    }

    public void TakeBack(Awaited awaited) => _free.Push(awaited);

    /// Runs the posted calls. Calls that are posted meanwhile run in the next update, so that a task that yields for ever does not block
    /// the frame.
    public void RunPosted()
    {
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var posted); left--)
        {
            try
            {
                posted.Call(posted.State);
                Engine.Current.Host.Late?.Done(posted.State ?? posted.Call);
            }
            catch (Exception error)
            {
                Engine.Current.Log.Error(error, "A task");
            }
        }
    }

    public void Resume(Moment moment, FrameClock clock) => _waits.Resume(moment, clock);

    public override void Post(SendOrPostCallback d, object? state) => _posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Thread.CurrentThread == _thread)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Exception? error = null;
        Post(
            _ =>
            {
                try
                {
                    d(state);
                }
                catch (Exception caught)
                {
                    error = caught;
                }
                done.Set();
            },
            null
        );
        done.Wait();
        if (error is not null)
            throw new InvalidOperationException("A call to the game's thread failed.", error);
    }

    public override SynchronizationContext CreateCopy() => this;
}
