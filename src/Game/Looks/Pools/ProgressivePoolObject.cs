/*
 * Counts down from HideTime after each switching on, and returns the element when nothing is left.
 */
namespace Korrin.Visuals;

/// Returns to its pool by itself after HideTime.
public class ProgressivePoolObject : PoolableElement
{
    private float _left;
    private int _firstFrame;

    public bool AutoHide { get; set; } = true;

    /// Seconds.
    public float HideTime { get; set; } = 0.5f;

    protected override void OnEnabled()
    {
        // Read only here, so a HideTime set during preparation counts, and a later change waits
        // for the next use.
        _left = HideTime;
        _firstFrame = Clock.Frame;
    }

    protected override void OnFrame()
    {
        if (!AutoHide || Clock.Frame == _firstFrame)
            return;
        _left -= Clock.Delta;
        if (_left <= 0)
            ReturnElement();
    }

    protected override void OnDisabled()
    {
        Reset();
        StopRoutines();
    }

    protected virtual void Reset() { }
}
