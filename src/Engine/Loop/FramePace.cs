using System.Diagnostics;

namespace Engine.Loop;

/// Tells from the real clock how many updates are due before the next picture.
internal sealed class FramePace(double step)
{
    /// What a slow machine cannot catch up on is forgotten: the game slows down, it does not jump.
    private const int MostUpdates = 5;

    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private double _last, _owed;

    /// How far the picture lies between the last two updates.
    public float Share => (float)(_owed / step);

    /// Waits for the time of the next picture.
    public int Next(int frameRate)
    {
        var start = frameRate > 0 ? _last + 1.0 / frameRate : 0;
        var now = _watch.Elapsed.TotalSeconds;
        while (now < start)
        {
            // A sleeping thread wakes late by up to a millisecond or so.
            if (start - now > 0.002) Thread.Sleep((int)((start - now) * 1000) - 1);
            else Thread.Yield();
            now = _watch.Elapsed.TotalSeconds;
        }
        _owed += now - _last;
        _last = now;
        var due = Math.Min((int)(_owed / step), MostUpdates);
        _owed = due == MostUpdates ? 0 : _owed - due * step;
        return due;
    }
}
