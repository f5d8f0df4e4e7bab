using System.Diagnostics;

namespace Engine.Desktop.Drawing;

/// Adapts the resolution of the world to the processor's speed when there is no graphics card.
internal sealed class Sharpness
{
    private const float Coarsest = 0.5f;
    private const float Finest = 0.75f;
    private const float Step = 0.06f; // shares of the window's edge

    /// Milliseconds from one picture to the next.
    private const float Late = 30;
    private const float Slow = 16.6f;
    private const float Quick = 12;
    private const int PicturesBetweenChanges = 25; // pictures between two changes

    private readonly Stopwatch _watch = new();
    private float _mean = (Slow + Quick) / 2;
    private int _pictures;

    public float Share { get; private set; } = Coarsest;

    /// Measures the time since the last picture. Call it at the same point of each picture that shows the world.
    public void Next()
    {
        var took = (float)_watch.Elapsed.TotalMilliseconds;
        if (_watch.IsRunning)
            _mean += (took - _mean) * 0.1f;
        _watch.Restart();
        // A single very slow picture, as after turning into a full street, lowers the resolution at once, without waiting for the average.
        var isLate = took > Late;
        if (++_pictures < PicturesBetweenChanges && !isLate)
            return;
        _pictures = 0;
        // The resolution rises only if the game still reaches 60 pictures a second.
        if (_mean > Slow || isLate)
            Share = Math.Max(Share - Step, Coarsest);
        else if (_mean < Quick)
            Share = Math.Min(Share + Step, Finest);
    }

    /// Stops the measurement until the next picture of the world.
    public void Rest() => _watch.Reset();
}
