namespace Engine.Tweens;

/// Moves all tweens on, once an update.
internal sealed class TweenRunner
{
    private readonly List<TweenRun> _runs = [];

    public void Add(TweenRun run) => _runs.Add(run);

    /// Moves all tweens. One that begins meanwhile takes its first step with the next update.
    public void Step(FrameClock clock)
    {
        var count = _runs.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var run = _runs[i];
            if (run.IsTaken || run.IsOver)
                continue;
            try
            {
                run.Step(clock);
            }
            catch (Exception error)
            {
                Current.Log.Error(error, run.Owner ?? run.Target ?? (object)"A tween");
                run.Stop();
            }
            if (!run.IsOver)
                _runs[kept++] = run;
        }
        _runs.RemoveRange(kept, count - kept);
    }

    /// Ends whatever moves the same part of the same target, which it leaves to the new one.
    public void Displace(TweenRun by)
    {
        for (var i = 0; i < _runs.Count; i++)
            _runs[i].YieldTo(by);
    }

    public void StopAll(ScenePart target)
    {
        for (var i = 0; i < _runs.Count; i++)
            if (_runs[i].Names(target))
                _runs[i].Stop();
    }
}
