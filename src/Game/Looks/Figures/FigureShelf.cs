using Art.Cast;
using Art.Kept;
using Korrin.Infrastructure;

namespace Korrin.Visuals;

/// Makes figures on threads of its own, the nearest first, and keeps them in a folder for the next start.
public sealed class FigureShelf
{
    private static readonly int MostThreads = Math.Clamp(Environment.ProcessorCount / 4, 1, 3);

    /// Threads stay this long after their last order, because starting a new one makes the next order wait.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// The time between two looks at orders that may not begin yet.
    private static readonly TimeSpan Glance = TimeSpan.FromSeconds(0.1);

    /// Weak references: a model goes when no figure shows it any more.
    private readonly Dictionary<Costume, WeakReference<FigureOrder>> _orders = [];
    private readonly List<FigureOrder> _waiting = [];
    private readonly CacheFolder _folder = new("figures");
    private int _working;
    private int _resting;

    /// The buffer that every figure is written to, kept so that it need not grow again.
    private MemoryStream? _page;

    /// The shelf that all figures share.
    public static FigureShelf Shared { get; } = new();

    /// Returns at once; the model comes later.
    public FigureOrder Order(Costume costume, float distance = 0)
    {
        lock (_waiting)
        {
            if (_orders.TryGetValue(costume, out var kept) && kept.TryGetTarget(out var known))
            {
                known.Distance = Math.Min(known.Distance, distance);
                return known;
            }
            var order = new FigureOrder(costume) { Distance = distance };
            _orders[costume] = new(order);
            _waiting.Add(order);
            Begin();
            return order;
        }
    }

    private void Begin()
    {
        if (_resting > 0)
            Monitor.Pulse(_waiting);
        if (_resting > 0 || _working == MostThreads)
            return;
        _working++;
        new Thread(Work)
        {
            IsBackground = true,
            Priority = ThreadPriority.BelowNormal,
            Name = "Figures",
        }.Start();
    }

    private void Work()
    {
        while (Next() is { } order)
        {
            try
            {
                if (!order.IsNew && Recall(order.Costume) is { } known)
                    order.Fill(known);
                else if (MayBegin(order))
                    order.Fill(Backstage.Large.Run(() => Make(order.Costume), isUrgent: true).GetAwaiter().GetResult());
                else
                    PutOff(order);
            }
            catch (Exception error)
            {
                order.Fail(error);
            }
        }
    }

    /// Figures that are needed in the first picture are made while the game is still starting; the others would slow the start.
    private static bool MayBegin(FigureOrder order) => Backstage.IsOpen || order.Distance < 0;

    private void PutOff(FigureOrder order)
    {
        order.IsNew = true;
        lock (_waiting)
            _waiting.Add(order);
    }

    private FigureOrder? Next()
    {
        lock (_waiting)
        {
            for (var isCalled = true; ; )
            {
                if (_waiting.Where(order => !order.IsNew || MayBegin(order)).MinBy(order => order.Distance) is { } next)
                {
                    _waiting.Remove(next);
                    return next;
                }
                if (!isCalled)
                {
                    _working--;
                    return null;
                }
                _resting++;
                isCalled = Monitor.Wait(_waiting, _waiting.Count > 0 ? Glance : Patience) || _waiting.Count > 0;
                _resting--;
            }
        }
    }

    /// Makes the model at once, on this thread.
    public FigureModel Get(Costume costume) => Recall(costume) ?? Make(costume);

    /// Keeps the model on disk, unless it is there already.
    public void MakeAhead(Costume costume)
    {
        if (_folder.Find(FileOf(costume)) is null)
            Make(costume);
    }

    /// The model kept on disk; null when there is none.
    private FigureModel? Recall(Costume costume)
    {
        if (_folder.Find(FileOf(costume)) is not { } file)
            return null;
        try
        {
            using var stream = File.OpenRead(file);
            return FigureModel.Read(costume, stream);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private FigureModel Make(Costume costume)
    {
        if (!_folder.CanKeep)
            return FigureModel.Make(costume);
        var kept = Interlocked.Exchange(ref _page, null) ?? new();
        kept.SetLength(0);
        var model = FigureModel.Make(costume, kept);
        _folder.Keep(FileOf(costume), kept.GetBuffer().AsSpan(0, (int)kept.Length));
        _page = kept;
        return model;
    }

    private static string FileOf(Costume costume) => $"{costume.GetType().Name}-{FigureModel.MarkOf(costume)}";
}
