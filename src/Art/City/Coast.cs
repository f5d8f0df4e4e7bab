namespace Art.City;

/// Quays on three sides, promenade and beach towards the bay.
public static class Coast
{
    const float QuayWidth = 12;
    const float PromenadeWidth = 11;
    public const float BeachWidth = 62; // metres to the water's edge and a little beyond

    public static void Build(Site site)
    {
        float[] outs = Plan.Streets;
        float[] alongs = Plan.Avenues;
        for (var i = 0; i + 1 < outs.Length; i++)
        {
            var isLast = i + 2 == outs.Length;
            Edge(site, At(0, i), At(0, i + 1), Plan.AvenueWidths[0] / 2, 0, 0, new(0, isLast ? Bend(0) : 0));
            Edge(site, At(^1, i + 1), At(^1, i), Plan.AvenueWidths[^1] / 2, 0, 0, new(isLast ? Bend(alongs.Length - 2) : 0, 0));
        }
        var corner = Plan.AvenueWidths[0] / 2 + QuayWidth;
        for (var i = 0; i + 1 < alongs.Length; i++)
        {
            var (isFirst, isLast) = (i == 0, i + 2 == alongs.Length);
            Edge(
                site,
                At(i, ^1),
                At(i + 1, ^1),
                Plan.StreetWidths[^1] / 2,
                isFirst ? corner : 0,
                isLast ? corner : 0,
                new(isFirst ? 0 : Bend(i), isLast ? 0 : Bend(i))
            );
        }
        for (var i = 0; i + 1 < alongs.Length; i++)
            Promenade(
                site,
                Plan.ToWorld(alongs[i + 1], outs[0]),
                Plan.ToWorld(alongs[i], outs[0]),
                i + 2 == alongs.Length ? corner : 0,
                i == 0 ? corner : 0
            );
        Beach(site);

        Vector2 At(Index along, Index out_) => Plan.ToWorld(alongs[along], outs[out_]);

        // How much a stretch of shore must be widened for each metre away from it, where the shore bends at its ends.
        float Bend(int stretch) => MathF.Tan((alongs[stretch + 1] - alongs[stretch]) / 2 / Plan.Radius);
    }

    /// The frame of a stretch of shore: x along it, z towards the water.
    static Frame Shore(Vector2 a, Vector2 b) => Outline.Wall([a, b], 0, 0);

    /// A strip along the shore. Where the shore bends, its ends lean outwards by `lean` for each metre, so that they meet the next strip.
    static Vector2[] Strip(float from, float to, float near, float far, Vector2 lean = default) =>
        [new(from - near * lean.X, near), new(from - far * lean.X, far), new(to + far * lean.Y, far), new(to + near * lean.Y, near)];

    static void Land(Site site, Frame frame, Vector2[] strip) =>
        site.Land([.. strip.Select(p => frame.Point(p.X, 0, p.Y)).Select(p => new Vector2(p.X, p.Z))]);

    static void Edge(Site site, Vector2 a, Vector2 b, float road, float before, float after, Vector2 lean = default)
    {
        var mesh = site.Mesh;
        var frame = mesh.At = Shore(a, b);
        var length = Vector2.Distance(a, b);
        float from = -before;
        float to = length + after;
        float edge = road + QuayWidth;
        Ground(site, from, to, road, edge, lean);
        mesh.Floor(Strip(from, to, road + 0.4f, edge, lean), StreetBuilder.KerbHeight, Palette.Pavement);
        // At a corner the pavement of the other quay ends in front of this road.
        if (before > 0)
            mesh.Box(new(from, -0.2f, -0.4f), new(from + QuayWidth, StreetBuilder.KerbHeight + 0.01f, 0), Palette.Kerb);
        if (after > 0)
            mesh.Box(new(to - QuayWidth, -0.2f, -0.4f), new(to, StreetBuilder.KerbHeight + 0.01f, 0), Palette.Kerb);
        from -= (edge + 1) * lean.X;
        to += (edge + 1) * lean.Y;
        site.Box(Matter.Pavement, new(from, -6, edge), new(to, 0.4f, edge + 1));
        mesh.Box(new(from, -6, edge), new(to, 0.4f, edge + 1), Paint.Hex("B5A48C").Masonry, 0.1f);
        Land(site, frame, Strip(from, to, -20, edge));
        for (var x = 2f; x < length; x += 2.4f)
            mesh.Box(new(x, 0.3f, edge + 0.4f), new(x + 0.09f, 1.3f, edge + 0.49f), Palette.Iron, 0);
        site.Rail(new(from, 0.3f, edge + 0.45f), new(to, 0.3f, edge + 0.45f), 1);
        mesh.Box(new(from, 1.25f, edge + 0.38f), new(to, 1.33f, edge + 0.5f), Palette.Iron, 0);
        mesh.Box(new(from, 0.8f, edge + 0.42f), new(to, 0.85f, edge + 0.47f), Palette.Iron, 0);
        for (var x = 6f; x < length - 3; x += 11)
        {
            site.Place(
                site.Luck.Pick(Trees.Round, Trees.Wide, Trees.Pine),
                x,
                StreetBuilder.KerbHeight,
                road + 3,
                site.Luck.Next() * 6,
                site.Luck.Between(0.9f, 1.25f)
            );
            site.Place(StreetThings.Lamp, x + 5.5f, StreetBuilder.KerbHeight, road + 0.9f, MathF.PI);
            site.Lamp(x + 5.5f, 5.5f, road - 1, StreetThings.LampColor * 2, 14);
            if (site.Luck.Chance(0.5f))
                site.Place(StreetThings.Bench, x + 3, StreetBuilder.KerbHeight, edge - 1.6f);
        }
    }

