namespace Engine.Tweens;

/// Updates all tweens, once an update.
internal sealed class TweenRunner
{
    private readonly List<TweenRun> _runs = [];

    public void Add(TweenRun run) => _runs.Add(run);

    /// Updates all tweens. A tween that begins meanwhile takes its first step in the next update.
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

    /// Ends all tweens that change the same property of the same target as the new one.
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
