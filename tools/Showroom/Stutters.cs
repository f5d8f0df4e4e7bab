namespace Korrin.Showroom;

/// Finds the pictures that are late for a player. It measures the processor time of the game's own thread, so that a busy machine gives
/// nearly the same result.
internal sealed class Stutters
{
    private const int MostTold = 6;
    private const int Felt = 50; // milliseconds

    private readonly List<(float At, double Updating, double Drawing, double Pauses)> _all = [];
    private double _work = ThreadTime.Milliseconds;
    private double _updated;
    private TimeSpan _pauses = GC.GetTotalPauseDuration();
    private (double Milliseconds, string Kind) _longestStop = (0, "");

    public void Updated() => _updated = ThreadTime.Milliseconds;

    public void Drawn(float second)
    {
        var now = ThreadTime.Milliseconds;
        var pauses = GC.GetTotalPauseDuration();
        var stop = (pauses - _pauses).TotalMilliseconds;
        if (stop > _longestStop.Milliseconds)
            _longestStop = (stop, Kind(GC.GetGCMemoryInfo(GCKind.Any)));
        _all.Add((second, _updated - _work, now - _updated, stop));
        _work = now;
        _pauses = pauses;
    }

    /// The median time for drawing, in milliseconds, of all pictures since a second.
    public double DrawingSince(float second)
    {
        var works = _all.Where(one => one.At >= second).Select(one => one.Drawing).Order().ToArray();
        return works[works.Length / 2];
    }

    public void Tell()
    {
        Console.WriteLine(
            $"{_all.Count(one => one.Updating + one.Drawing > Felt)} of {_all.Count} pictures took the game's own thread more "
                + $"than {Felt} ms; the collector stopped all for {_longestStop.Milliseconds:0} ms at most{_longestStop.Kind}. "
                + "The longest:"
        );
        foreach (var (at, updating, drawing, pauses) in _all.OrderByDescending(one => one.Updating + one.Drawing).Take(MostTold))
            Console.WriteLine(
                $"  {updating + drawing, 4:0} ms at {at:0.0} s: {updating:0} updating, {drawing:0} drawing, "
                    + $"while the collector stopped all for {pauses:0}"
            );
    }

    private static string Kind(GCMemoryInfo info) =>
        $" (generation {info.Generation}{(info.Concurrent ? ", beside the game" : "")}{(info.Compacted ? ", tidying up" : "")}, "
        + $"{info.HeapSizeBytes >> 20} MB)";
}
