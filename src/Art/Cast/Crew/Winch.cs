namespace Art.Cast;

/// A drum of rope in place of the belly, with a hook that hangs from it.
public sealed record Winch(Paint Metal) : Worn
{
    public Paint Rope { get; init; } = 0xE6CC94;
    public Paint Shade { get; init; } = 0xA8874C;

    public override void Put(Wardrobe wearer)
    {
        var centre = new Vector3(0, 1.185f, 0.115f);
        SkinWeights weights = Bone.Spine;
        wearer.Add(
            Lathe.Turn(
                centre,
                Vector3.UnitX,
                [(0.02f, -0.150f), (0.118f, -0.150f), (0.122f, -0.05f), (0.122f, 0.05f), (0.118f, 0.150f), (0.02f, 0.150f)],
                weights,
                28
            ),
            new Pattern(Rope).Add(spot => MathF.Sin(spot.At.X * 260) * 0.006f, Shade),
            Finish.Cloth
        );
        foreach (var end in new[] { -0.165f, 0.165f })
        {
            wearer.Add(
                Lathe.Turn(
                    centre + Vector3.UnitX * end,
                    Vector3.UnitX,
                    [(0.02f, -0.016f), (0.158f, -0.016f), (0.166f, -0.008f), (0.166f, 0.008f), (0.158f, 0.016f), (0.02f, 0.016f)],
                    weights,
                    28
                ),
                Metal,
                Finish.Enamel
            );
            wearer.Add(
                Lathe.Turn(
                    centre + Vector3.UnitX * (end * 1.12f),
                    Vector3.UnitX,
                    [(0, -0.02f), (0.040f, -0.018f), (0.040f, 0.018f), (0, 0.02f)],
                    weights,
                    12
                ),
                new Pattern(0xD8A43A),
                Finish.Enamel
            );
        }
        var start = centre + new Vector3(0.05f, 0, 0.122f);
        Strand.Hang(
            wearer,
            Bone.Spine,
            [start, start + new Vector3(0, -0.22f, 0.03f), start + new Vector3(0, -0.44f, 0.03f)],
            _ => (0.014f, 0.014f),
            Rope,
            links: 5,
            stiffness: 0.02f,
            sides: 6
        );
    }
}
