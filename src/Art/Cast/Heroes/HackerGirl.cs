using static Art.Cast.Regions;

namespace Art.Cast;

/// She rides a hoverboard, and a small drone follows her. A jacket with lit panels, short hair, big headphones.
public sealed class HackerGirl : Costume
{
    public Paint Jacket { get; init; } = 0xB7E52B;
    public Paint Dark { get; init; } = 0x232745;
    public Paint Accent { get; init; } = 0xFF4F8B;
    public Paint Light { get; init; } = 0xF5F3EE;
    public Paint Skin { get; init; } = 0xC27F54;
    public Paint Hair { get; init; } = 0x2B2148;

    public Paint Screen { get; init; } = Paint.Light(0x6FF3FF, 0.95f);

    public HackerGirl() =>
        Build = new()
        {
            Height = 1.66f,
            Head = 1.14f,
            Neck = 0.82f,
            Jaw = 0.86f,
            Shoulders = 0.78f,
            Ribs = 0.82f,
            Waist = 0.82f,
            Hips = 0.92f,
            ArmGirth = 0.78f,
            LegGirth = 0.84f,
            Hands = 0.94f,
            Feet = 1.12f,
            Muscle = 0.25f,
            Bust = 0.35f,
            Youth = 0.6f,
            Features = 0.75f,
        };

    protected override Wardrobe Cut()
    {
        var body = new Face
        {
            EyeSize = 1.4f,
            Iris = 0x6B4BC8,
            Brow = 0x2B2148,
            Lashes = 1,
            Frown = 8,
            Smile = 0.004f,
            FullLips = 0.8f,
            Lips = 0xB0535A,
            BrowWeight = 0.9f,
        }.Draw(Skin);
        body.Add(On(BodyPart.Torso).And(Below(1.53f)), Light);
        body.Add(On(BodyPart.Leg, BodyPart.Foot).Or(Below(1.09f).And(On(BodyPart.Torso))), Dark);
        body.Add(spot => spot.Part == BodyPart.Leg ? MathF.Max(MathF.Abs(spot.At.Z) - 0.012f, 0.12f - MathF.Abs(spot.At.X)) : 1, Accent);
        var wearer = new Wardrobe(Build, body);
        AddJacket(wearer);
        AddShoes(wearer);
        AddHair(wearer);
        AddHeadphones(wearer);
        return wearer;
    }

    private void AddJacket(Wardrobe wearer)
    {
        Region jacket = spot =>
            spot.Part switch
            {
                BodyPart.Torso => MathF.Max(1.115f - spot.At.Y, spot.At.Y - 1.548f),
                BodyPart.Arm or BodyPart.Hand => AlongArm(spot.At) - 0.54f,
                _ => 1,
            };
        var cloth = new Pattern(Jacket);
        cloth.Add(spot => spot.Part == BodyPart.Torso ? spot.At.Y - 1.155f : 1, Dark);
        cloth.Add(Arm(0.485f), Dark);
        cloth.Add(spot => spot.Part == BodyPart.Torso && spot.At.Z > 0 ? MathF.Abs(spot.At.X) - 0.007f : 1, Dark);
        cloth.Add(Arm(0.20f, 0.36f).And(spot => MathF.Abs(spot.At.Z) - 0.026f).And(spot => -spot.Normal.Y * 0.1f), Dark);
        cloth.Add(Arm(0.21f, 0.35f).And(spot => MathF.Abs(spot.At.Z) - 0.016f).And(spot => -spot.Normal.Y * 0.1f), Screen);
        cloth.Add(Badge(0.070f, 0.050f), Dark);
        cloth.Add(Badge(0.054f, 0.034f), Screen);
        cloth.Add(Flat(at => Stencil.Box(at, Vector2.Zero, 0.20f, 0.13f), new Vector2(0, 1.36f), behind: true), Dark);
        for (var bar = 0; bar < 5; bar++)
        {
            var x = -0.068f + bar * 0.034f;
            var tall = new[] { 0.04f, 0.085f, 0.055f, 0.10f, 0.035f }[bar];
            cloth.Add(
                Flat(at => Stencil.Box(at, new Vector2(x, -0.052f + tall / 2), 0.022f, tall), new Vector2(0, 1.36f), behind: true),
                Screen
            );
        }

        wearer.Add(
            Garment.Cut(
                wearer,
                jacket,
                at =>
                    AlongArm(at) is > 0.1f and < 0.48f ? 0.030f
                    : at.Y < 1.15f ? 0.018f
                    : 0.030f,
                cloth,
                Finish.Cloth,
                12
            )
        );
        Region collar = spot =>
            spot.Part is BodyPart.Torso or BodyPart.Head ? MathF.Max(1.535f - spot.At.Y, spot.At.Y - 1.618f + 0.35f * spot.At.Z) : 1;
        wearer.Add(Garment.Cut(wearer, collar, at => 0.028f + 0.20f * MathF.Max(0, at.Y - 1.55f), Dark, Finish.Cloth, 12));

        static Region Badge(float width, float height) =>
            spot =>
                spot.Part == BodyPart.Torso && spot.Normal.Z > 0
                    ? Stencil.Box(new Vector2(spot.At.X, spot.At.Y), new Vector2(0.092f, 1.395f), width, height)
                    : 1;
    }

