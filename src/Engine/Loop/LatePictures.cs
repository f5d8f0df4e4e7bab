using System.Diagnostics;
using System.Globalization;
using Engine.Routines;

namespace Engine.Loop;

/// Finds out why a picture was late, and logs it.
internal sealed class LatePictures(LogWriter log)
{
    /// Milliseconds from which a picture counts as late, because players feel it, and from which a piece of work is logged.
    private const double Late = 50;
    private const double Long = 3;
    private const int MostTold = 6;

    /// The world pictures that must be submitted before the first of them is on screen and replaces the loading picture.
    private const int UntilSeen = 4;

    private readonly List<(double Milliseconds, object Part)> _long = [];
    private long _shown = Stopwatch.GetTimestamp();
    private long _last = Stopwatch.GetTimestamp();
    private TimeSpan _pauses = GC.GetTotalPauseDuration();
    private int _updates;
    private int _worlds;

    /// Called after each part's work: the time since the last call was spent by this part.
    public void Done(object part)
    {
        var now = Stopwatch.GetTimestamp();
        if (Between(_last, now) is var took and > Long)
            _long.Add((took, part));
        _last = now;
    }

    /// Called when an update begins. The time before it belongs to no part.
    public void Begin()
    {
        _updates++;
        _last = Stopwatch.GetTimestamp();
    }

    /// Called when a picture has been submitted. `isWorld` is true if it shows the world without a loading picture in front.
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
