namespace Korrin.Units.Animation;

/// A curve with its range.
public sealed record AnimatedCurveData
{
    public Curve Curve { get; init; } = Curve.Constant(0);
    public float ValueScaler { get; init; }
}
