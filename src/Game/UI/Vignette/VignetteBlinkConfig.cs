namespace Korrin.UI;

/// How the edge of the screen lights up and fades.
public sealed record VignetteBlinkConfig
{
    public Color ShowColor { get; init; }
    public Color HideColor { get; init; }
    /// How much of the show colour there is, from the beginning to the end.
    public Curve Curve { get; init; } = Curve.Line(0, 0, 1, 1);
    public float Duration { get; init; }
    public bool InterruptPreviousBlink { get; init; }
    public bool ImageAlwaysActive { get; init; }
    public bool Loop { get; init; }
}
