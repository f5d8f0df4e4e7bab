using static Art.Cast.Regions;

namespace Art.Cast;

/// The pattern of a cloth. A single colour makes plain cloth.
public sealed record Cloth(Paint Color)
{
    public Paint? Stripes { get; init; }

    /// Metres from stripe to stripe, and the share of it that is coloured.
    public float Every { get; init; } = 0.06f;
    public float Share { get; init; } = 0.5f;

    /// Whether stripes run down the body instead of around it.
    public bool Upright { get; init; }

    /// The colour of cuffs, collar edge and hem.
    public Paint? Trim { get; init; }

    /// The colour of a line down the front.
    public Paint? Seam { get; init; }

    /// The colour of a band round the breast.
    public Paint? Band { get; init; }

    public static implicit operator Cloth(string color) => new((Paint)color);

    /// The cloth as a pattern. Trim is painted along the sleeve's end and the hem, if these are given.
    public Pattern ToPattern(float hem = 0, float sleeve = 1)
    {
        var pattern = new Pattern(Color);
        if (Stripes is { } stripes)
            pattern.Add(Upright ? Down : Round, stripes);
        if (Band is { } band)
            pattern.Add(spot => spot.Part == BodyPart.Torso ? MathF.Abs(spot.At.Y - 1.33f) - 0.034f : 1, band);
        if (Trim is { } trim)
            pattern.Add(Below(hem + 0.035f).And(On(BodyPart.Torso, BodyPart.Leg, BodyPart.Costume)).Or(Arm(sleeve - 0.045f)), trim);
        if (Seam is { } seam)
            pattern.Add(spot => spot.Part == BodyPart.Torso && spot.At.Z > 0 ? MathF.Abs(spot.At.X) - 0.004f : 1, seam);
        return pattern;
    }

    private float Round(Spot spot) => Wave(spot.Part is BodyPart.Arm or BodyPart.Hand ? AlongArm(spot.At) : spot.At.Y);

    private float Down(Spot spot) =>
        Wave(spot.Part is BodyPart.Arm or BodyPart.Hand ? spot.At.Z : MathF.Atan2(spot.At.X, spot.At.Z) * 0.17f);

    private float Wave(float along) => MathF.Abs(along / Every - MathF.Round(along / Every)) * Every - Every * Share / 2;
}
