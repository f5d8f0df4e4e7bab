namespace Art.Cast;

/// A key pose: the trunk as joint angles, the limbs as goals. Shared by all builds.
public sealed record KeyPose
{
    /// Metres, on the standard build, from the hips' place when standing.
    public Vector3 Hips { get; init; }

    /// The rotation of the whole figure around its hips.
    public Turn Body { get; init; }

    /// The rotation around the body's long axis, in degrees towards its right. For bodies that lie in the air.
    public float Roll { get; init; }

    public Turn Pelvis { get; init; }
    public Turn Spine { get; init; }
    public Turn Head { get; init; }

    public Arm RightArm { get; init; } = Arm.Hanging;
    public Arm LeftArm { get; init; } = Arm.Hanging;
    public Leg RightLeg { get; init; } = Leg.Standing;
    public Leg LeftLeg { get; init; } = Leg.Standing;

    public static readonly KeyPose Standing = new();

    /// The same pose with right and left exchanged.
    public KeyPose Mirrored =>
        new()
        {
            Hips = Hips with { X = -Hips.X },
            Body = Body.Mirrored,
            Roll = -Roll,
            Pelvis = Pelvis.Mirrored,
            Spine = Spine.Mirrored,
            Head = Head.Mirrored,
            RightArm = LeftArm,
            LeftArm = RightArm,
            RightLeg = LeftLeg,
            LeftLeg = RightLeg,
        };
}
