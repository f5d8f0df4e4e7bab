using Art.Cast;

namespace Korrin.Visuals;

/// Makes figures on threads of its own, the nearest first, and keeps them in a folder for the next start.
public sealed class FigureShelf(string? folder)
{
    private static readonly int Hands = Math.Clamp(Environment.ProcessorCount / 4, 1, 3);

    private readonly Dictionary<Costume, FigureOrder> _orders = [];
    private readonly List<FigureOrder> _waiting = [];
    private int _working;

    /// The user's own, shared by all who show figures.
    public static FigureShelf Shared { get; } = new(CacheFolder.Find("figures"));

    /// Answers at once; the model comes later.
    public FigureOrder Order(Costume costume, float distance = 0)
    {
        lock (_waiting)
        {
            if (_orders.TryGetValue(costume, out var known))
            {
                known.Distance = Math.Min(known.Distance, distance);
                return known;
            }
            var order = _orders[costume] = new(costume) { Distance = distance };
            _waiting.Add(order);
            if (_working == Hands) return order;
            _working++;
            new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Figures" }.Start();
            return order;
        }
    }

    private void Work()
    {
        while (Next() is { } order)
        {
            try
            {
                order.Fill(Find(order.Costume));
            }
            catch (Exception error)
            {
                order.Fail(error);
            }
        }
    }

    private FigureOrder? Next()
    {
        lock (_waiting)
        {
            var next = _waiting.MinBy(order => order.Distance);
            if (next is null) _working--;
            else _waiting.Remove(next);
            return next;
        }
    }

    private FigureModel Find(Costume costume)
    {
        if (folder is null) return FigureModel.Make(costume);
        var file = Path.Combine(folder, $"{costume.GetType().Name}-{FigureModel.MarkOf(costume)}");
        try
        {
            using var stream = File.OpenRead(file);
            var model = FigureModel.Read(costume, stream);
            if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-1)) File.SetLastWriteTimeUtc(file, DateTime.UtcNow);
            return model;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            var kept = new MemoryStream();
            var model = FigureModel.Make(costume, kept);
            CacheFolder.Keep(file, kept.ToArray());
            return model;
        }
    }
}
