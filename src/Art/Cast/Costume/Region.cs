namespace Art.Cast;

/// The distance from a spot to a shape on the body, in metres; negative inside.
public delegate float Region(Spot spot);

public static class Regions
{
    private static readonly Vector3 Shoulder = Joints.Standard[Bone.RightUpperArm];

    public static readonly Region Everywhere = _ => -1;
    public static readonly Region RightSide = spot => -spot.At.X;
    public static readonly Region LeftSide = spot => spot.At.X;
    public static readonly Region Front = spot => -spot.At.Z;
    public static readonly Region Back = spot => spot.At.Z;

    public static Region Above(float height) => spot => height - spot.At.Y;

    public static Region Below(float height) => spot => spot.At.Y - height;

    public static Region On(params BodyPart[] parts) => spot => parts.Contains(spot.Part) ? -1 : 1;

    /// Metres from the shoulder joint along the resting arm; the hand begins at 0.56 and ends at 0.75.
    public static float AlongArm(Vector3 at) => Vector3.Dot(at with { X = MathF.Abs(at.X) } - Shoulder, Joints.ArmDirection);

    public static Region Arm(float from, float to = 1) =>
        spot => spot.Part is BodyPart.Arm or BodyPart.Hand ? MathF.Max(from - AlongArm(spot.At), AlongArm(spot.At) - to) : 1;

    public static Region And(this Region a, Region b) => spot => MathF.Max(a(spot), b(spot));

    public static Region Or(this Region a, Region b) => spot => MathF.Min(a(spot), b(spot));

    public static Region Not(this Region a) => spot => -a(spot);

    public static Region Grow(this Region a, float metres) => spot => a(spot) - metres;

    /// The border of a region, with a width.
    public static Region Edge(this Region a, float width) => spot => MathF.Abs(a(spot)) - width / 2;

    public static Region Ball(Vector3 centre, float radius) => spot => Vector3.Distance(spot.At, centre) - radius;

    /// Mirrors a region on the right side to the left one.
    public static Region BothSides(this Region right) =>
        spot =>
            right(
                spot with
                {
                    At = spot.At with { X = MathF.Abs(spot.At.X) },
                    Normal = spot.At.X < 0 ? spot.Normal with { X = -spot.Normal.X } : spot.Normal,
                }
            );

    /// A drawing wrapped around the trunk and its coat: x is metres to the right of the middle of the front, y the height.
    public static Region Wrapped(Func<Vector2, float> shape) =>
        spot =>
            spot.Part is BodyPart.Torso or BodyPart.Costume ? shape(new Vector2(MathF.Atan2(spot.At.X, spot.At.Z) * 0.17f, spot.At.Y)) : 1;

    /// A flat drawing on the front, or on the back if `behind` is true.
    public static Region Flat(Func<Vector2, float> shape, Vector2 at, bool behind = false) =>
        spot => spot.Normal.Z > 0 == behind ? 1 : shape(new Vector2(spot.At.X, spot.At.Y) - at);
}
