namespace Art.Cast;

/// The goal of a foot. The axes are as for arms: x outwards, y up, z forwards.
public sealed record Leg
{
    public static readonly Leg Standing = Stand(0.13f, 0);

    /// For a foot on the ground: the ball of the foot, in metres of the standard build, relative to the spot below the hips. Otherwise the
    /// ankle relative to the hip, in leg lengths.
    public required Vector3 Foot { get; init; }

    public bool Planted { get; init; }

    /// The direction of the knee.
    public Vector3 Knee { get; init; } = new(0.15f, 0, 1);

    /// The rotations of the foot in degrees: toes outwards; and the heel raised (on the ground) or the toes pointed (in the air).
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
