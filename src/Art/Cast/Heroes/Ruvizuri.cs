using static Art.Cast.Regions;

namespace Art.Cast;

/// A street dancer who fights in turns. Silk and black clothes, long ribbon sashes, wraps on the feet.
public sealed class Ruvizuri : Costume
{
    public Paint Silk { get; init; } = 0x8A3FD1;
    public Paint Edge { get; init; } = 0xC79BF2;
    public Paint Dark { get; init; } = 0x201A2C;
    public Paint Skin { get; init; } = 0x9A6142;
    public Paint Hair { get; init; } = 0x1B1420;
    public Paint Wraps { get; init; } = 0xEADFEB;

    public Ruvizuri() =>
        Build = new()
        {
            Height = 1.74f,
            Legs = 1.03f,
            Head = 1.07f,
            Neck = 0.84f,
            Jaw = 0.85f,
            Shoulders = 0.81f,
            Ribs = 0.80f,
            Waist = 0.76f,
            Hips = 1.02f,
            ArmGirth = 0.80f,
            LegGirth = 0.92f,
            Hands = 0.94f,
            Feet = 0.92f,
            Muscle = 0.5f,
            Bust = 0.6f,
            Youth = 0.35f,
            Features = 0.75f,
        };

    protected override Wardrobe Cut()
    {
        var body = new Face
        {
            EyeSize = 1.28f,
            Iris = 0x7A4A22,
            Brow = 0x1B1420,
            Lashes = 1.3f,
            Frown = 12,
            Smile = 0.002f,
            FullLips = 1.1f,
            Lips = 0x7E3348,
            BrowWeight = 0.85f,
        }.Draw(Skin);
        body.Add(
            spot =>
                spot.Part == BodyPart.Head && spot.Normal.Z > 0
                    ? Stencil.Line(
                        new Vector2(MathF.Abs(spot.At.X), spot.At.Y),
                        new Vector2(0.030f, 1.738f),
                        new Vector2(0.034f, 1.720f),
                        0.004f
                    )
                    : 1,
            Silk
        );
        body.Add(
            On(BodyPart.Torso)
                .And(spot => 1.225f + 0.35f * spot.At.X - spot.At.Y)
                .And(spot => spot.At.Y - 1.485f - 0.55f * MathF.Abs(spot.At.X)),
            Dark
        );
        body.Add(On(BodyPart.Torso).And(Below(1.085f)), Dark);
        body.Add(On(BodyPart.Leg), Dark);

        // Wraps on feet and forearms; toes and fingers are bare.
        body.Add(spot => spot.Part is BodyPart.Foot or BodyPart.Leg ? MathF.Max(spot.At.Y - 0.24f, spot.At.Z - 0.135f) : 1, Wraps);
        body.Add(
            spot =>
                spot.Part is BodyPart.Foot or BodyPart.Leg
                    ? MathF.Max(
                        MathF.Max(spot.At.Y - 0.24f, spot.At.Z - 0.135f),
                        MathF.Abs(MathF.Sin((spot.At.Y + spot.At.Z * 0.8f + spot.At.X * 0.5f) * 95)) * 0.010f - 0.0014f
                    )
                    : 1,
            0xA994B8
        );
        body.Add(Arm(0.36f, 0.64f), Wraps);
        body.Add(
            Arm(0.36f, 0.64f).And(spot => MathF.Abs(MathF.Sin((AlongArm(spot.At) + spot.At.Z * 0.5f) * 95)) * 0.010f - 0.0014f),
            0xA994B8
        );

        var wearer = new Wardrobe(Build, body);
        AddTop(wearer);
        AddTrousers(wearer);
        AddSashes(wearer);
        AddHair(wearer);
        return wearer;
    }

    /// A short wrap over one shoulder.
    private void AddTop(Wardrobe wearer)
    {
        Region wrap = spot =>
            spot.Part switch
            {
                BodyPart.Torso => MathF.Max(
                    MathF.Max(1.285f - 0.25f * spot.At.X - spot.At.Y, spot.At.Y - 1.545f),
                    spot.At.Y - 1.455f - 1.1f * (spot.At.X + 0.02f)
                ),
                BodyPart.Arm => spot.At.X > 0 ? AlongArm(spot.At) - 0.115f : 1,
                _ => 1,
            };
        var cloth = new Pattern(Silk).Add(spot => wrap(spot) + 0.014f is var inner && inner > 0 ? -1 : 1, Edge);
        wearer.Add(Garment.Cut(wearer, wrap, _ => 0.011f, cloth, Finish.Cloth, 8));
    }

