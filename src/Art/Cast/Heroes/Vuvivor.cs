using static Art.Cast.Regions;

namespace Art.Cast;

/// A fire captain. Long bronze coat, helmet with a neck flap, and a six-sided door plate that he throws.
public sealed class Vuvivor : Costume
{
    public Paint Cloth { get; init; } = 0xA9682F;
    public Paint Trim { get; init; } = 0x6B3A22;
    public Paint Stripe { get; init; } = 0xF6E7BE;
    public Paint Dark { get; init; } = 0x2A2730;
    public Paint Brass { get; init; } = 0xE0A23A;
    public Paint Skin { get; init; } = 0xB9805F;
    public Paint Beard { get; init; } = 0xD8D2CC;

    public Vuvivor() =>
        Build = new()
        {
            Height = 1.92f,
            Shoulders = 1.10f,
            Ribs = 1.10f,
            Waist = 1.14f,
            Hips = 1.05f,
            ArmGirth = 1.10f,
            LegGirth = 1.06f,
            Hands = 1.06f,
            Head = 1.05f,
            Neck = 1.12f,
            Nose = 1.4f,
        };

    public Paint Shield { get; init; } = 0x2A2730;

    /// The shield is strapped to the outside of the left forearm, so that it faces the attacker when he blocks.
    public override IReadOnlyList<Carried> Carries =>
        [
            new(
                "Shield",
                new DoorShield
                {
                    Rim = Cloth,
                    Ring = Trim,
                    Stripe = Stripe,
                    Plate = Shield,
                    Brass = Brass,
                },
                Bone.LeftLowerArm
            )
            {
                At = Joints.ArmDirection.On(Side.Left) * (0.62f * Joints.LowerArmLength) - Vector3.UnitZ * 0.080f,
            },
        ];

    protected override Wardrobe Cut()
    {
        var body = new Face
        {
            Brow = Beard,
            Iris = 0x4C6E8A,
            Frown = 14,
            BrowWeight = 1.5f,
            Age = 0.7f,
        }.Draw(Skin);
        body.Add(On(BodyPart.Torso, BodyPart.Arm, BodyPart.Leg, BodyPart.Foot, BodyPart.Hand), Dark);
        var wearer = new Wardrobe(Build, body);

        var cloth = new Pattern(Cloth);
        cloth.Add(spot => MathF.Abs(spot.At.Y - 0.555f) - 0.030f, Stripe);
        cloth.Add(spot => MathF.Abs(spot.At.Y - 0.555f) - 0.009f, Trim);
        cloth.Add(Arm(0.385f, 0.445f), Stripe);
        cloth.Add(Arm(0.405f, 0.425f), Trim);
        cloth.Add(Arm(0.505f), Trim);
        cloth.Add(spot => spot.Part == BodyPart.Torso ? MathF.Abs(spot.At.Y - 1.335f) - 0.026f : 1, Stripe);
        cloth.Add(spot => spot.Part == BodyPart.Torso ? MathF.Abs(spot.At.Y - 1.335f) - 0.008f : 1, Trim);
        cloth.Add(spot => spot.Part == BodyPart.Torso && spot.At.Z > 0 ? MathF.Abs(spot.At.X - 0.012f) - 0.0025f : 1, Trim);
        new Coat
        {
            Hem = 0.40f,
            Flare = 0.13f,
            Looseness = 0.022f,
            Cuff = 0.016f,
            Sleeve = 0.535f,
        }.Put(wearer, cloth);

        AddCollar(wearer);
        AddBelt(wearer);
        AddBoots(wearer);
        AddBeard(wearer);
        AddHelmet(wearer);
        return wearer;
    }

    private void AddCollar(Wardrobe wearer)
    {
        Region collar = spot =>
            spot.Part is BodyPart.Torso or BodyPart.Head ? MathF.Max(1.535f - spot.At.Y, spot.At.Y - 1.625f + 0.25f * spot.At.Z) : 1;
        wearer.Add(Garment.Cut(wearer, collar, at => 0.024f + 0.16f * MathF.Max(0, at.Y - 1.55f), Trim, Finish.Cloth, 12));
    }

    private void AddBelt(Wardrobe wearer)
    {
        wearer.Add(Strap.Along(wearer.Skin, Strap.Waist(1.060f), 0.055f, 0.014f, lift: 0.026f, closed: true), Dark, Finish.Leather);
        wearer.Add(
            Plate.Cut(
                wearer.Skin,
                [new(-0.04f, 1.085f, 0.12f), new(0.04f, 1.085f, 0.12f), new(0.04f, 1.020f, 0.12f), new(-0.04f, 1.020f, 0.12f)],
                0.050f,
                0.010f
            ),
            Brass,
            Finish.Enamel
        );
    }

