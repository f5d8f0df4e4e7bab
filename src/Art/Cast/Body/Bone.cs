namespace Art.Cast;

/// Standard bones, then helpers that follow them at half the angle to keep joints full. The right and the left bone of a pair have
/// neighbouring numbers.
public enum Bone
{
    Hips,
    Spine,
    Chest,
    UpperChest,
    Neck,
    Head,

    RightShoulder,
    LeftShoulder,
    RightUpperArm,
    LeftUpperArm,
    RightLowerArm,
    LeftLowerArm,
    RightHand,
    LeftHand,
    RightThumb1,
    LeftThumb1,
    RightThumb2,
    LeftThumb2,
    RightIndex1,
    LeftIndex1,
    RightIndex2,
    LeftIndex2,
    RightMiddle1,
    LeftMiddle1,
    RightMiddle2,
    LeftMiddle2,
    RightRing1,
    LeftRing1,
    RightRing2,
    LeftRing2,
    RightLittle1,
    LeftLittle1,
    RightLittle2,
    LeftLittle2,

    RightUpperLeg,
    LeftUpperLeg,
    RightLowerLeg,
    LeftLowerLeg,
    RightFoot,
    LeftFoot,
    RightToes,
    LeftToes,

    RightArmpit,
    LeftArmpit,
    RightElbow,
    LeftElbow,
    RightWrist,
    LeftWrist,
    RightGroin,
    LeftGroin,
    RightKnee,
    LeftKnee,
}

public enum Side
{
    Right,
    Left,
}

public static class Bones
{
    public const int Count = (int)Bone.LeftKnee + 1;
    public const Bone FirstHelper = Bone.RightArmpit;

    /// Helpers that turn by a share of another bone's rotation.
    public static readonly (Bone Helper, Bone Follows, float Share)[] Halfway =
    [
        (Bone.RightArmpit, Bone.RightUpperArm, 0.55f),
        (Bone.LeftArmpit, Bone.LeftUpperArm, 0.55f),
        (Bone.RightElbow, Bone.RightLowerArm, 0.5f),
        (Bone.LeftElbow, Bone.LeftLowerArm, 0.5f),
        (Bone.RightGroin, Bone.RightUpperLeg, 0.5f),
        (Bone.LeftGroin, Bone.LeftUpperLeg, 0.5f),
        (Bone.RightKnee, Bone.RightLowerLeg, 0.5f),
        (Bone.LeftKnee, Bone.LeftLowerLeg, 0.5f),
    ];

    /// Returns the bone for a side, given the right-hand one.
    public static Bone On(this Bone right, Side side) => side == Side.Left && right >= Bone.RightShoulder ? right + 1 : right;

    public static Bone Parent(this Bone bone) =>
        bone switch
        {
            Bone.Hips => Bone.Hips,
            Bone.Spine => Bone.Hips,
            Bone.Chest => Bone.Spine,
            Bone.UpperChest => Bone.Chest,
            Bone.Neck => Bone.UpperChest,
            Bone.Head => Bone.Neck,
            Bone.RightShoulder or Bone.LeftShoulder => Bone.UpperChest,
            Bone.RightUpperLeg or Bone.LeftUpperLeg => Bone.Hips,
            Bone.RightThumb1 or Bone.RightIndex1 or Bone.RightMiddle1 or Bone.RightRing1 or Bone.RightLittle1 => Bone.RightHand,
            Bone.LeftThumb1 or Bone.LeftIndex1 or Bone.LeftMiddle1 or Bone.LeftRing1 or Bone.LeftLittle1 => Bone.LeftHand,
            Bone.RightArmpit or Bone.LeftArmpit => bone - Bone.RightArmpit + Bone.RightShoulder,
            Bone.RightElbow or Bone.LeftElbow => bone - Bone.RightElbow + Bone.RightUpperArm,
            Bone.RightWrist or Bone.LeftWrist => bone - Bone.RightWrist + Bone.RightLowerArm,
            Bone.RightGroin or Bone.LeftGroin => Bone.Hips,
            Bone.RightKnee or Bone.LeftKnee => bone - Bone.RightKnee + Bone.RightUpperLeg,
            _ => bone - 2,
        };
}