    private void AddShoes(Wardrobe wearer)
    {
        var shoe = new Pattern(Light)
            .Add(Below(0.034f), Accent)
            .Add(Above(0.125f), Jacket)
            .Add(spot => MathF.Abs(spot.At.Z - 0.02f - spot.At.Y * 0.6f) - 0.013f, Dark);
        wearer.Add(
            Garment.Cut(
                wearer,
                Below(0.150f).And(On(BodyPart.Leg, BodyPart.Foot)),
                at => at.Y < 0.04f ? 0.020f : 0.016f,
                shoe,
                Finish.Leather,
                3
            )
        );
    }

    private void AddHair(Wardrobe wearer)
    {
        var hair = new Pattern(Hair).Add(Below(1.715f), Accent, 0.02f);
        HeadKit.AddCap(wearer, HeadKit.Hairline(1.820f, 1.700f, 1.740f), hair, 0.024f, 10);
        HeadKit.AddLocks(
            wearer,
            hair,
            0.026f,
            0.013f,
            [new(-0.020f, 1.880f, 0.060f), new(0.020f, 1.858f, 0.108f), new(0.054f, 1.812f, 0.110f), new(0.074f, 1.768f, 0.084f)],
            [new(-0.026f, 1.878f, 0.056f), new(-0.010f, 1.854f, 0.112f), new(0.020f, 1.815f, 0.124f), new(0.046f, 1.780f, 0.108f)],
            [new(-0.030f, 1.876f, 0.050f), new(-0.058f, 1.846f, 0.090f), new(-0.078f, 1.800f, 0.078f), new(-0.086f, 1.750f, 0.060f)],
            [new(0.060f, 1.850f, 0.030f), new(0.088f, 1.800f, 0.048f), new(0.092f, 1.745f, 0.050f), new(0.080f, 1.695f, 0.054f)],
            [new(-0.060f, 1.850f, 0.010f), new(-0.092f, 1.790f, 0.030f), new(-0.094f, 1.730f, 0.036f), new(-0.084f, 1.690f, 0.044f)],
            [new(0.040f, 1.850f, -0.070f), new(0.066f, 1.790f, -0.105f), new(0.066f, 1.720f, -0.100f), new(0.060f, 1.675f, -0.085f)],
            [new(-0.040f, 1.850f, -0.070f), new(-0.066f, 1.790f, -0.105f), new(-0.066f, 1.720f, -0.100f), new(-0.060f, 1.675f, -0.085f)],
            [new(0.000f, 1.860f, -0.080f), new(0.000f, 1.790f, -0.122f), new(0.000f, 1.715f, -0.112f), new(0.000f, 1.665f, -0.090f)]
        );
    }

    private void AddHeadphones(Wardrobe wearer)
    {
        var band = Enumerable
            .Range(0, 9)
            .Select(i =>
            {
                var (sin, cos) = MathF.SinCos((i - 4) * 0.39f);
                return new Vector3(sin * 0.110f, 1.772f + cos * 0.142f, -0.002f);
            })
            .ToArray();
        wearer.Add(Loft.Along(band, _ => (0.017f, 0.009f), _ => Bone.Head, 20, 8, new Vector3(-1, 0, 0), flat: true), Light, Finish.Enamel);
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            var axis = Vector3.UnitX.On(side);
            var centre = new Vector3(0.088f, 1.752f, -0.002f).On(side);
            var cup = new Pattern(Accent)
                .Add(spot => Vector3.Distance(spot.At, centre + axis * 0.044f) - 0.034f, Dark)
                .Add(spot => Vector3.Distance(spot.At, centre + axis * 0.044f) - 0.024f, Screen);
            wearer.Add(
                Lathe.Turn(
                    centre,
                    axis,
                    [
                        (0.030f, -0.006f),
                        (0.050f, 0.000f),
                        (0.056f, 0.012f),
                        (0.054f, 0.030f),
                        (0.044f, 0.040f),
                        (0.030f, 0.041f),
                        (0.026f, 0.037f),
                        (0, 0.037f),
                    ],
                    Bone.Head,
                    24
                ),
                cup,
                Finish.Enamel
            );
        }
    }
}
