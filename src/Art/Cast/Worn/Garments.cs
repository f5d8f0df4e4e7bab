using static Art.Cast.Regions;

namespace Art.Cast;

/// Heights are those of the standard body, in metres.
public sealed record Trousers(Cloth Cloth) : Worn
{
    public float From { get; init; } = 1.06f;
    public float To { get; init; } = 0.10f;
    public float Looseness { get; init; } = 0.014f;

    /// The colour of a line down the outside of the legs.
    public Paint? Side { get; init; }

    public override void Put(Wardrobe wearer)
    {
        var pattern = Cloth.ToPattern(To);
        if (Side is { } side)
            pattern.Add(
                spot =>
                    spot.Part is BodyPart.Leg or BodyPart.Torso
                        ? MathF.Max(MathF.Abs(spot.At.Z) - 0.016f, 0.10f - MathF.Abs(spot.At.X))
                        : 1,
                side
            );
        Clothes.AddTrousers(wearer, pattern, From, To, Looseness);
    }
}

/// A shirt, jersey or jacket. Sleeves are in metres along the arm; 0.05 means none.
public sealed record Top(Cloth Cloth) : Worn
{
    public float Hem { get; init; } = 1.00f;
    public float Sleeves { get; init; } = 0.54f;
    public float Looseness { get; init; } = 0.016f;

    /// The colour of a line along the sleeves.
    public Paint? Side { get; init; }
    public bool IsLeather { get; init; }

    public override void Put(Wardrobe wearer)
    {
        var pattern = Cloth.ToPattern(Hem, Sleeves);
        if (Side is { } side)
            pattern.Add(Arm(0.04f).And(spot => MathF.Abs(spot.At.Z) - 0.014f).And(spot => -spot.Normal.Y * 0.1f), side);
        Clothes.AddTop(wearer, pattern, Hem, Sleeves, Looseness, finish: IsLeather ? Finish.Leather : null);
    }
}

/// A long coat; see `Coat` for the cut.
public sealed record LongCoat(Cloth Cloth) : Worn
{
    public Coat Cut { get; init; } = new();
    public Paint? Buttons { get; init; }

    public override void Put(Wardrobe wearer)
    {
        var pattern = Cloth.ToPattern(Cut.Hem, Cut.Sleeve);
        if (Buttons is { } buttons)
            foreach (var height in (ReadOnlySpan<float>)[1.42f, 1.33f, 1.24f, 1.15f])
                pattern.Add(
                    spot =>
                        spot.Part == BodyPart.Torso && spot.At.Z > 0
                            ? new Vector2(MathF.Abs(spot.At.X) - 0.05f, spot.At.Y - height).Length() - 0.012f
                            : 1,
                    buttons
                );
        Cut.Put(wearer, pattern);
    }
}

/// A skirt, which swings round the legs.
public sealed record Skirt(Cloth Cloth) : Worn
{
    public float Hem { get; init; } = 0.56f;
    public float Flare { get; init; } = 0.14f;
    public float Waist { get; init; } = 1.06f;
    private const int Folds = 14;
    private const int Links = 5;

    public override void Put(Wardrobe wearer)
    {
        var columns = Enumerable
            .Range(0, Folds)
            .Select(fold =>
            {
                var (sin, cos) = MathF.SinCos(fold * MathF.Tau / Folds);
                return Enumerable
                    .Range(0, Links + 1)
                    .Select(node =>
                    {
                        var down = (float)node / Links;
                        var away = 0.024f + Flare * MathF.Pow(down, 0.8f);
                        var full = MathF.Min(1, down * 4);
                        return new Vector3(
                            sin * (0.150f + 0.022f * full + away),
                            float.Lerp(Waist, Hem, down),
                            cos * (0.100f + 0.022f * full + away) - 0.004f
                        );
                    })
                    .ToArray();
            })
            .ToArray();
        Sheet.Hang(wearer, Bone.Hips, columns, 0.010f, Cloth.ToPattern(Hem), closed: true, stiffness: 0.06f, drag: 0.06f, radius: 0.050f);
    }
}

/// Shoes or boots, up to a height.
public sealed record Boots(Paint Color) : Worn
{
    public Paint Sole { get; init; } = 0x2A2220;
    public Paint? Top { get; init; }
    public float To { get; init; } = 0.26f;
    public float Thickness { get; init; } = 0.012f;

    public override void Put(Wardrobe wearer)
    {
        var leather = new Pattern(Color).Add(Below(0.026f), Sole);
        if (Top is { } top)
            leather.Add(Above(To - 0.035f), top);
        Clothes.AddBoots(wearer, leather, To, Thickness);
    }
}

/// The cuffs of gloves. The hands are painted with the body: see PaintHands.
public sealed record Gloves(Paint Color) : Worn
{
    /// Metres along the arm where the glove begins.
    public float From { get; init; } = 0.50f;
    public float Thickness { get; init; } = 0.007f;

    /// Paints the hands. Separate cloth would hide the fingers.
    internal static void PaintHands(Pattern body, IEnumerable<Worn> wears)
    {
        foreach (var gloves in wears.OfType<Gloves>())
            body.Add(Arm(0.54f), gloves.Color);
    }

    public override void Put(Wardrobe wearer) =>
        wearer.Add(
            Garment.Cut(
                wearer,
                spot => spot.Part is BodyPart.Arm or BodyPart.Hand && AlongArm(spot.At) < 0.578f ? From - AlongArm(spot.At) : 1,
                at => Thickness + 0.05f * MathF.Max(0, 0.52f - AlongArm(at)),
                Color,
                Finish.Leather,
                3
            )
        );
}

