namespace Korrin.Visuals;

/// How a link between two things looks.
public sealed record VisualLinkConfig
{
    /// Metres, from one end to the other.
    public Curve WidthCurve { get; init; } = Curve.Constant(0.1f);
    public required Material Material { get; init; }
    public int LineCount { get; init; } = 20;

    /// Metres that it rises in the middle.
    public float Amplitude { get; init; } = 1;

    /// Seconds in which the link grows, and shrinks again.
    public float StartEffectDuration { get; init; } = 0.4f;
}