    static void Ground(Site site, float from, float to, float road, float edge, Vector2 lean = default)
    {
        site.Mesh.Floor(Strip(from, to, 0, road, lean), 0, Palette.Asphalt);
        from -= edge * lean.X;
        to += edge * lean.Y;
        site.Mesh.Box(new(from, -0.2f, road), new(to, StreetBuilder.KerbHeight, road + 0.4f), Palette.Kerb);
        site.Box(Matter.Road, new(from, -StreetBuilder.Depth, 0), new(to, 0, road));
        site.Box(Matter.Pavement, new(from, -StreetBuilder.Depth, road), new(to, StreetBuilder.KerbHeight, edge));
    }

    static void Promenade(Site site, Vector2 a, Vector2 b, float before, float after)
    {
        var mesh = site.Mesh;
        var frame = mesh.At = Shore(a, b);
        var length = Vector2.Distance(a, b);
        float from = -before;
        float to = length + after;
        float road = Plan.StreetWidths[0] / 2;
        float edge = road + PromenadeWidth;
        Ground(site, from, to, road, edge);
        site.Box(Matter.Pavement, new(from, -2, edge), new(to, 0.62f, edge + 0.55f));
        mesh.Floor(Strip(from, to, road + 0.4f, road + 3.4f), StreetBuilder.KerbHeight, Paint.Hex("E2896C", Kind.Pavement));
        mesh.Floor(Strip(from, to, road + 3.4f, edge), StreetBuilder.KerbHeight, Paint.Hex("D2A679", Kind.Planks));
        mesh.Box(new(from, -2, edge), new(to, 0.62f, edge + 0.55f), Paint.Hex("F1E7D3").Masonry, 0.08f);
        Land(site, frame, Strip(from, to, -20, edge + 30));
        for (var x = 4f; x < length - 2; x += 9.5f)
        {
            site.Place(
                site.Luck.Pick(Trees.Palm, Trees.TallPalm),
                x,
                StreetBuilder.KerbHeight,
                road + 1.6f,
                site.Luck.Next() * 6,
                site.Luck.Between(0.9f, 1.2f)
            );
            site.Place(StreetThings.Lamp, x + 4.7f, StreetBuilder.KerbHeight, road + 0.9f, MathF.PI);
            site.Lamp(x + 4.7f, 5.5f, road, StreetThings.LampColor * 2, 14);
            var hasBench = site.Luck.Chance(0.6f);
            if (hasBench && !Spots.Covers(Flat(frame.Point(x + 2.4f, 0, edge - 1.2f)))) // not where a landing stage covers the pavement
                site.Place(StreetThings.Bench, x + 2.4f, StreetBuilder.KerbHeight, edge - 1.2f);
            if (site.Luck.Chance(0.8f))
                People.Walk(site, x + site.Luck.Between(0, 6), StreetBuilder.KerbHeight, road + site.Luck.Between(4, 9), 2, length - 2);
        }
    }

