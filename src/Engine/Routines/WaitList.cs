namespace Engine.Routines;

/// All waiting routines and tasks, in the order in which they were added.
internal sealed class WaitList
{
    private Waiter[] _waiters = new Waiter[64];
    private int _count;

    public void Add(Waiter waiter)
    {
        if (_count == _waiters.Length)
            Array.Resize(ref _waiters, _count * 2);
        _waiters[_count++] = waiter;
    }

    /// Resumes all whose wait ends at this moment. Those that are added meanwhile are checked the next time.
    public void Resume(Moment moment, FrameClock clock)
    {
        if (moment == Moment.Update)
            DropEnded();
        var count = _count;
        var late = Current.Host.Late;
        for (var i = 0; i < count; i++)
        {
            var waiter = _waiters[i];
            if (waiter.IsOver)
                continue;
            try
            {
                if (!waiter.GivesUp && !waiter.IsDue(moment, clock))
                    continue;
            }
            catch (Exception error)
            {
                waiter.Fail(error);
                continue;
            }
            waiter.GoOn();
            late?.Done(waiter.Work);
        }
    }

    public int Count => _count;
    public Waiter this[int index] => _waiters[index];

    private void DropEnded()
    {
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            var waiter = _waiters[i];
            if (waiter.IsOver)
                waiter.Leave();
            else
                _waiters[kept++] = waiter;
        }
        Array.Clear(_waiters, kept, _count - kept);
        _count = kept;
    }
}
