using Art.Cast;

namespace Korrin.Visuals;

/// Makes figures on a thread of its own, the nearest first, and keeps them in a folder for the next start.
public sealed class FigureShelf(string? folder)
{
    private readonly Dictionary<Costume, FigureOrder> _orders = [];
    private readonly List<FigureOrder> _waiting = [];
    private bool _isWorking;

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
            if (!_isWorking) new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Figures" }.Start();
            _isWorking = true;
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
            _isWorking = next is not null;
            if (next is not null) _waiting.Remove(next);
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
            return FigureModel.Read(costume, stream);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            var model = FigureModel.Make(costume);
            Keep(model, file);
            return model;
        }
    }

    /// Written beside and then moved, so that nobody reads half of it. A full disk costs time, not the figure.
    private static void Keep(FigureModel model, string file)
    {
        var beside = $"{file}.{Environment.ProcessId}";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using (var stream = File.Create(beside)) model.Write(stream);
            File.Move(beside, file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            File.Delete(beside);
        }
    }
}