    /// Metres along the shore, and how wide they are.
    static readonly (float Along, float Width)[] Piers =
    [
        (SummerQuay.JettyAlong, 5.2f),
        (SummerQuay.FerryAlong, 10),
        (BigWheel.Along, BigWheel.PierWidth),
    ];

    /// The distance in metres from the shore's line at which the beach meets the water.
    public static float WaterLine(float along) => 44 + 7 * MathF.Sin(along * 0.013f + 0.6f) + 4 * MathF.Sin(along * 0.031f);

    /// Moves a parasol's place away from the piers.
    static float BesidePiers(float along)
    {
        const float room = 3.5f;
        foreach (var (pier, width) in Piers)
            if (MathF.Abs(along - pier) < width / 2 + room)
                return pier + MathF.CopySign(width / 2 + room, along - pier);
        return along;
    }

    public static Vector3 OnBeach(float along, float towardsSea)
    {
        var start = Plan.Streets[0] - Plan.StreetWidths[0] / 2 - PromenadeWidth;
        var p = Plan.ToWorld(along, start - towardsSea);
        var t = towardsSea / WaterLine(along);
        return new Vector3(
            p.X,
            -0.15f - (0.15f - Surroundings.SeaLevel - 0.3f) * t * t + 0.12f * MathF.Sin(along * 0.21f) * MathF.Sin(towardsSea * 0.3f),
            p.Y
        );
    }

    static Vector2 Flat(Vector3 p) => new(p.X, p.Z);

    static void Beach(Site site)
    {
        const int across = 141;
        const int down = 16;
        float west = Plan.Avenues[0] - 30;
        float east = Plan.Avenues[^1] + 30;
        var rows = new Vector3[down][];
        for (var j = 0; j < down; j++)
        {
            rows[j] = new Vector3[across];
            for (var i = 0; i < across; i++)
                rows[j][i] = OnBeach(west + (east - west) * i / (across - 1), BeachWidth * 1.25f * (1 - j / (down - 1f)));
        }
        site.Mesh.At = Frame.World;
        site.Solids.Add(Solid.Land(Matter.Ground, rows));
        Paint dry = Paint.Hex("DFC79E", Kind.Sand);
        Paint wet = Paint.Hex("C9A06B", Kind.Sand);
        site.Mesh.Skin(
            rows,
            dry,
            paintAt: (i, j) => dry.Mix(wet, Math.Clamp((rows[j][i].Y - Surroundings.SeaLevel - 0.55f) / -0.4f, 0, 1))
        );

        for (var i = 0; i < 60; i++)
        {
            float a = west + (east - west) * i / 60;
            float b = west + (east - west) * (i + 1) / 60;
            Vector2 Edge(float along)
            {
                var p = OnBeach(along, WaterLine(along) - 1);
                return new Vector2(p.X, p.Z);
            }
            Vector2 Back(float along)
            {
                var p = OnBeach(along, -12);
                return new Vector2(p.X, p.Z);
            }
            site.Land([Edge(a), Back(a), Back(b), Edge(b)]);
        }
        var luck = site.Luck;
        for (var along = west + 40; along < east - 40; along += luck.Between(5, 10))
        for (var sea = luck.Between(7, 13); sea < WaterLine(along) - 10; sea += luck.Between(7, 13))
        {
            if (luck.Chance(0.35f) || Spots.Covers(Flat(OnBeach(along, sea))))
                continue;
            var tint = luck.Pick(
                Traffic.Tint("E8604C"),
                Traffic.Tint("2B8C94"),
                Traffic.Tint("F2B544"),
                Traffic.Tint("F28BA0"),
                Traffic.Tint("5AA7D6")
            );
            var p = OnBeach(BesidePiers(along + luck.Between(-1.5f, 1.5f)), sea);
            site.Place(StreetThings.Parasol, p, luck.Next(), luck.Between(0.95f, 1.2f), tint);
            site.Place(
                SeaThings.Towel,
                p + new Vector3(0.9f, 0, 0.4f),
                along / Plan.Radius + MathF.PI / 2 + luck.Between(-0.25f, 0.25f), // along the water, as the beach slopes
                1,
                luck.Pick(Traffic.Tint("E8604C"), Traffic.Tint("2B8C94"), Traffic.Tint("F7E3B0"))
            );
            if (luck.Chance(0.4f))
                site.People.Add(new(People.Idler, p + new Vector3(-1.4f, 0, 0.8f), luck.Next() * 6, Pastime.Stand) { Tint = tint });
        }
    }
}
