using System.Diagnostics;

namespace Engine.Loop;

/// Works out from the real clock how many updates are due before the next picture.
internal sealed class FramePace(FrameClock clock)
{
    /// A picture that takes this many times as long as usual is a hitch.
    private const double Hitch = 2;

    /// The weight of the last picture in the usual time. So a machine that is always slow soon has no hitches any more.
    private const double Weight = 0.1;

    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private double _last;
    private double _usual;
    private double _owed;

    /// The picture's place between the last two updates, 0 to 1.
    public float Share => (float)(_owed / clock.Step);

    /// Pictures a second, by the time between the last two.
    public float Rate { get; private set; }

    /// Waits for the time of the next picture.
    public int Next(float frameRate)
    {
        var start = frameRate > 0 ? _last + 1.0 / frameRate : 0;
        var now = _watch.Elapsed.TotalSeconds;
        while (now < start)
        {
            // The last 2 ms are waited for in a loop, because a sleeping thread may wake up to a millisecond late.
            if (start - now > 0.002)
                Thread.Sleep((int)((start - now) * 1000) - 1);
            else
                Thread.Yield();
            now = _watch.Elapsed.TotalSeconds;
        }
        var took = now - _last;
        _last = now;
        return DueAfter(took);
    }

    /// The number of updates due after a picture. Time that a slow machine cannot catch up on is dropped: the game slows down instead of
    /// jumping.
    internal int DueAfter(double took)
    {
        Rate = (float)(1 / Math.Max(took, 1e-6));
        // After a hitch only one update runs: catching up would cause the next hitch.
        var isHitch = took > clock.LongestFrame && took > _usual * Hitch;
        _usual += (took - _usual) * Weight;
        _owed += took;
        var most = isHitch ? 1 : Math.Max(1, (int)Math.Round(clock.LongestFrame / clock.Step));
        var due = Math.Min((int)(_owed / clock.Step), most);
        _owed = due == most ? 0 : _owed - due * clock.Step;
        return due;
    }
}
