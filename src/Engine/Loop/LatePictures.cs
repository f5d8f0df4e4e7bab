using System.Diagnostics;
using System.Globalization;
using Engine.Routines;

namespace Engine.Loop;

/// Finds out what the game was busy with when a picture came late, and writes it into the log.
internal sealed class LatePictures(LogWriter log)
{
    /// Milliseconds that a picture may take before a player feels it, and those from which on a piece of work is told.
    private const double Late = 50;
    private const double Long = 3;
    private const int MostTold = 6;

    /// The loading picture stands until the world's first is seen, and of those handed over meanwhile this one is the last to wait for it.
    private const int UntilSeen = 4;

    private readonly List<(double Milliseconds, object Part)> _long = [];
    private long _shown = Stopwatch.GetTimestamp();
    private long _last = Stopwatch.GetTimestamp();
    private TimeSpan _pauses = GC.GetTotalPauseDuration();
    private int _updates;
    private int _worlds;

    /// The part has just done its work: the time since the one before was its own.
    public void Done(object part)
    {
        var now = Stopwatch.GetTimestamp();
        if (Between(_last, now) is var took and > Long)
            _long.Add((took, part));
        _last = now;
    }

    /// An update begins: the time before it was nobody's.
    public void Begin()
    {
        _updates++;
        _last = Stopwatch.GetTimestamp();
    }

    /// A picture has been handed over; one of the world, if no loading picture stands before it.
    public void Shown(bool isWorld)
    {
        var took = Between(_shown, _last);
        var pauses = GC.GetTotalPauseDuration();
        if (took > Late)
            log.Info(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"A picture took {took:0} ms with {_updates} updates, the collector {(pauses - _pauses).TotalMilliseconds:0} of them: "
                        + $"{string.Join(", ", _long.OrderByDescending(one => one.Milliseconds).Take(MostTold).Select(Tell))}"
                )
            );
        if (isWorld && ++_worlds == UntilSeen)
            log.Info("The world takes the place of the loading picture.");
        _long.Clear();
        _shown = _last;
        _pauses = pauses;
        _updates = 0;
    }

    private static double Between(long from, long to) => Stopwatch.GetElapsedTime(from, to).TotalMilliseconds;

    private static string Tell((double Milliseconds, object Part) one) =>
        string.Create(CultureInfo.InvariantCulture, $"{NameOf(one.Part)} {one.Milliseconds:0}");

    private static string NameOf(object part) =>
        part switch
        {
            string name => name,
            SceneComponent component => $"{component.GetType().Name} of {component.SceneObject.Name}",
            _ => RoutineName.Of(part),
        };
}