    /// Wide legs gathered below the knee.
    private void AddTrousers(Wardrobe wearer)
    {
        Region trousers = spot =>
            spot.Part switch
            {
                BodyPart.Torso => spot.At.Y - 1.060f,
                BodyPart.Leg => 0.300f - spot.At.Y,
                _ => 1,
            };
        var cloth = new Pattern(Dark);
        cloth.Add(
            spot =>
                spot.Part == BodyPart.Leg
                    ? MathF.Max(
                        MathF.Abs(spot.At.Z + 0.01f) - 0.035f * MathF.Sin(Math.Clamp((spot.At.Y - 0.33f) / 0.6f, 0, 1) * MathF.PI),
                        0.12f - MathF.Abs(spot.At.X)
                    )
                    : 1,
            Silk
        );
        cloth.Add(Below(0.325f), Silk);
        wearer.Add(
            Garment.Cut(
                wearer,
                trousers,
                at =>
                    0.010f
                    + 0.062f
                        * MathF.Pow(MathF.Max(0, MathF.Sin(Math.Clamp((at.Y - 0.30f) / 0.62f, 0, 1) * MathF.PI)), 0.8f)
                        * (at.Y < 0.6f ? 1 : 0.8f),
                cloth,
                Finish.Cloth,
                6
            )
        );
    }

    private void AddSashes(Wardrobe wearer)
    {
        wearer.Add(
            Strap.Along(wearer.Skin, Strap.Waist(1.075f), 0.075f, 0.014f, lift: 0.010f, closed: true),
            new Pattern(Silk).Add(spot => MathF.Abs(spot.At.Y - 1.075f) - 0.008f, Edge),
            Finish.Cloth
        );

        Ribbon(Silk, new(0.120f, 1.075f, -0.080f), new(0.14f, 0.62f, -0.12f), new(0.17f, 0.02f, -0.18f));
        Ribbon(Edge, new(0.085f, 1.075f, -0.100f), new(0.08f, 0.70f, -0.16f), new(0.065f, 0.15f, -0.24f));
        Ribbon(Silk, new(-0.150f, 1.075f, 0.020f), new(-0.20f, 0.70f, 0.03f), new(-0.27f, 0.18f, 0.05f));

        void Ribbon(Paint color, params Vector3[] line)
        {
            var end = line[^1];
            var cloth = new Pattern(color).Add(spot => Vector3.Distance(spot.At, end) - 0.075f, Wraps);
            Strand.Hang(
                wearer,
                Bone.Hips,
                line,
                place => (0.034f + 0.016f * place, 0.0035f),
                cloth,
                links: 11,
                stiffness: 0.003f,
                drag: 0.03f,
                gravity: 0.40f,
                flutter: 1.6f,
                sides: 8,
                up: Vector3.Normalize(new Vector3(line[0].X * 0.4f, 0.2f, line[0].Z))
            );
        }
    }

    private void AddHair(Wardrobe wearer)
    {
        HeadKit.AddEars(wearer, Skin);
        HeadKit.AddCap(wearer, HeadKit.Hairline(1.822f, 1.700f, 1.752f), Hair, 0.010f);
        var knot = new Vector3(0, 1.868f, -0.088f);
        wearer.Add(Lathe.Turn(knot, new Vector3(0, 0.75f, -0.66f), Lathe.Tyre(0.030f, 0.020f, 0.013f), Bone.Head, 16), Edge, Finish.Enamel);
        Strand.Hang(
            wearer,
            Bone.Head,
            [
                knot,
                knot + new Vector3(0, 0.085f, -0.085f),
                knot + new Vector3(0.01f, 0.03f, -0.22f),
                knot + new Vector3(0.02f, -0.20f, -0.27f),
                knot + new Vector3(0.02f, -0.42f, -0.24f),
            ],
            place =>
                (
                    0.014f + 0.040f * MathF.Pow(MathF.Sin(MathF.Min(1, place * 0.92f + 0.06f) * MathF.PI), 0.8f),
                    0.012f + 0.030f * MathF.Pow(MathF.Sin(MathF.Min(1, place * 0.92f + 0.06f) * MathF.PI), 0.8f)
                ),
            Hair,
            new Finish(0.3f),
            links: 8,
            stiffness: 0.08f,
            drag: 0.05f,
            gravity: 0.6f,
            sides: 8
        );
    }
}
