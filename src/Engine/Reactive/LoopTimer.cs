using R3;

namespace Engine.Reactive;

/// A timer of a stream, checked once an update.
internal sealed class LoopTimer(Action call) : ITimer, IFrameRunnerWorkItem
{
    // Tolerance for sums of frame times, which end slightly too early or too late.
    private const double Hair = 1e-5;

    private double _due = double.PositiveInfinity;
    private double _period;
    private bool _isListed;

    public bool Change(TimeSpan dueTime, TimeSpan period)
    {
        _due = dueTime < TimeSpan.Zero ? double.PositiveInfinity : Current.Clock.Now + dueTime.TotalSeconds;
        _period = period > TimeSpan.Zero ? period.TotalSeconds : double.PositiveInfinity;
        if (_isListed || double.IsPositiveInfinity(_due))
            return true;
        _isListed = true;
        Current.Host.Streams.Add(this);
        return true;
    }

    public bool MoveNext(long frameCount)
    {
        if (Current.Clock.Now >= _due - Hair)
        {
            _due += _period;
            try
            {
                call();
            }
            catch (Exception error)
            {
                Current.Log.Error(error, "A stream's timer");
            }
        }
        return _isListed = !double.IsPositiveInfinity(_due);
    }

    public void Dispose() => _due = double.PositiveInfinity;

    public ValueTask DisposeAsync()
    {
        Dispose();
        return ValueTask.CompletedTask;
    }
}
