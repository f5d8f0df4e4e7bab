namespace Korrin.Infrastructure;

/// Long work that no frame waits for: sounds, bodies, portraits. It begins when the city has been on screen for a moment, and takes no more
/// than its share of the cores.
public sealed class Backstage(float share)
{
    /// If the start fails, the background work begins all the same after this time.
    private static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(30);

    /// The collector is asked for a full collection after so many new bytes, and after so many rounds in any case.
    private const long BytesToCollect = 64 << 20;
    private const int RoundsToCollect = 40;

    /// The most that all background work together takes of the cores.
    private const float MostShare = 0.375f;
    private static readonly TimeSpan Round = TimeSpan.FromSeconds(0.25);

    /// Declared before `Large`, which takes its share of these cores.
    private static readonly TaskScheduler All = Part(TaskScheduler.Default, MostShare);

    /// For work that needs a hundred megabytes while it runs, such as making bodies and music.
    public static Backstage Large { get; } = new(0.125f);

    /// Ends when background work may begin.
    private static TaskCompletionSource _start = Completed();
    private static readonly System.Threading.Timer CollectTimer = new(_ => Tidy(), null, Round, Round);

    /// Bytes allocated at the last look, and the bytes of all looks that found work running.
    private static long _allocated;
    private static long _uncollected;

    /// Rounds since the last full collection was asked for.
    private static int _rounds;

    /// Pieces of work that are being done or wait for a core.
    private static int _busy;

    private readonly TaskScheduler _scheduler = Part(All, share);

    public static bool IsOpen => _start.Task.IsCompleted;

    /// From now on work waits, because the game is starting.
    public static void Close()
    {
        if (!IsOpen)
            return;
        var start = _start = new(TaskCreationOptions.RunContinuationsAsynchronously);
        Task.Delay(LongestStart).ContinueWith(_ => start.TrySetResult());
    }

    public static void Open() => _start.TrySetResult();

    /// Parallel loops inside the work keep to its share of the cores, too. Urgent work begins while the game is still starting.
    public async Task<T> Run<T>(Func<T> work, bool isUrgent = false)
    {
        if (!isUrgent)
            await _start.Task.ConfigureAwait(false);
        Interlocked.Increment(ref _busy);
        try
        {
            return await Task.Factory.StartNew(work, default, TaskCreationOptions.DenyChildAttach, _scheduler).ConfigureAwait(false);
        }
        finally
        {
            Interlocked.Decrement(ref _busy);
        }
    }

    /// A pair of schedulers lets other work run after each piece.
    private static TaskScheduler Part(TaskScheduler of, float share) =>
        new ConcurrentExclusiveSchedulerPair(
            of,
            Math.Max((int)(Environment.ProcessorCount * share), 1),
            maxItemsPerTask: 1
        ).ConcurrentScheduler;

    /// Large arrays and all that has survived a few collections go only in a full collection. Left alone, the collector lets hundreds of
    /// megabytes pile up. A full collection runs beside the game, but after more than 20 seconds without one it often stops play for the
    /// time of three pictures; so the pauses between them are shorter.
    private static void Tidy()
    {
        var before = _allocated;
        _allocated = GC.GetTotalAllocatedBytes();
        _uncollected =
            !IsOpen ? 0
            : _busy > 0 ? _uncollected + _allocated - before
            : _uncollected;
        _rounds = IsOpen ? _rounds + 1 : 0;
        if (_uncollected < BytesToCollect && _rounds < RoundsToCollect)
            return;
        _uncollected = 0;
        _rounds = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private static TaskCompletionSource Completed()
    {
        var start = new TaskCompletionSource();
        start.SetResult();
        return start;
    }
}
