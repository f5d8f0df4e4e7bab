namespace Art.Cast;

/// The head grows out of the neck: rings tilt from the nape to the chin, then level out to the crown.
public static class HeadCage
{
    /// Heights in front, at the side and behind; half the width; depth before and behind, from the middle of the head; squareness.
    private static readonly (TrunkRing Ring, float NeckShare)[] Rings =
    [
        //    front   side    back    width   front   back    square
        (new(1.606f, 1.622f, 1.650f, 0.0550f, 0.046f, 0.064f, 2.0f), 0.75f),
        (new(1.640f, 1.652f, 1.682f, 0.0580f, 0.066f, 0.072f, 2.0f), 0.35f),
        (new(1.648f, 1.668f, 1.708f, 0.0530f, 0.092f, 0.084f, 1.9f), 0),
        (new(1.668f, 1.690f, 1.734f, 0.0600f, 0.102f, 0.093f, 1.95f), 0),
        (new(1.692f, 1.712f, 1.756f, 0.0665f, 0.101f, 0.098f, 2.0f), 0),
        (new(1.716f, 1.734f, 1.774f, 0.0720f, 0.099f, 0.101f, 2.05f), 0),
        (new(1.742f, 1.756f, 1.790f, 0.0755f, 0.098f, 0.102f, 2.1f), 0),
        (new(1.768f, 1.778f, 1.804f, 0.0765f, 0.101f, 0.101f, 2.1f), 0),
        (new(1.800f, 1.806f, 1.822f, 0.0755f, 0.099f, 0.096f, 2.1f), 0),
        (new(1.834f, 1.836f, 1.842f, 0.0665f, 0.083f, 0.082f, 2.0f), 0),
        (new(1.864f, 1.864f, 1.862f, 0.0440f, 0.052f, 0.056f, 2.0f), 0),
    ];

    private const float Detail = 2.5f;

    public static void Add(Cage cage, Joints joints, int[] neck)
    {
        var rings = new List<int[]> { neck };
        foreach (var (ring, neckShare) in Rings)
            rings.Add(
                cage.AddRing(
                    Enumerable
                        .Range(0, TrunkRing.Columns)
                        .Select(column => OnHead(joints, ring.Point(column, TrunkRing.HeadColumns), neckShare)),
                    SkinWeights.Mix(Bone.Head, Bone.Neck, neckShare)
                )
            );

        cage.AddTube(BodyPart.Head, rings, detail: Detail);
        cage.AddCap(BodyPart.Head, rings[^1], OnHead(joints, new Vector3(0, 1.8780f, -0.002f), 0), Bone.Head);
    }

    private static Vector3 OnHead(Joints joints, Vector3 standard, float neckShare)
    {
        var build = joints.Build;
        var pivot = new Vector3(0, 1.645f, 0);
        var scale = float.Lerp(build.Head, build.Neck, neckShare);
        var jaw = float.Lerp(build.Jaw, 1, Math.Clamp((standard.Y - 1.66f) / 0.10f, 0, 1));
        jaw = float.Lerp(jaw, 1, neckShare);
        var lowFace = Math.Clamp((1.760f - standard.Y) / 0.115f, 0, 1) * (1 - neckShare);
        var shorter = build.Youth * 0.020f * lowFace * Math.Clamp(standard.Z / 0.08f, 0, 1);
        var cheeks = 1 + build.Youth * 0.05f * MathF.Sin(Math.Clamp((standard.Y - 1.66f) / 0.16f, 0, 1) * MathF.PI);
        var point = (standard + Vector3.UnitY * shorter - pivot) * new Vector3(scale * jaw * cheeks, build.Head, scale);
        return new Vector3(point.X * joints.Scale, joints.TorsoHeight(pivot.Y) + point.Y * joints.Scale, point.Z * joints.Scale);
    }
}
