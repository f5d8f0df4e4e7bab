using static Art.Cast.Regions;

namespace Art.Cast;

public sealed record Hair(Paint Color) : Worn
{
    public HairStyle Style { get; init; }

    public override void Put(Wardrobe wearer)
    {
        var color = (Pattern)Color;
        switch (Style)
        {
            case HairStyle.Short:
                HeadKit.AddCap(wearer, HeadKit.Hairline(1.822f, 1.70f, 1.74f), color, 0.013f);
                break;
            case HairStyle.Curly:
                HeadKit.AddCap(wearer, HeadKit.Hairline(1.824f, 1.71f, 1.76f), color, 0.034f, 14);
                break;
            case HairStyle.Thin:
                HeadKit.AddCap(wearer, spot => MathF.Max(HeadKit.Hairline(1.84f, 1.70f, 1.73f)(spot), spot.At.Y - 1.795f), color, 0.012f);
                break;
            case HairStyle.Bun:
                HeadKit.AddCap(wearer, HeadKit.Hairline(1.820f, 1.70f, 1.735f), color, 0.017f);
                wearer.Add(
                    Lathe.Turn(
                        new(0, 1.868f, -0.078f),
                        new(0, 0.8f, -0.6f),
                        [(0.030f, -0.03f), (0.050f, 0), (0.050f, 0.022f), (0.030f, 0.044f), (0, 0.050f)],
                        Bone.Head,
                        16
                    ),
                    color,
                    new Finish(0.25f)
                );
                break;
            case HairStyle.Bob:
                HeadKit.AddCap(
                    wearer,
                    spot => spot.At.Z < 0.045f ? 1.655f - spot.At.Y : HeadKit.Hairline(1.815f, 1.66f, 1.66f)(spot),
                    color,
                    0.026f,
                    12
                );
                break;
            case HairStyle.Tail:
                HeadKit.AddCap(wearer, HeadKit.Hairline(1.820f, 1.70f, 1.735f), color, 0.013f);
                Strand.Hang(
                    wearer,
                    Bone.Head,
                    [new(0, 1.84f, -0.095f), new(0, 1.80f, -0.17f), new(0, 1.66f, -0.19f), new(0, 1.50f, -0.18f)],
                    place =>
                        (
                            0.014f + 0.026f * MathF.Sin(MathF.Min(1, place * 0.9f + 0.08f) * MathF.PI),
                            0.012f + 0.022f * MathF.Sin(MathF.Min(1, place * 0.9f + 0.08f) * MathF.PI)
                        ),
                    color,
                    new Finish(0.25f),
                    links: 5,
                    stiffness: 0.08f,
                    sides: 8
                );
                break;
            case HairStyle.Plaits:
                HeadKit.AddCap(wearer, HeadKit.Hairline(1.818f, 1.680f, 1.730f), color, 0.016f);
                foreach (var side in new[] { Side.Right, Side.Left })
                    Strand.Hang(
                        wearer,
                        Bone.Head,
                        [
                            .. new Vector3[] { new(0.076f, 1.755f, 0.0f), new(0.104f, 1.69f, 0.010f), new(0.116f, 1.56f, 0.020f) }.Select(
                                place => place.On(side)
                            ),
                        ],
                        place => Wizard.Plait(place, 0.024f),
                        color,
                        new Finish(0.25f),
                        links: 4,
                        stiffness: 0.08f,
                        radius: 0.02f
                    );
                break;
        }
    }
}

public enum HairStyle
{
    Short,
    Curly,
    Thin,
    Bun,
    Bob,
    Tail,
    Plaits,
}

public sealed record Beard(Paint Color) : Worn
{
    public bool IsFull { get; init; }

