namespace Korrin.Session;

public sealed record MessageViewSettings
{
    /// The colour over the life of the text.
    public Gradient TextColor { get; init; } = new(new GradientKey(0, Color.White), new GradientKey(1, Color.White));

    /// Seconds.
    public Interval Lifetime { get; init; } = new(0.6f, 0.8f);

    /// Scale at the beginning and at the end.
    public Vector2 Size { get; init; } = Vector2.One;

    /// Degrees at the end.
    public Interval Rotation { get; init; }

    /// Metres that the text moves along the hit, and upwards.
    public Interval Along { get; init; }
    public Interval Up { get; init; }

    /// Two ranges of degrees by which the direction is turned. Each text uses one of them.
    public Interval AsideLeft { get; init; }
    public Interval AsideRight { get; init; }
}

/// The look of one text, with the curves that all texts share.
public readonly record struct MessageViewInfo(MessageViewSettings Look, Curve SizeCurve, Curve MoveCurve, Curve RotateCurve);
