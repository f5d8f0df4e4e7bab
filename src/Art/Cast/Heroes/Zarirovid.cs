using static Art.Cast.Regions;

namespace Art.Cast;

/// A trapper with curved blades. Lean, mustard coat with a high collar, bone-white hooks, crested half mask.
public sealed class Zarirovid : Costume
{
    public Paint Cloth { get; init; } = 0xD9A21E;
    public Paint Trim { get; init; } = 0x8F5F16;
    public Paint Ivory { get; init; } = 0xF3EAD2;
    public Paint Trousers { get; init; } = 0x3B4030;
    public Paint Skin { get; init; } = 0xD39C74;
    public Paint Leather { get; init; } = 0x4A3226;

    public Zarirovid() =>
        Build = new()
        {
            Height = 1.90f,
            Legs = 1.04f,
            Shoulders = 0.98f,
            Ribs = 0.92f,
            Waist = 0.86f,
            Hips = 0.88f,
            ArmGirth = 0.88f,
            LegGirth = 0.88f,
            Muscle = 0.9f,
            Head = 1.02f,
            Jaw = 0.95f,
        };

    protected override Wardrobe Cut()
    {
        var body = new Face
        {
            Frown = 20,
            Smile = -0.002f,
            Iris = 0xC98A1E,
            Brow = 0x2A1E18,
        }.Draw(Skin);
        body.Add(On(BodyPart.Torso, BodyPart.Arm, BodyPart.Leg, BodyPart.Foot), Trousers);
        body.Add(On(BodyPart.Hand), Leather);
        var wearer = new Wardrobe(Build, body);

        var cloth = new Pattern(Cloth);
        cloth.Add(
            spot => spot.Part == BodyPart.Torso && spot.At.Z > 0 ? MathF.Abs(spot.At.X - 0.05f * (spot.At.Y - 1.0f) * 2) - 0.004f : 1,
            Trim
        );
        cloth.Add(Arm(0.43f), Trim);
        cloth.Add(spot => spot.Part is BodyPart.Torso ? 1.505f - spot.At.Y + 0.2f * MathF.Abs(spot.At.X) : 1, Trim);
        cloth.Add(Below(0.36f).And(On(BodyPart.Costume)), Trim);
        new Coat
        {
            Hem = 0.30f,
            Cutaway = 0.42f,
            Gap = 40,
            HemGap = 120,
            Flare = 0.13f,
            Looseness = 0.016f,
            Cuff = 0.012f,
            Sleeve = 0.50f,
        }.Put(wearer, cloth);

        AddCollar(wearer);
        AddStraps(wearer);
        AddMask(wearer);
        foreach (var side in new[] { Side.Right, Side.Left })
            AddHook(wearer, side);
        var boots = new Pattern(Leather)
            .Add(Below(0.022f), 0x241812)
            .Add(spot => MathF.Abs(MathF.Sin((spot.At.Y - spot.At.Z * 0.5f) * 62)) * 0.016f - 0.003f, Trim);
        wearer.Add(Garment.Cut(wearer, Below(0.42f).And(On(BodyPart.Leg, BodyPart.Foot)), _ => 0.010f, boots, Finish.Leather, 3));
        return wearer;
    }

    /// A collar that reaches up to the ears and is open in front.
    private void AddCollar(Wardrobe wearer)
    {
        var columns = Enumerable
            .Range(0, 13)
            .Select(i =>
            {
                var (sin, cos) = MathF.SinCos((34 + 292f * i / 12) * MathF.PI / 180);
                return Enumerable
                    .Range(0, 4)
                    .Select(node =>
                    {
                        var up = node / 3f;
                        var front = MathF.Max(0, cos);
                        return new Vector3(
                            sin * (0.105f + 0.040f * up),
                            1.545f + 0.02f * -cos + up * (0.175f - 0.07f * front),
                            cos * (0.088f + 0.036f * up) - 0.014f
                        );
                    })
                    .ToArray();
            })
            .ToArray();
        var cage = new Cage();
        var outside = Rows(0.005f);
        var inside = Rows(-0.005f);
        cage.AddTube(BodyPart.Costume, outside, closed: false);
        cage.AddTube(BodyPart.Costume, inside, closed: false, flip: true);
        cage.AddTube(BodyPart.Costume, [outside[^1], inside[^1]], closed: false);
        cage.AddTube(
            BodyPart.Costume,
            [inside.Select(row => row[0]).ToArray(), outside.Select(row => row[0]).ToArray()],
            closed: false,
            flip: true
        );
        cage.AddTube(BodyPart.Costume, [inside.Select(row => row[^1]).ToArray(), outside.Select(row => row[^1]).ToArray()], closed: false);
        wearer.Add(cage, new Pattern(Cloth).Add(spot => 1.703f - spot.At.Y - 0.07f * spot.At.Z, Trim), Finish.Cloth, 1);

        int[][] Rows(float offset) =>
            Enumerable
                .Range(0, 4)
                .Select(node =>
                    cage.AddRing(
                        columns.Select(column =>
                            column[node] + Vector3.Normalize(new Vector3(column[node].X, 0, column[node].Z + 0.014f)) * offset
                        ),
                        SkinWeights.Mix(Bone.UpperChest, Bone.Neck, 0.15f * node)
                    )
                )
                .ToArray();
    }

