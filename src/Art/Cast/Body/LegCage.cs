namespace Art.Cast;

/// Legs and feet: rings of ten points, the first in front of the inner thigh, the fifth outermost, the last innermost.
public static class LegCage
{
    /// One ring: height and centre on the standard build, half the width, depth in front of and behind the centre, in metres.
    private readonly record struct LegRing(float Y, float X, float Z, float Width, float Front, float Back, SkinWeights Weights);

    private static readonly LegRing[] Rings =
    [
        new(0.880f, 0.093f, -0.004f, 0.081f, 0.088f, 0.094f, SkinWeights.Mix(Bone.RightGroin, Bone.RightUpperLeg, 0.35f)),
        new(0.800f, 0.097f, 0.000f, 0.077f, 0.088f, 0.084f, SkinWeights.Mix(Bone.RightGroin, Bone.RightUpperLeg, 0.85f)),
        new(0.690f, 0.102f, 0.002f, 0.069f, 0.080f, 0.074f, Bone.RightUpperLeg),
        new(0.590f, 0.107f, 0.003f, 0.057f, 0.066f, 0.062f, SkinWeights.Mix(Bone.RightUpperLeg, Bone.RightKnee, 0.35f)),
        new(0.515f, 0.110f, 0.004f, 0.052f, 0.058f, 0.054f, Bone.RightKnee),
        new(0.445f, 0.113f, -0.002f, 0.050f, 0.052f, 0.054f, SkinWeights.Mix(Bone.RightKnee, Bone.RightLowerLeg, 0.65f)),
        new(0.350f, 0.117f, -0.010f, 0.054f, 0.048f, 0.062f, Bone.RightLowerLeg),
        new(0.240f, 0.121f, -0.014f, 0.043f, 0.041f, 0.048f, Bone.RightLowerLeg),
        new(0.140f, 0.124f, -0.018f, 0.034f, 0.036f, 0.036f, SkinWeights.Mix(Bone.RightLowerLeg, Bone.RightFoot, 0.15f)),
    ];

    /// Rings that lead from the shin into the foot: upper and lower end, half the width.
    private readonly record struct FootRing(
        float TopY,
        float TopZ,
        float BottomY,
        float BottomZ,
        float Width,
        float X,
        SkinWeights Weights
    );

    private static readonly FootRing[] Feet =
    [
        new(0.098f, 0.028f, 0.058f, -0.072f, 0.036f, 0.125f, SkinWeights.Mix(Bone.RightLowerLeg, Bone.RightFoot, 0.7f)),
        new(0.086f, 0.052f, 0.006f, -0.070f, 0.037f, 0.126f, Bone.RightFoot),
        new(0.074f, 0.084f, 0.000f, -0.012f, 0.037f, 0.129f, Bone.RightFoot),
        new(0.058f, 0.124f, 0.000f, 0.070f, 0.045f, 0.135f, SkinWeights.Mix(Bone.RightFoot, Bone.RightToes, 0.25f)),
        new(0.046f, 0.162f, 0.000f, 0.135f, 0.047f, 0.140f, SkinWeights.Mix(Bone.RightFoot, Bone.RightToes, 0.8f)),
        new(0.036f, 0.196f, 0.004f, 0.190f, 0.037f, 0.143f, Bone.RightToes),
    ];

    public static void AddBoth(Cage cage, Joints joints, int[] pelvis)
    {
        var scale = joints.Scale;
        var front = cage.Add(new Vector3(0, joints.TorsoHeight(0.925f), 0.066f * scale), Bone.Hips);
        var crotch = cage.Add(new Vector3(0, joints.TorsoHeight(0.895f), 0), Bone.Hips);
        var back = cage.Add(new Vector3(0, joints.TorsoHeight(0.915f), -0.070f * scale), Bone.Hips);
        var lowest = new Dictionary<Side, int[]>();

        foreach (var side in new[] { Side.Right, Side.Left })
        {
            var top = new int[10];
            top[0] = front;
            top[8] = back;
            top[9] = crotch;
            for (var i = 1; i < 8; i++)
            {
                var ring = new LegRing(i < 4 ? 0.938f : 0.928f, 0.090f, -0.004f, 0.085f, 0.092f, 0.112f, default);
                var weights = SkinWeights.Mix(Bone.Hips, Bone.RightGroin, i is 1 or 7 ? 0.35f : 0.55f);
                top[i] = cage.Add(OnLeg(joints, ring, i).On(side), weights.On(side));
            }

            lowest[side] = top;
        }

        foreach (var (side, top) in lowest)
        {
            var flip = side == Side.Left;
            var half = Enumerable.Range(0, 9).Select(i => pelvis[side == Side.Right ? i : (16 - i) % 16]).ToArray();
            cage.AddTube(BodyPart.Torso, [half, top[..9]], closed: false, flip: !flip);

            var rings = new List<int[]> { top };
            rings.AddRange(
                Rings.Select(ring =>
                    cage.AddRing(Enumerable.Range(0, 10).Select(i => OnLeg(joints, ring, i).On(side)), ring.Weights.On(side))
                )
            );
            cage.AddTube(BodyPart.Leg, rings, flip: !flip);

            var foot = new List<int[]> { rings[^1] };
            foot.AddRange(
                Feet.Select(ring =>
                    cage.AddRing(Enumerable.Range(0, 10).Select(i => OnFoot(joints, ring, i).On(side)), ring.Weights.On(side))
                )
            );
            cage.AddTube(BodyPart.Foot, foot, flip: !flip);
            var toe = new Vector3(0.145f * scale + Aside(joints), 0.018f * joints.Scale, 0.212f * scale * joints.Build.Feet);
            cage.AddCap(BodyPart.Foot, foot[^1], toe.On(side), Bone.RightToes.On(side), flip: !flip);
        }
    }

    private static (float Sin, float Cos) Turn(int i) => MathF.SinCos((i + 1) * MathF.Tau / 10 - MathF.PI / 2);

    /// How far the leg is moved sideways by wider or narrower hips.
    private static float Aside(Joints joints) => joints[Bone.RightUpperLeg].X - 0.092f * joints.Scale;

    private static Vector3 OnLeg(Joints joints, LegRing ring, int i)
    {
        var (sin, cos) = Turn(i);
        var scale = joints.Scale;
        var girth = scale * joints.Build.LegGirth;
        var depth = cos > 0 ? ring.Front : ring.Back;
        var y = ring.Y > 0.9f ? joints.TorsoHeight(ring.Y) : ring.Y * joints.LegScale;
        return new Vector3(ring.X * scale + Aside(joints) + sin * ring.Width * girth, y, ring.Z * scale + cos * depth * girth);
    }

    private static Vector3 OnFoot(Joints joints, FootRing ring, int i)
    {
        var (sin, cos) = Turn(i);
        var scale = joints.Scale * joints.Build.Feet;
        var towardsTop = 0.5f + 0.5f * MathF.Sign(cos) * MathF.Pow(MathF.Abs(cos), 0.6f);
        return new Vector3(
            ring.X * joints.Scale + Aside(joints) + sin * ring.Width * scale,
            float.Lerp(ring.BottomY, ring.TopY, towardsTop) * scale,
            float.Lerp(ring.BottomZ, ring.TopZ, towardsTop) * scale
        );
    }
}
