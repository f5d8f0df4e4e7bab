namespace Korrin.Infrastructure;

/// Long work that nobody waits for: sounds, bodies, portraits. It begins when the city is on screen, and takes no more than its share of the cores.
public sealed class Backstage(float share)
{
    /// A start that fails does not silence the game for ever.
    private static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(30);

    /// Bytes after which the collector is asked to look at everything.
    private const long Litter = 32 << 20;
    private static readonly TimeSpan Round = TimeSpan.FromSeconds(0.25);

    /// For what takes a hundred megabytes while it is made, such as bodies and music.
    public static Backstage Large { get; } = new(0.125f);

    private static TaskCompletionSource _curtain = Raised();
    private static readonly System.Threading.Timer Broom = new(_ => Tidy(), null, Round, Round);
    private static long _tidied;

    private readonly TaskScheduler _hands = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max((int)(Environment.ProcessorCount * share), 1)).ConcurrentScheduler;

    public static bool IsOpen => _curtain.Task.IsCompleted;
    /// Ends when the city is on screen.
    public static Task Opening => _curtain.Task;

    /// The game begins.
    public static void Close()
    {
        if (!IsOpen) return;
        var curtain = _curtain = new(TaskCreationOptions.RunContinuationsAsynchronously);
        Task.Delay(LongestStart).ContinueWith(_ => curtain.TrySetResult());
    }

    public static void Open() => _curtain.TrySetResult();

    /// What the work does in parallel counts as well.
    public async Task<T> Run<T>(Func<T> work)
    {
        await Opening.ConfigureAwait(false);
        return await Task.Factory.StartNew(work, default, TaskCreationOptions.DenyChildAttach, _hands).ConfigureAwait(false);
    }

    /// Large arrays go only when the collector looks at everything, and by itself it lets hundreds of megabytes pile up.
    private static void Tidy()
    {
        var made = GC.GetTotalAllocatedBytes();
        if (!IsOpen || made - _tidied < Litter) return;
        _tidied = made;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private static TaskCompletionSource Raised()
    {
        var curtain = new TaskCompletionSource();
        curtain.SetResult();
        return curtain;
    }
}
