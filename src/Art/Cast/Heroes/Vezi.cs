using static Art.Cast.Regions;

namespace Art.Cast;

/// A dock giant who throws whatever he finds. Blue skin like split stone, a rope harness, orange chalk on the hands.
public sealed class Vezi : Costume
{
    public Paint Skin { get; init; } = 0x6C8CB0;
    public Paint Groove { get; init; } = 0x33486B;
    public Paint Chalk { get; init; } = 0xFF8A3A;
    public Paint Trousers { get; init; } = 0xB99B6B;
    public Paint Seam { get; init; } = 0x76603F;
    public Paint Hemp { get; init; } = 0xE6CC94;

    public Vezi()
    {
        Manner = "Heavy";
        Build = new()
        {
            Height = 2.42f,
            Legs = 0.84f,
            Arms = 1.16f,
            Head = 0.92f,
            Neck = 1.28f,
            Shoulders = 1.55f,
            Ribs = 1.48f,
            Waist = 1.50f,
            Hips = 1.32f,
            ArmGirth = 1.80f,
            LegGirth = 1.42f,
            Hands = 1.62f,
            Feet = 1.38f,
            Muscle = 1.7f,
            Jaw = 1.20f,
        };
    }

    private static readonly SplitStone Stone = new(120, Below(0.70f).Or(Ball(new Vector3(0, 1.70f, 0), 0.165f)));

    protected override Wardrobe Cut()
    {
        var body = new Pattern(Skin);
        body.Add(Everywhere, spot => Paint.Mix(Skin, 0x8FAFCF, Stone.Shade(spot) * 0.55f));
        body.Add(Stone.Cracks, Groove);
        body.Add(Arm(0.40f), Chalk, 0.16f);
        body.Add(Arm(0.40f).And(Stone.Cracks), 0xA84A1E);
        new Face
        {
            EyeSize = 0.95f,
            Iris = Chalk,
            Frown = 16,
            Brow = Groove,
            BrowWeight = 1.7f,
            Lips = 0x51688E,
            Smile = -0.001f,
        }.Draw(body);
        var wearer = new Wardrobe(Build, body, Finish.Cloth, Stone.Carve);

        AddTrousers(wearer);
        AddBoots(wearer);
        AddHarness(wearer);
        HeadKit.AddCap(wearer, HeadKit.Hairline(1.860f, 1.690f, 1.745f).And(Below(1.842f)), Groove, 0.012f); // tells the head from the neck
        AddCap(wearer);
        HeadKit.AddEars(wearer, Skin);
        return wearer;
    }

    private void AddTrousers(Wardrobe wearer)
    {
        Region trousers = spot =>
            spot.Part switch
            {
                BodyPart.Torso => spot.At.Y - 1.075f,
                BodyPart.Leg => 0.215f - spot.At.Y,
                _ => 1,
            };
        var cloth = new Pattern(Trousers)
            .Add(spot => spot.Part == BodyPart.Leg ? spot.At.Y - 0.275f : 1, 0xD9C08F)
            .Add(spot => spot.Part == BodyPart.Leg ? MathF.Abs(spot.At.Y - 0.278f) - 0.003f : 1, Seam)
            .Add(
                spot =>
                    spot.Part == BodyPart.Leg
                        ? Stencil.Box(new Vector2(spot.At.X, spot.At.Y), new Vector2(0.12f, 0.52f), 0.085f, 0.13f)
                            + (spot.Normal.Z > 0 ? 0 : 1)
                        : 1,
                Seam
            );
        wearer.Add(Garment.Cut(wearer, trousers, at => at.Y < 0.275f ? 0.024f : 0.014f, cloth, Finish.Cloth, 8));
        wearer.Add(Strap.Along(wearer.Skin, Strap.Waist(1.070f), 0.050f, 0.020f, lift: 0.008f, closed: true), Rope(30), Finish.Cloth);
    }

    private void AddBoots(Wardrobe wearer)
    {
        var leather = new Pattern(0x54402F)
            .Add(Below(0.028f), 0x2A2220)
            .Add(spot => spot.Part == BodyPart.Foot ? 0.150f + 0.5f * spot.At.Y - spot.At.Z : 1, 0x8C98A8)
            .Add(spot => MathF.Abs(spot.At.Y - 0.185f) - 0.012f, Seam);
        wearer.Add(Garment.Cut(wearer, Below(0.200f).And(On(BodyPart.Leg, BodyPart.Foot)), _ => 0.014f, leather, Finish.Leather, 3));
    }

    /// Two loops of heavy rope that cross in front and behind, with a ring where they meet.
    private void AddHarness(Wardrobe wearer)
    {
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            Vector3[] loop =
            [
                new(0.125f, 1.545f, 0.03f),
                new(0.085f, 1.45f, 0.14f),
                new(0, 1.345f, 0.16f),
                new(-0.115f, 1.23f, 0.11f),
                new(-0.165f, 1.16f, 0),
                new(-0.105f, 1.24f, -0.12f),
                new(0, 1.345f, -0.15f),
                new(0.085f, 1.46f, -0.14f),
            ];
            wearer.Add(
                Strap.Along(wearer.Skin, [.. loop.Select(point => point.On(side))], 0.038f, 0.034f, closed: true, sides: 8),
                Rope(34),
                Finish.Cloth
            );
        }

        var ring = wearer.Skin.Nearest(new Vector3(0, 1.345f, 0.16f));
        wearer.Add(
            Lathe.Turn(ring.Standard + ring.Normal * 0.030f, ring.Normal, Lathe.Tyre(0.042f, 0.010f, 0.010f), Bone.Chest, 24),
            0x4A4E5E,
            Finish.Enamel
        );
    }

    /// A flat dock cap, far too small for him.
    private void AddCap(Wardrobe wearer)
    {
        var wool = new Pattern(0x2E3B52).Add(Below(1.862f), Chalk);
        wearer.Add(
            Lathe.Turn(
                new Vector3(0, 1.838f, -0.004f),
                new Vector3(0.08f, 1, -0.12f),
                [
                    (0.070f, 0.000f),
                    (0.088f, 0.002f),
                    (0.091f, 0.014f),
                    (0.088f, 0.028f),
                    (0.093f, 0.036f),
                    (0.086f, 0.054f),
                    (0.050f, 0.068f),
                    (0, 0.072f),
                ],
                Bone.Head,
                24
            ),
            wool,
            Finish.Cloth
        );
    }

    private Pattern Rope(float turns) =>
        new Pattern(Hemp).Add(
            spot => MathF.Sin((spot.At.X * 2.2f + spot.At.Y * 1.4f + spot.At.Z * 2.0f) * turns * 4) * 0.004f + 0.001f,
            0xB18F52,
            0.003f
        );
}