    private void AddBoots(Wardrobe wearer)
    {
        var leather = new Pattern(0x3A3038).Add(Below(0.03f), 0x1B1920).Add(spot => MathF.Abs(spot.At.Y - 0.335f) - 0.02f, Stripe);
        wearer.Add(
            Garment.Cut(
                wearer,
                Below(0.37f).And(On(BodyPart.Leg, BodyPart.Foot)),
                at => at.Y > 0.2f ? 0.020f : 0.013f,
                leather,
                Finish.Leather,
                4
            )
        );
    }

    /// A broad moustache that runs into the whiskers.
    private void AddBeard(Wardrobe wearer)
    {
        HeadKit.AddEars(wearer, Skin);
        Vector3[] half =
        [
            new(0.003f, 1.702f, 0.112f),
            new(0.024f, 1.697f, 0.108f),
            new(0.042f, 1.684f, 0.092f),
            new(0.052f, 1.668f, 0.078f),
        ];
        HeadKit.AddLocks(wearer, Beard, 0.011f, 0.009f, half, [.. half.Select(point => point.On(Side.Left))]);
        Region whiskers = spot =>
        {
            var aside = MathF.Abs(spot.At.X);
            var mouth = MathF.Max(aside * 0.8f, MathF.Abs(spot.At.Y - 1.688f) * 1.3f) - 0.016f;
            return spot.Part == BodyPart.Head
                ? MathF.Max(
                    MathF.Max(spot.At.Y - 1.684f - 1.1f * MathF.Max(0, aside - 0.030f), -0.002f - spot.At.Z),
                    MathF.Max(1.625f - spot.At.Y, -mouth)
                )
                : 1;
        };
        wearer.Add(Garment.Cut(wearer, whiskers, _ => 0.011f, Beard, Finish.Cloth, 3));
    }

    private void AddHelmet(Wardrobe wearer)
    {
        var centre = new Vector3(0, 1.800f, -0.004f);
        Vector3 Shape(Vector3 at)
        {
            var brim = Math.Clamp((0.03f - at.Y) / 0.03f, 0, 1);
            var behind = Math.Clamp(-at.Z / 0.12f, 0, 1);
            return new Vector3(
                at.X * 0.90f,
                at.Y - brim * (0.010f + 0.040f * behind * behind) + at.Z * 0.10f,
                at.Z * (1.10f + 0.22f * brim * behind)
            );
        }

        var shell = new Pattern(Brass).Add(spot => spot.At.Y - 1.8105f - spot.At.Z * 0.1f, Trim);
        wearer.Add(
            Lathe.Turn(
                centre,
                Vector3.UnitY,
                [
                    (0.086f, 0.004f),
                    (0.128f, -0.012f),
                    (0.138f, -0.010f),
                    (0.136f, -0.004f),
                    (0.104f, 0.012f),
                    (0.101f, 0.035f),
                    (0.092f, 0.068f),
                    (0.068f, 0.096f),
                    (0.034f, 0.111f),
                    (0, 0.115f),
                ],
                Bone.Head,
                32,
                Shape
            ),
            shell,
            Finish.Enamel
        );

        // Comb from brow to nape, badge in front, cloth flap behind.
        wearer.Add(
            Loft.Along(
                [new(0, 1.846f, 0.112f), new(0, 1.905f, 0.070f), new(0, 1.934f, 0.000f), new(0, 1.905f, -0.072f), new(0, 1.845f, -0.112f)],
                place => (0.010f, 0.006f + 0.017f * MathF.Sin(place * MathF.PI)),
                _ => Bone.Head,
                14,
                8,
                Vector3.UnitZ,
                flat: true
            ),
            Trim,
            Finish.Enamel
        );
        wearer.Add(
            Lathe.Turn(
                new Vector3(0, 1.858f, 0.104f),
                new Vector3(0, 0.25f, 1),
                [(0.034f, -0.01f), (0.034f, 0.006f), (0.026f, 0.011f), (0, 0.012f)],
                Bone.Head,
                6
            ),
            Stripe,
            Finish.Enamel
        );
        var columns = Enumerable
            .Range(0, 7)
            .Select(i =>
            {
                var (sin, cos) = MathF.SinCos((100 + 160f * i / 6) * MathF.PI / 180);
                return Enumerable
                    .Range(0, 4)
                    .Select(node => new Vector3(
                        sin * (0.098f + 0.014f * node),
                        1.792f - 0.052f * node,
                        cos * (0.118f + 0.016f * node) - 0.012f
                    ))
                    .ToArray();
            })
            .ToArray();
        Sheet.Hang(wearer, Bone.Head, columns, 0.008f, new Pattern(Trim).Add(Below(1.665f), Stripe), stiffness: 0.25f);
    }
}
