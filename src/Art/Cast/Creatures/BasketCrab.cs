namespace Art.Cast;

/// A crab that carries a picnic basket away.
public sealed class BasketCrab : Creature
{
    private static readonly BodySkeleton Own = BodySkeleton.Of(
        (Bone.Hips, Bone.Hips, new(0, 0.34f, 0)),
        (Bone.RightUpperArm, Bone.Hips, new(0.26f, 0.34f, 0.22f)),
        (Bone.RightLowerArm, Bone.RightUpperArm, new(0.46f, 0.42f, 0.40f)),
        (Bone.RightHand, Bone.RightLowerArm, new(0.36f, 0.40f, 0.60f)),
        (Bone.RightUpperLeg, Bone.Hips, new(0.32f, 0.30f, 0.10f)),
        (Bone.RightLowerLeg, Bone.Hips, new(0.34f, 0.30f, -0.05f)),
        (Bone.RightFoot, Bone.Hips, new(0.30f, 0.30f, -0.20f))
    );

    public Paint Shell { get; init; } = 0xE8553A;
    public Paint Belly { get; init; } = 0xFFD9A8;
    public Paint Wicker { get; init; } = 0xC79A55;
    public Paint Cloth { get; init; } = 0xD8382F;

    public BasketCrab() => Build = new() { Height = 0.95f };

    public override BodySkeleton Skeleton => Own;

    protected override Wardrobe Cut()
    {
        var body = Wardrobe.ForThing();
        var joints = Own.Joints;
        var shell = new Pattern(Shell).Add(spot => spot.At.Y - 0.29f, Belly);
        body.Add(
            Lathe.Turn(
                new(0, 0.32f, 0),
                Vector3.UnitY,
                [(0, -0.10f), (0.22f, -0.09f), (0.34f, -0.02f), (0.36f, 0.03f), (0.30f, 0.10f), (0.15f, 0.14f), (0, 0.145f)],
                Bone.Hips,
                24,
                at => at with { X = at.X * 1.12f, Z = at.Z * 0.82f }
            ),
            shell,
            new Finish(0.6f)
        );

        var wicker = new Pattern(Wicker).Add(
            spot => MathF.Sin(spot.At.Y * 130) * MathF.Sin(MathF.Atan2(spot.At.X, spot.At.Z) * 24) * 0.01f - 0.002f,
            0x94692F
        );
        body.Add(
            Lathe.Turn(
                new(0, 0.45f, -0.02f),
                Vector3.UnitY,
                [(0, -0.01f), (0.20f, 0), (0.25f, 0.20f), (0.265f, 0.205f), (0.265f, 0.225f), (0.235f, 0.225f), (0.18f, 0.20f), (0, 0.20f)],
                Bone.Hips,
                20,
                at => at with { Z = at.Z * 0.8f }
            ),
            wicker,
            Finish.Leather
        );
        body.Add(
            Loft.Along(
                [
                    new(-0.24f, 0.66f, -0.02f),
                    new(-0.17f, 0.86f, -0.02f),
                    new(0, 0.93f, -0.02f),
                    new(0.17f, 0.86f, -0.02f),
                    new(0.24f, 0.66f, -0.02f),
                ],
                _ => (0.020f, 0.014f),
                _ => Bone.Hips,
                14,
                8,
                Vector3.UnitZ
            ),
            wicker,
            Finish.Leather
        );
        body.Add(
            Lathe.Turn(
                new(0, 0.655f, -0.02f),
                Vector3.UnitY,
                [(0.27f, -0.05f), (0.255f, 0.02f), (0.16f, 0.055f), (0, 0.07f)],
                Bone.Hips,
                20,
                at => at with { Z = at.Z * 0.8f }
            ),
            new Pattern(0xFFF8EE).Add(spot => MathF.Sin(spot.At.X * 62) * MathF.Sin(spot.At.Z * 62) * 0.01f, Cloth),
            Finish.Cloth
        );
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            body.Add(
                Loft.Along(
                    [new Vector3(0.09f, 0.40f, 0.24f).On(side), new Vector3(0.11f, 0.56f, 0.32f).On(side)],
                    _ => (0.018f, 0.018f),
                    _ => Bone.Hips,
                    4
                ),
                Shell,
                Finish.Leather
            );
            body.Add(
                Lathe.Turn(
                    new Vector3(0.112f, 0.575f, 0.325f).On(side),
                    new Vector3(0, 0.1f, 1),
                    [(0, -0.045f), (0.044f, -0.01f), (0.040f, 0.02f), (0, 0.042f)],
                    Bone.Hips,
                    14
                ),
                new Pattern(0xFFFFFF).Add(
                    spot => Vector3.Distance(spot.At, new Vector3(0.108f, 0.575f, 0.370f).On(side)) - 0.022f,
                    0x1A1416
                ),
                Finish.Enamel
            );
            AddClaw(body, joints, side);
            foreach (var (leg, z) in new[] { (Bone.RightUpperLeg, 0.12f), (Bone.RightLowerLeg, -0.06f), (Bone.RightFoot, -0.26f) })
            {
                var hip = joints[leg].On(Side.Right);
                body.Add(
                    Loft.Along(
                        [
                            hip.On(side),
                            (hip + new Vector3(0.20f, 0.16f, z * 0.5f)).On(side),
                            (hip + new Vector3(0.36f, -0.06f, z)).On(side),
                            new Vector3(hip.X + 0.40f, 0.01f, hip.Z + z * 1.2f).On(side),
                        ],
                        place => (0.036f * (1.1f - place * 0.8f), 0.036f * (1.1f - place * 0.8f)),
                        _ => leg.On(side),
                        10,
                        8
                    ),
                    Shell,
                    new Finish(0.6f)
                );
            }
        }
        return body;
    }

    private void AddClaw(Wardrobe body, Joints joints, Side side)
    {
        var a = joints[Bone.RightUpperArm].On(side);
        var b = joints[Bone.RightLowerArm].On(side);
        var c = joints[Bone.RightHand].On(side);
        body.Add(Loft.Along([a, b], _ => (0.040f, 0.040f), _ => Bone.RightUpperArm.On(side), 5, 8), Shell, new Finish(0.6f));
        body.Add(Loft.Along([b, c], _ => (0.042f, 0.042f), _ => Bone.RightLowerArm.On(side), 5, 8), Shell, new Finish(0.6f));
        foreach (var (up, far) in new[] { (0.07f, 0.30f), (-0.05f, 0.24f) })
            body.Add(
                Loft.Along(
                    [c, c + new Vector3(-0.01f, up, 0.12f).On(side), c + new Vector3(-0.06f, up * 0.4f, far).On(side)],
                    place => (0.062f * MathF.Sin(0.5f + place * 2.5f), 0.075f * MathF.Sin(0.5f + place * 2.5f)),
                    _ => Bone.RightHand.On(side),
                    8,
                    8
                ),
                new Pattern(Shell).Add(spot => c.Z + far - 0.07f - spot.At.Z, Belly, 0.05f),
                new Finish(0.6f)
            );
    }
}
