namespace DefaultUtils;

/// A curve that several users can share, and that may loop.
public sealed class CurveData : Asset
{
    public required Curve Curve { get; init; }
    public bool LoopCurve { get; init; }

    /// The length of the stretch of the curve that is repeated.
    public float LoopLength { get; init; }

    public float GetValue(float time) => Curve.At(LoopCurve && time > LoopLength ? time % LoopLength : time);

    /// The curve's value at a share of the loop.
    public float GetDltValue(float dlt) => GetValue(LoopLength * dlt);
}
