namespace Art.Cast;

public sealed record Backpack(Paint Color) : Worn
{
    public Paint Straps { get; init; } = 0x4A3226;
    public float Size { get; init; } = 1;

    public override void Put(Wardrobe wearer)
    {
        wearer.Add(
            Block.Cut(new(0, 1.310f, -0.155f - 0.060f * Size), new(0.27f * Size, 0.38f * Size, 0.13f * Size), Bone.UpperChest, 0.035f),
            new Pattern(Color).Add(spot => MathF.Abs(spot.At.Y - 1.38f) - 0.006f, Straps),
            Finish.Cloth,
            1
        );
        Harness(wearer, Straps);
    }

    internal static void Harness(Wardrobe wearer, Pattern straps)
    {
        foreach (var side in new[] { Side.Right, Side.Left })
            wearer.Add(
                Strap.Along(
                    wearer.Skin,
                    [
                        .. new Vector3[]
                        {
                            new(0.090f, 1.48f, -0.13f),
                            new(0.110f, 1.550f, 0.01f),
                            new(0.105f, 1.44f, 0.13f),
                            new(0.125f, 1.26f, 0.09f),
                            new(0.15f, 1.16f, -0.02f),
                            new(0.11f, 1.15f, -0.09f),
                        }.Select(point => point.On(side)),
                    ],
                    0.034f,
                    0.010f,
                    lift: 0.022f
                ),
                straps,
                Finish.Cloth
            );
    }
}

/// A round sieve on the back: a wooden rim with a mesh.
public sealed record Sieve(Paint Rim) : Worn
{
    public Paint Mesh { get; init; } = 0xC9CED6;

    public override void Put(Wardrobe wearer)
    {
        var centre = new Vector3(0, 1.31f, -0.185f);
        wearer.Add(
            Lathe.Turn(
                centre,
                -Vector3.UnitZ,
                [(0.205f, -0.030f), (0.222f, -0.030f), (0.222f, 0.040f), (0.205f, 0.040f), (0.203f, 0.0f), (0, 0.002f)],
                Bone.UpperChest,
                28
            ),
            new Pattern(Rim)
                .Add(spot => new Vector2(spot.At.X, spot.At.Y - centre.Y).Length() - 0.203f, Mesh)
                .Add(
                    spot =>
                        MathF.Max(
                            new Vector2(spot.At.X, spot.At.Y - centre.Y).Length() - 0.200f,
                            MathF.Min(MathF.Abs(MathF.Sin(spot.At.X * 110)), MathF.Abs(MathF.Sin(spot.At.Y * 110))) * 0.009f - 0.0022f
                        ),
                    0x5B6270
                ),
            Finish.Leather
        );
        Backpack.Harness(wearer, Rim);
    }
}

/// Two tanks on the back, with flames.
public sealed record JetPack(Paint Color) : Worn
{
    public Paint Metal { get; init; } = 0x8A93A3;

    public override void Put(Wardrobe wearer)
    {
        foreach (var side in new[] { Side.Right, Side.Left })
        {
            var foot = new Vector3(0.085f, 1.10f, -0.205f).On(side);
            wearer.Add(
                Lathe.Turn(
                    foot,
                    Vector3.UnitY,
                    [(0.052f, -0.05f), (0.036f, 0), (0.070f, 0.03f), (0.074f, 0.30f), (0.045f, 0.37f), (0, 0.385f)],
                    Bone.UpperChest,
                    18
                ),
                new Pattern(Color)
                    .Add(spot => spot.At.Y - 1.125f, Metal)
                    .Add(spot => MathF.Abs(spot.At.Y - 1.36f) - 0.02f, Metal)
                    .Add(spot => spot.At.Y - 1.068f, Paint.Light(0xFFB45A)),
                Finish.Enamel
            );
        }
        Backpack.Harness(wearer, Metal);
    }
}
