namespace Korrin.Units.Animation;

/// A curve and how far it reaches.
public sealed record AnimatedCurveData
{
    public Curve Curve { get; init; } = Curve.Constant(0);
    public float ValueScaler { get; init; }
}