public sealed record Collar(Cloth Cloth) : Worn
{
    public float Height { get; init; } = 0.07f;
    public float Looseness { get; init; } = 0.022f;

    public override void Put(Wardrobe wearer) => Clothes.AddCollar(wearer, Cloth.ToPattern(), Height, Looseness);
}

public sealed record Belt(Paint Color) : Worn
{
    public float Height { get; init; } = 1.055f;
    public float Width { get; init; } = 0.042f;
    public float Lift { get; init; } = 0.016f;

    public override void Put(Wardrobe wearer) => Clothes.AddBelt(wearer, Color, Height, Width, Lift);
}

/// An apron over breast and thighs, with straps that cross behind.
public sealed record Apron(Cloth Cloth) : Worn
{
    public float Hem { get; init; } = 0.56f;

    public override void Put(Wardrobe wearer)
    {
        Vector3[] bib =
        [
            new(-0.085f, 1.450f, 0.13f),
            new(0.085f, 1.450f, 0.13f),
            new(0.130f, 1.250f, 0.10f),
            new(0.135f, 1.050f, 0.09f),
            new(-0.135f, 1.050f, 0.09f),
            new(-0.130f, 1.250f, 0.10f),
        ];
        var pattern = Cloth.ToPattern(Hem);
        wearer.Add(Plate.Cut(wearer.Skin, bib, 0.042f, 0.006f), pattern, Finish.Cloth);
        foreach (var side in new[] { Side.Right, Side.Left })
            wearer.Add(
                Strap.Along(
                    wearer.Skin,
                    [
                        .. new Vector3[]
                        {
                            new(0.078f, 1.440f, 0.13f),
                            new(0.100f, 1.550f, 0.02f),
                            new(0.070f, 1.42f, -0.14f),
                            new(-0.06f, 1.20f, -0.11f),
                            new(-0.13f, 1.08f, -0.05f),
                        }.Select(point => point.On(side)),
                    ],
                    0.026f,
                    0.008f,
                    lift: 0.020f
                ),
                pattern,
                Finish.Cloth
            );
        var columns = Enumerable
            .Range(0, 7)
            .Select(i =>
            {
                var (sin, cos) = MathF.SinCos((-62 + 124f * i / 6) * MathF.PI / 180);
                return Enumerable
                    .Range(0, 5)
                    .Select(node => new Vector3(
                        sin * (0.176f + 0.010f * node),
                        float.Lerp(1.06f, Hem, node / 4f),
                        cos * (0.136f + 0.016f * node)
                    ))
                    .ToArray();
            })
            .ToArray();
        Sheet.Hang(wearer, Bone.Hips, columns, 0.010f, pattern, stiffness: 0.08f, radius: 0.050f);
        Clothes.AddBelt(wearer, pattern, 1.062f, 0.030f, 0.024f);
    }
}

/// A cape that hangs from the shoulders and flies behind.
public sealed record Cape(Cloth Cloth) : Worn
{
    public float Hem { get; init; } = 0.45f;
    public float Flare { get; init; } = 0.22f;

    public override void Put(Wardrobe wearer)
    {
        var columns = Enumerable
            .Range(0, 11)
            .Select(i =>
            {
                var (sin, cos) = MathF.SinCos((104 + 152f * i / 10) * MathF.PI / 180);
                return Enumerable
                    .Range(0, 8)
                    .Select(node =>
                    {
                        var down = node / 7f;
                        var away = 0.030f + Flare * down;
                        return new Vector3(
                            sin * (0.130f + 0.07f * MathF.Min(1, down * 5) + away),
                            float.Lerp(1.555f, Hem, down),
                            cos * (0.085f + 0.06f * MathF.Min(1, down * 5) + away) - 0.01f
                        );
                    })
                    .ToArray();
            })
            .ToArray();
        Sheet.Hang(
            wearer,
            Bone.UpperChest,
            columns,
            0.010f,
            Cloth.ToPattern(Hem),
            stiffness: 0.02f,
            drag: 0.05f,
            gravity: 0.8f,
            radius: 0.05f
        );
        Clothes.AddCollar(wearer, Cloth.ToPattern(), 0.055f, 0.030f);
    }
}

/// A long scarf around the neck, with one loose end.
public sealed record Scarf(Cloth Cloth) : Worn
{
    public override void Put(Wardrobe wearer)
    {
        Clothes.AddCollar(wearer, Cloth.ToPattern(), 0.085f, 0.034f);
        Strand.Hang(
            wearer,
            Bone.UpperChest,
            [new(-0.06f, 1.55f, -0.13f), new(-0.08f, 1.36f, -0.20f), new(-0.10f, 1.10f, -0.20f)],
            _ => (0.045f, 0.008f),
            Cloth.ToPattern(),
            links: 6,
            stiffness: 0.02f,
            gravity: 0.6f,
            sides: 8,
            up: -Vector3.UnitZ
        );
    }
}

/// A tie over the breast, pointed at its end.
public sealed record Tie(Paint Color) : Worn
{
    public override void Put(Wardrobe wearer) =>
        wearer.Add(
            Plate.Cut(
                wearer.Skin,
                [
                    new(-0.012f, 1.530f, 0.09f),
                    new(0.012f, 1.530f, 0.09f),
                    new(0.026f, 1.25f, 0.13f),
                    new(0, 1.21f, 0.13f),
                    new(-0.026f, 1.25f, 0.13f),
                ],
                0.030f,
                0.005f
            ),
            Color,
            Finish.Cloth
        );
}