    private void AddStraps(Wardrobe wearer)
    {
        wearer.Add(Strap.Along(wearer.Skin, Strap.Waist(1.055f), 0.045f, 0.012f, lift: 0.020f, closed: true), Leather, Finish.Leather);
        Vector3[] baldric =
        [
            new(-0.125f, 1.535f, 0.05f),
            new(-0.050f, 1.42f, 0.15f),
            new(0.060f, 1.26f, 0.13f),
            new(0.135f, 1.09f, 0.05f),
            new(0.10f, 1.12f, -0.08f),
            new(-0.01f, 1.30f, -0.13f),
            new(-0.100f, 1.48f, -0.12f),
        ];
        wearer.Add(Strap.Along(wearer.Skin, baldric, 0.036f, 0.010f, lift: 0.016f, closed: true), Leather, Finish.Leather);
        foreach (var (x, y) in new[] { (-0.020f, 1.375f), (0.022f, 1.315f), (0.062f, 1.250f) })
            wearer.Add(
                Plate.Cut(
                    wearer.Skin,
                    [
                        new(x - 0.016f, y + 0.022f, 0.15f),
                        new(x + 0.020f, y + 0.002f, 0.15f),
                        new(x + 0.008f, y - 0.026f, 0.15f),
                        new(x - 0.024f, y - 0.004f, 0.15f),
                    ],
                    0.040f,
                    0.008f
                ),
                Ivory,
                Finish.Leather
            );
    }

    /// A mask that covers brow and nose and rises to a crest of three swept blades.
    private void AddMask(Wardrobe wearer)
    {
        Region mask = spot =>
            spot.Part == BodyPart.Head
                ? MathF.Max(
                    1.722f
                        + 0.55f * MathF.Max(0, MathF.Abs(spot.At.X) - 0.018f)
                        - 0.5f * MathF.Max(0, 0.02f - MathF.Abs(spot.At.X))
                        - spot.At.Y,
                    MathF.Max(-0.035f - spot.At.Z, spot.At.Y - 1.818f)
                )
                : 1;
        float Eye(Spot spot)
        {
            var x = MathF.Abs(spot.At.X) - 0.032f;
            return spot.At.Z < 0.02f
                ? 1
                : MathF.Max(MathF.Abs(spot.At.Y - 1.7555f - x * 0.45f) - 0.0062f + MathF.Abs(x) * 0.16f, MathF.Abs(x) - 0.0185f);
        }

        var horn = new Pattern(Ivory).Add(spot => Eye(spot) - 0.006f, Trim).Add(Eye, Paint.Light(0xFFD257, 0.8f));
        wearer.Add(Garment.Cut(wearer, mask, _ => 0.008f, horn, Finish.Leather, 2));
        HeadKit.AddCap(wearer, HeadKit.Hairline(1.812f, 1.690f, 1.735f), 0x2A1E18, 0.013f);
        HeadKit.AddEars(wearer, Skin);
        foreach (var (x, high, back) in new[] { (0f, 0.150f, 0.20f), (0.030f, 0.105f, 0.175f), (-0.030f, 0.105f, 0.175f) })
            wearer.Add(
                Loft.Along(
                    [
                        new(x * 0.7f, 1.795f, 0.102f),
                        new(x, 1.855f, 0.085f),
                        new(x * 1.3f, 1.855f + high * 0.62f, 0.02f),
                        new(x * 1.7f, 1.855f + high, -back * 0.55f),
                        new(x * 2.0f, 1.850f + high * 0.93f, -back),
                    ],
                    place => (0.011f * (1 - place * 0.75f), 0.004f + 0.034f * MathF.Sin(MathF.Min(1, place * 0.93f + 0.07f) * MathF.PI)),
                    _ => Bone.Head,
                    14,
                    8,
                    Vector3.UnitZ
                ),
                new Pattern(Ivory).Add(spot => spot.At.Z + 0.06f, Cloth),
                Finish.Leather
            );
    }

    /// A broad crescent that curls forwards over the knuckles.
    private void AddHook(Wardrobe wearer, Side side)
    {
        var grip = Held.Centre(side);
        var fingers = Joints.ArmDirection.On(side);
        SkinWeights hand = Bone.RightHand.On(side);
        wearer.Add(
            Loft.Along([grip - Vector3.UnitZ * 0.075f, grip, grip + Vector3.UnitZ * 0.085f], _ => (0.015f, 0.015f), _ => hand, 5),
            Leather,
            Finish.Leather
        );
        Vector3 At(float forward, float along) => grip + Vector3.UnitZ * forward + fingers * along;
        wearer.Add(
            Loft.Along(
                [At(0.070f, -0.01f), At(0.170f, 0.00f), At(0.275f, 0.070f), At(0.315f, 0.190f), At(0.265f, 0.310f), At(0.150f, 0.375f)],
                place => (0.0065f * (1 - place * 0.6f), 0.010f + 0.030f * MathF.Sin(MathF.Min(1, place * 0.90f + 0.10f) * MathF.PI)),
                _ => hand,
                22,
                8,
                fingers
            ),
            new Pattern(Ivory),
            Finish.Enamel
        );
    }
}