    public override void Put(Wardrobe wearer)
    {
        Vector3[] half = [new(0.003f, 1.702f, 0.112f), new(0.024f, 1.697f, 0.108f), new(0.042f, 1.684f, 0.092f)];
        HeadKit.AddLocks(wearer, Color, 0.010f, 0.009f, half, [.. half.Select(point => point.On(Side.Left))]);
        if (!IsFull)
            return;
        wearer.Add(
            Garment.Cut(
                wearer,
                spot =>
                {
                    var aside = MathF.Abs(spot.At.X);
                    var mouth = MathF.Max(aside * 0.8f, MathF.Abs(spot.At.Y - 1.688f) * 1.3f) - 0.016f;
                    return spot.Part == BodyPart.Head
                        ? MathF.Max(
                            MathF.Max(spot.At.Y - 1.684f - 1.1f * MathF.Max(0, aside - 0.030f), -0.002f - spot.At.Z),
                            MathF.Max(1.625f - spot.At.Y, -mouth)
                        )
                        : 1;
                },
                _ => 0.014f,
                Color,
                Finish.Cloth,
                3
            )
        );
    }
}

public sealed record Hat(Paint Color) : Worn
{
    public HatStyle Style { get; init; }
    public Paint? Band { get; init; }

    public override void Put(Wardrobe wearer)
    {
        var (outline, centre, axis) = Style switch
        {
            HatStyle.Straw => (
                Outline([
                    (0.088f, -0.004f),
                    (0.150f, -0.010f),
                    (0.190f, -0.012f),
                    (0.192f, -0.006f),
                    (0.150f, -0.002f),
                    (0.104f, 0.006f),
                    (0.100f, 0.052f),
                    (0.094f, 0.068f),
                    (0, 0.070f),
                ]),
                1.818f,
                new Vector3(0, 1, -0.10f)
            ),
            HatStyle.Bowler => (
                Outline([
                    (0.086f, -0.002f),
                    (0.130f, 0.000f),
                    (0.140f, 0.010f),
                    (0.134f, 0.010f),
                    (0.104f, 0.006f),
                    (0.103f, 0.040f),
                    (0.092f, 0.076f),
                    (0.060f, 0.098f),
                    (0, 0.104f),
                ]),
                1.816f,
                new Vector3(0, 1, -0.08f)
            ),
            HatStyle.Chef => (
                Outline([
                    (0.086f, 0),
                    (0.096f, 0.004f),
                    (0.096f, 0.075f),
                    (0.130f, 0.110f),
                    (0.136f, 0.150f),
                    (0.100f, 0.185f),
                    (0, 0.190f),
                ]),
                1.822f,
                new Vector3(0, 1, -0.12f)
            ),
            HatStyle.Helmet => (
                Outline([
                    (0.090f, 0.000f),
                    (0.128f, -0.004f),
                    (0.130f, 0.004f),
                    (0.106f, 0.012f),
                    (0.103f, 0.040f),
                    (0.090f, 0.078f),
                    (0.055f, 0.102f),
                    (0, 0.108f),
                ]),
                1.810f,
                new Vector3(0, 1, 0)
            ),
            HatStyle.Bucket => (
                Outline([
                    (0.088f, -0.010f),
                    (0.128f, -0.036f),
                    (0.133f, -0.032f),
                    (0.104f, 0.012f),
                    (0.098f, 0.050f),
                    (0.088f, 0.076f),
                    (0.050f, 0.086f),
                    (0, 0.088f),
                ]),
                1.806f,
                new Vector3(0, 1, -0.05f)
            ),
            HatStyle.Top => (
                Outline([
                    (0.086f, 0),
                    (0.150f, 0.002f),
                    (0.152f, 0.010f),
                    (0.100f, 0.012f),
                    (0.096f, 0.10f),
                    (0.106f, 0.19f),
                    (0.100f, 0.196f),
                    (0, 0.197f),
                ]),
                1.820f,
                new Vector3(0.12f, 1, -0.06f)
            ),
            _ => (
                Outline([(0.080f, -0.008f), (0.104f, 0.000f), (0.114f, 0.018f), (0.100f, 0.046f), (0.05f, 0.066f), (0, 0.070f)]),
                1.824f,
                new Vector3(0, 1, 0.16f)
            ),
        };
        var felt = new Pattern(Color);
        if (Band is { } band)
            felt.Add(
                spot =>
                    MathF.Max(
                        MathF.Abs(spot.At.Y - centre - 0.022f + spot.At.Z * axis.Z) - 0.011f,
                        new Vector2(spot.At.X, spot.At.Z).Length() - 0.118f
                    ),
                band
            );
        wearer.Add(
            Lathe.Turn(
                new(0, centre, -0.004f),
                axis,
                outline,
                Bone.Head,
                24,
                Style == HatStyle.Cap ? at => at with { Z = at.Z * 1.16f } : null
            ),
            felt,
            Style == HatStyle.Helmet ? Finish.Enamel : Finish.Cloth
        );

        static (float, float)[] Outline((float, float)[] places) => places;
    }
}

