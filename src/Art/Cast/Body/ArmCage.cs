namespace Art.Cast;

/// Arm and hand: rings of ten points that start at the armpit and run backwards over the top.
/// On the hand, points 3 to 7 are its back and the rest its palm; each pair of neighbours carries a finger.
public static class ArmCage
{
    /// One ring: its place along the bone, 0 to 1; half the thickness front to back and top to bottom, in metres; lift of the middle.
    private readonly record struct ArmRing(float Along, float Depth, float Height, float Lift, SkinWeights Weights);

    private static readonly ArmRing[] Upper =
    [
        new(0.10f, 0.064f, 0.069f, 0.004f, new(Bone.RightArmpit, 0.7f, Bone.RightShoulder, 0.2f, Bone.UpperChest, 0.1f)),
        new(0.27f, 0.061f, 0.064f, 0.006f, SkinWeights.Mix(Bone.RightArmpit, Bone.RightUpperArm, 0.6f)),
        new(0.48f, 0.052f, 0.053f, 0.002f, Bone.RightUpperArm),
        new(0.70f, 0.046f, 0.047f, 0, Bone.RightUpperArm),
        new(0.90f, 0.041f, 0.041f, 0, SkinWeights.Mix(Bone.RightUpperArm, Bone.RightElbow, 0.5f)),
    ];

    private static readonly ArmRing[] Lower =
    [
        new(0.01f, 0.040f, 0.040f, 0, Bone.RightElbow),
        new(0.13f, 0.043f, 0.042f, 0, SkinWeights.Mix(Bone.RightElbow, Bone.RightLowerArm, 0.6f)),
        new(0.32f, 0.045f, 0.040f, 0, Bone.RightLowerArm),
        new(0.58f, 0.037f, 0.033f, 0, SkinWeights.Mix(Bone.RightLowerArm, Bone.RightWrist, 0.4f)),
        new(0.84f, 0.030f, 0.025f, 0, SkinWeights.Mix(Bone.RightLowerArm, Bone.RightWrist, 0.8f)),
        new(1.00f, 0.029f, 0.021f, 0, SkinWeights.Mix(Bone.RightWrist, Bone.RightHand, 0.5f)),
    ];

    public static void Add(Cage cage, Joints joints, Side side, int[] armHole)
    {
        var flip = side == Side.Left;
        var rings = new List<int[]> { armHole };
        rings.AddRange(Upper.Select(ring => AddRing(ring, Bone.RightUpperArm, Bone.RightLowerArm)));
        rings.AddRange(Lower.Select(ring => AddRing(ring, Bone.RightLowerArm, Bone.RightHand)));
        cage.AddTube(BodyPart.Arm, rings, flip: flip);
        HandCage.Add(cage, joints, side, rings[^1]);

        int[] AddRing(ArmRing ring, Bone from, Bone to)
        {
            var middle = Vector3.Lerp(joints[from], joints[to], ring.Along) + Joints.BackOfHand * ring.Lift * joints.Scale;
            var girth = joints.Scale * joints.Build.ArmGirth;
            return cage.AddRing(
                Enumerable
                    .Range(0, 10)
                    .Select(i =>
                    {
                        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
                        var point = middle + (Joints.BackOfHand * -cos * ring.Height + new Vector3(0, 0, -sin * ring.Depth)) * girth;
                        return point.On(side);
                    }),
                ring.Weights.On(side)
            );
        }
    }
}
