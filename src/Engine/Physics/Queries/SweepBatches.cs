namespace Engine.Physics;

/// Runs the sweeps that were queued in one update on other threads while the game goes on. The game waits for them, and helps, as late as
/// possible: when the next update begins or a collider is about to change.
internal sealed class SweepBatches(PhysicsWorld world) : IThreadPoolWorkItem
{
    private const int SweepsAtOnce = 8;
    private const int MostHelpers = 2;

    /// The least number of sweeps for which another thread is woken. Waking it takes as long as twenty sweeps.
    private const int WorthHelp = 64;

    private readonly record struct Batch(ReadOnlyMemory<SweepOrder> Orders, Memory<Hit> Hits);

    private readonly record struct Job(int Batch, int Order, Solid Solid);

    private readonly List<Batch> _batches = [];
    private readonly int _helpers = Math.Clamp(Environment.ProcessorCount - 1, 0, MostHelpers);
    private Job[] _jobs = new Job[64];
    private int _count;

    /// The number of jobs that nobody has taken; 0 or less when there are none. Nothing else tells a helper thread whether there is work,
    /// so that one that was asleep for a while cannot mistake the next batch for its own.
    private int _left;
    private int _done;
    private bool _isRunning;
    private Exception? _error;

    public void Add(ReadOnlyMemory<SweepOrder> orders, Memory<Hit> hits)
    {
        if (hits.Length < orders.Length)
            throw new ArgumentException($"{orders.Length} sweeps need as much room for their hits, not {hits.Length}.", nameof(hits));
        Finish();
        if (!orders.IsEmpty)
            _batches.Add(new(orders, hits));
    }

    public void Start()
    {
        if (_batches.Count == 0)
            return;
        Prepare();
        _done = 0;
        _isRunning = true;
        Volatile.Write(ref _left, _count);
        for (var i = Math.Min(_helpers, _count / WorthHelp); i > 0; i--)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    public void Finish()
    {
        if (!_isRunning)
            return;
        _isRunning = false;
        Work();
        var spin = new SpinWait();
        while (Volatile.Read(ref _done) < _count)
            spin.SpinOnce(sleep1Threshold: -1);
        _batches.Clear();
        if (_error is { } error)
            Current.Log.Error(error, this);
        _error = null;
    }

    void IThreadPoolWorkItem.Execute() => Work();

    private void Prepare()
    {
        world.Colliders.Refresh();
        _count = 0;
        for (var batch = 0; batch < _batches.Count; batch++)
        {
            var orders = _batches[batch].Orders.Span;
            if (_count + orders.Length > _jobs.Length)
                Array.Resize(ref _jobs, Math.Max(_jobs.Length * 2, _count + orders.Length));
            for (var i = 0; i < orders.Length; i++)
                _jobs[_count++] = new(batch, i, world.SolidOf(orders[i].Shape, Place.At(orders[i].Path.Origin)));
        }
    }

    private void Work()
    {
        while (Interlocked.Add(ref _left, -SweepsAtOnce) + SweepsAtOnce is var end && end > 0)
        {
            var first = Math.Max(end - SweepsAtOnce, 0);
            try
            {
                for (var i = first; i < end; i++)
                    Sweep(_jobs[i]);
            }
            catch (Exception error)
            {
                _error = error;
            }
            Interlocked.Add(ref _done, end - first);
        }
    }

    private void Sweep(in Job job)
    {
        var batch = _batches[job.Batch];
        ref readonly var order = ref batch.Orders.Span[job.Order];
        world.SweepKnown(job.Solid, order.Path.Direction, order.Length, order.Filter, out batch.Hits.Span[job.Order]);
    }
}
