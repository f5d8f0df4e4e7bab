namespace Korrin.Camera;

/// How fast the game runs over a stretch of real seconds.
public sealed record SlowMotionSettings
{
    public float Duration { get; init; }

    /// The speed of the game over the share of the duration.
    public Curve ScaleCurve { get; init; } = Curve.Constant(1);
}
