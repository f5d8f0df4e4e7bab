namespace Korrin.UI;

/// How a list moves by itself. Times are seconds.
public sealed record MoveScrollConfig
{
    public float StartDelay { get; init; }
    public float Duration { get; init; }
    public Curve Ease { get; init; } = Curve.Line(0, 0, 1, 1);
    public int Loop { get; init; } = 1;
}
