namespace Korrin.Infrastructure;

/// Long work that nobody waits for: sounds, bodies, portraits.
/// It begins when the city has been on screen for a moment, and takes no more than its share of the cores.
public sealed class Backstage(float share)
{
    /// A start that fails does not silence the game for ever.
    private static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(30);

    /// Bytes after which the collector is asked to look at everything, and rounds after which it is asked in any case.
    private const long Litter = 64 << 20;
    private const int Patience = 40;

    /// All of them together take no more of the cores.
    private const float MostShare = 0.375f;
    private static readonly TimeSpan Round = TimeSpan.FromSeconds(0.25);

    private static readonly TaskScheduler All = Part(TaskScheduler.Default, MostShare); // before the first of them

    /// For what takes a hundred megabytes while it is made, such as bodies and music.
    public static Backstage Large { get; } = new(0.125f);

    private static TaskCompletionSource _curtain = Raised();
    private static readonly System.Threading.Timer Broom = new(_ => Tidy(), null, Round, Round);

    /// Bytes that were made at the last look, and those of all looks that found work being done.
    private static long _made;
    private static long _litter;

    /// Since the collector was asked.
    private static int _rounds;

    /// Pieces of work that are being done or wait for a core.
    private static int _busy;

    private readonly TaskScheduler _hands = Part(All, share);

    public static bool IsOpen => _curtain.Task.IsCompleted;

    /// Work waits from now on, because the game starts.
    public static void Close()
    {
        if (!IsOpen)
            return;
        var curtain = _curtain = new(TaskCreationOptions.RunContinuationsAsynchronously);
        Task.Delay(LongestStart).ContinueWith(_ => curtain.TrySetResult());
    }

    public static void Open() => _curtain.TrySetResult();

    /// What the work does in parallel counts as well. What is urgent begins while the game still does.
    public async Task<T> Run<T>(Func<T> work, bool isUrgent = false)
    {
        if (!isUrgent)
            await _curtain.Task.ConfigureAwait(false);
        Interlocked.Increment(ref _busy);
        try
        {
            return await Task.Factory.StartNew(work, default, TaskCreationOptions.DenyChildAttach, _hands).ConfigureAwait(false);
        }
        finally
        {
            Interlocked.Decrement(ref _busy);
        }
    }

    /// After each piece of work others have their turn.
    private static TaskScheduler Part(TaskScheduler of, float share) =>
        new ConcurrentExclusiveSchedulerPair(
            of,
            Math.Max((int)(Environment.ProcessorCount * share), 1),
            maxItemsPerTask: 1
        ).ConcurrentScheduler;

    /// Large arrays, and all that has lived a little, go only when the collector looks at everything.
    /// By itself it lets hundreds of megabytes pile up.
    /// It does so beside the game, but after more than 20 seconds of rest it often stops play for the time of three pictures:
    /// so it never rests as long.
    private static void Tidy()
    {
        var before = _made;
        _made = GC.GetTotalAllocatedBytes();
        _litter =
            !IsOpen ? 0
            : _busy > 0 ? _litter + _made - before
            : _litter;
        _rounds = IsOpen ? _rounds + 1 : 0;
        if (_litter < Litter && _rounds < Patience)
            return;
        _litter = 0;
        _rounds = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private static TaskCompletionSource Raised()
    {
        var curtain = new TaskCompletionSource();
        curtain.SetResult();
        return curtain;
    }
}
