namespace Korrin.UI;

/// Shows sticks and areas for fingers once the screen was touched, until another device is used again.
public sealed class TouchControls : SceneComponent
{
    /// Seconds after a touch in which the mouse does not count: a screen that is touched moves it, too.
    private const double Patience = 0.5;
    private double _lastTouch = double.NegativeInfinity;

    public required SceneObject Controls { get; init; }

    protected override void OnEnabled() => Controls.IsActive = false;

    protected override void OnFrame()
    {
        if (Input.Touches.Length > 0)
            _lastTouch = Clock.RealNow;
        var isTouched = Controls.IsActive ? Clock.RealNow < _lastTouch + Patience || !Input.IsAnyDown : Clock.RealNow == _lastTouch;
        if (Controls.IsActive != isTouched)
            Controls.IsActive = isTouched;
    }
}
