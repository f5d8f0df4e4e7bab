using System.Diagnostics;

namespace Engine.Desktop.Drawing;

/// Draws the world as fine as the processor can in its time, when there is no graphics card.
internal sealed class Sharpness
{
    private const float Coarsest = 0.42f, Finest = 0.75f, Step = 0.06f; // shares of the window's edge
    private const float Slow = 23, Quick = 11;                          // milliseconds a picture
    private const int Patience = 25;                                    // pictures

    private readonly Stopwatch _watch = new();
    private float _mean = (Slow + Quick) / 2;
    private int _pictures;

    public float Share { get; private set; } = 0.5f;

    public void Begin() => _watch.Restart();

    public void End()
    {
        _mean += ((float)_watch.Elapsed.TotalMilliseconds - _mean) * 0.1f;
        if (++_pictures < Patience) return;
        _pictures = 0;
        if (_mean > Slow) Share = Math.Max(Share - Step, Coarsest);
        else if (_mean < Quick) Share = Math.Min(Share + Step, Finest);
    }
}
