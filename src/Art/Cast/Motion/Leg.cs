namespace Art.Cast;

/// Where a foot goes. Axes as for arms: x outwards, y up, z forwards.
public sealed record Leg
{
    public static readonly Leg Standing = Stand(0.13f, 0);

    /// The ball of the foot on the ground, in metres of the standard build from the spot below the hips;
    /// otherwise the ankle seen from the hip, in leg lengths.
    public required Vector3 Foot { get; init; }

    public bool Planted { get; init; }

    /// Where the knee points.
    public Vector3 Knee { get; init; } = new(0.15f, 0, 1);

    /// The foot's turns in degrees: toes outwards; heel raised (on the ground) or toes pointed (free).
    public float Outwards { get; init; } = 8;
    public float Point { get; init; }

    public static Leg Stand(float outwards, float forwards, float heading = 10, float heel = 0) =>
        new()
        {
            Foot = new Vector3(outwards, 0, forwards),
            Planted = true,
            Outwards = heading,
            Point = heel,
            Knee = new Vector3(MathF.Sin(Turn.Radians(heading)), 0, MathF.Cos(Turn.Radians(heading))),
        };

    public static Leg Free(float outwards, float up, float forwards, float point = 35) =>
        new() { Foot = new Vector3(outwards, up, forwards), Point = point };
}