public enum HatStyle
{
    Cap,
    Straw,
    Bowler,
    Chef,
    Helmet,
    Bucket,
    Top,
}

/// A shade over the eyes, as clerks wear it.
public sealed record Eyeshade(Paint Color) : Worn
{
    public override void Put(Wardrobe wearer)
    {
        HeadKit.AddVisor(wearer, Color, 1.826f, -110, 110, _ => 0.011f, clearance: 0.010f);
        wearer.Add(
            Loft.Along(
                [
                    new(-0.082f, 1.824f, 0.050f),
                    new(-0.050f, 1.816f, 0.118f),
                    new(0, 1.812f, 0.146f),
                    new(0.050f, 1.816f, 0.118f),
                    new(0.082f, 1.824f, 0.050f),
                ],
                place => (0.012f + 0.030f * MathF.Sin(place * MathF.PI), 0.004f),
                _ => Bone.Head,
                16,
                8,
                Vector3.UnitY
            ),
            Color,
            Finish.Enamel
        );
    }
}

/// Round glasses on a thin band, on the eyes or pushed up to the brow.
public sealed record Glasses(Paint Rim) : Worn
{
    public Paint Glass { get; init; } = Paint.Light(0xFFE08A, 0.4f);
    public float Size { get; init; } = 0.020f;
    public bool IsOnBrow { get; init; }

    /// Whether there is only a monocle on the right eye.
    public bool IsSingle { get; init; }

    public override void Put(Wardrobe wearer)
    {
        var height = IsOnBrow ? 1.808f : 1.757f;
        if (!IsSingle)
            HeadKit.AddVisor(wearer, Rim, height, -100, 100, _ => 0.004f + Size * 0.2f, clearance: 0.004f);
        foreach (var side in IsSingle ? new[] { Side.Right } : [Side.Right, Side.Left])
            wearer.Add(
                Lathe.Turn(
                    new Vector3(0.033f, height, 0.100f).On(side),
                    new Vector3(0.25f, 0.05f, 1).On(side),
                    [(Size * 1.25f, -0.01f), (Size * 1.32f, 0.012f), (Size, 0.016f), (Size * 0.95f, 0.011f), (0, 0.012f)],
                    Bone.Head,
                    20
                ),
                new Pattern(Rim).Add(spot => Vector3.Distance(spot.At, new Vector3(0.035f, height, 0.112f).On(side)) - Size * 0.98f, Glass),
                Finish.Enamel
            );
    }
}

/// A stage mask over brow and nose.
public sealed record HalfMask(Paint Color) : Worn
{
    public Paint Rim { get; init; } = 0xD8A43A;

    public override void Put(Wardrobe wearer)
    {
        Region mask = spot =>
            spot.Part == BodyPart.Head
                ? MathF.Max(
                    1.728f
                        + 0.45f * MathF.Max(0, MathF.Abs(spot.At.X) - 0.020f)
                        - 0.4f * MathF.Max(0, 0.02f - MathF.Abs(spot.At.X))
                        - spot.At.Y,
                    MathF.Max(0.030f - spot.At.Z, spot.At.Y - 1.800f - 0.3f * MathF.Abs(spot.At.X))
                )
                : 1;
        float Eye(Spot spot)
        {
            var x = MathF.Abs(spot.At.X) - 0.032f;
            return MathF.Max(MathF.Abs(spot.At.Y - 1.7555f - x * 0.3f) - 0.009f + MathF.Abs(x) * 0.2f, MathF.Abs(x) - 0.020f);
        }
        wearer.Add(
            Garment.Cut(
                wearer,
                mask,
                _ => 0.009f,
                new Pattern(Color).Add(mask.Edge(0.012f), Rim).Add(spot => Eye(spot) - 0.004f, Rim).Add(Eye, 0x1B1420),
                Finish.Enamel,
                2
            )
        );
    }
}
