namespace Art.City;

/// Green headlands and rocks outside the quays, so that the shore has no long straight parts.
public static class Wilds
{
    static readonly Paint Meadow = Paint.Hex("86AC55", Kind.Grass);
    static readonly Paint Rock = Paint.Hex("B9A58C");
    static readonly Paint Strand = Paint.Hex("E6CD9C", Kind.Sand);

    public static void Build(Site site)
    {
        float west = Plan.Avenues[0];
        float east = Plan.Avenues[^1];
        float south = Plan.Streets[0];
        float north = Plan.Streets[^1];
        const float quay = 20;
        Spit(
            site,
            t => Plan.ToWorld(west - quay * Plan.Stretch(south + (north - south) * t), south + 30 + (north - south - 20) * t),
            1,
            0.3f
        );
        Spit(site, t => Plan.ToWorld(west + (east - west) * t, north + quay), 2, 1.1f);
        Spit(site, t => Plan.ToWorld(east + quay * Plan.Stretch(north - (north - south) * t), north - (north - south - 40) * t), 3, 2.3f);
        Head(site, Plan.ToWorld(west - 26, Plan.Shore - 4), 58, 5);
        Head(site, Plan.ToWorld(east + 28, Plan.Shore - 6), 52, 6);
        Lighthouse(site, Plan.ToWorld(east + 46, Plan.Shore - 22), 7.5f);
    }

    /// Builds a green headland along `edge`, which runs clockwise around the town.
    static void Spit(Site site, Func<float, Vector2> edge, uint seed, float phase)
    {
        const int along = 169;
        const int out_ = 9;
        float Reach(float t) =>
            82
            * Math.Max(0, MathF.Sin(t * 9.5f + phase) * 0.6f + MathF.Sin(t * 21 + phase * 3) * 0.35f + 0.12f)
            * MathF.Min(1, MathF.Min(t, 1 - t) * 14);
        var rows = new Vector3[along][];
        for (var j = 0; j < along; j++)
        {
            var t = j / (along - 1f);
            Vector2 a = edge(Math.Max(t - 0.004f, 0));
            Vector2 b = edge(Math.Min(t + 0.004f, 1));
            Vector2 at = edge(t);
            Vector2 normal = Outline.Outward(a, b);
            rows[j] = new Vector3[out_];
            var reach = Reach(t);
            for (var i = 0; i < out_; i++)
            {
                var s = 1 - i / (out_ - 1f); // from the water to the quay
                var p = at + normal * (s * reach);
                var rough = 0.8f * MathF.Sin(p.X * 0.09f + seed) * MathF.Sin(p.Y * 0.11f);
                var y = reach < 1 ? -5 : 0.2f + MathF.Sin(s * 2.4f) * (2.2f + rough) * Math.Min(reach / 30, 1) - 6.5f * MathF.Pow(s, 5);
                rows[j][i] = new Vector3(p.X, y, p.Y);
            }
            if (j > 0 && reach > 6 && Reach((j - 1) / (along - 1f)) > 6)
                site.Land([Flat(rows[j - 1][out_ - 1]), Flat(rows[j - 1][1]), Flat(rows[j][1]), Flat(rows[j][out_ - 1])]);
            if (reach > 12)
                for (var k = 0; k < 2; k++)
                {
                    var s = site.Luck.Between(0.08f, 0.8f);
                    var p = Vector3.Lerp(rows[j][out_ - 1], rows[j][0], s);
                    var i = (int)((1 - s) * (out_ - 1));
                    if (site.Luck.Chance(0.62f))
                        site.Place(
                            site.Luck.Pick(Trees.Round, Trees.Wide, Trees.Pine, Trees.Cypress),
                            p with
                            {
                                Y = Math.Min(rows[j][i].Y, rows[j][i + 1].Y) - 0.1f,
                            },
                            site.Luck.Next() * 6,
                            site.Luck.Between(0.9f, 1.6f)
                        );
                }
        }
        site.Mesh.At = Frame.World;
        site.Solids.Add(Solid.Land(Matter.Ground, rows));
        site.Mesh.Skin(
            rows,
            Meadow,
            paintAt: (i, j) =>
                rows[j][i].Y < -0.3f ? Rock
                : rows[j][i].Y < 0.5f && i < out_ / 2 ? Strand
                : Meadow
        );
    }

    static Vector2 Flat(Vector3 p) => new(p.X, p.Z);

    /// A rocky hill at a corner of the town. It begins beside the road.
    static void Head(Site site, Vector2 middle, float radius, uint seed)
    {
        const int count = 43;
        const float verge = 3; // metres
        const float steepness = 0.7f;
        float Height(Vector2 p)
        {
            var d = p - middle;
            var around = MathF.Atan2(d.X, d.Y);
            var t = d.Length() / (radius * (1 + 0.13f * MathF.Sin(around * 3 + seed) + 0.08f * MathF.Sin(around * 7 + seed * 2)));
            var height = 10.5f * (1 - t * t) * (1 + 0.2f * MathF.Sin(d.X * 0.12f + seed) * MathF.Sin(d.Y * 0.14f)) - 2.6f;
            return Math.Min(height, (Plan.Outside(p) - verge) * steepness);
        }
        var rows = new Vector3[count][];
        for (var j = 0; j < count; j++)
        {
            rows[j] = new Vector3[count];
            for (var i = 0; i < count; i++)
            {
                var p = middle + new Vector2(i * 2f / (count - 1) - 1, j * 2f / (count - 1) - 1) * radius * 1.3f;
                rows[j][i] = new Vector3(p.X, Height(p), p.Y);
            }
        }
        site.Mesh.At = Frame.World;
        site.Solids.Add(Solid.Land(Matter.Ground, rows));
        site.Mesh.Skin(rows, Meadow, paintAt: (i, j) => rows[j][i].Y < 0.6f ? Rock : Meadow);
        for (var i = 0; i < 60; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var p = middle + new Vector2(sin, cos) * radius * MathF.Sqrt(i / 60f);
            var y = Height(p);
            if (y > 1)
                site.Place(
                    site.Luck.Pick(Trees.Pine, Trees.Cypress, Trees.Wide, Trees.Round),
                    new Vector3(p.X, y - 0.2f, p.Y),
                    i,
                    site.Luck.Between(0.8f, 1.4f)
                );
        }
        for (var i = 0; i < 40; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 40);
            var p = middle + new Vector2(sin, cos) * radius * site.Luck.Between(0.84f, 1.05f);
            if (Plan.Outside(p) > 2 * verge)
                site.Place(SeaThings.Boulder, new Vector3(p.X, Height(p) - 0.3f, p.Y), site.Luck.Next() * 6, site.Luck.Between(0.8f, 3.2f));
        }
        site.Land(Outline.Circle(middle, radius * 0.92f, 20));
    }

    static void Lighthouse(Site site, Vector2 at, float ground)
    {
        var mesh = site.Mesh;
        Paint white = Paint.Hex("FBF7EC");
        Paint coral = Paint.Hex("E8604C");
        mesh.At = Frame.At(new Vector3(at.X, ground - 2, at.Y));
        mesh.Cylinder(default, 5.5f, 3, 24, Palette.Kerb, 0.3f);
        site.House(Outline.Circle(at, 5.5f, 20), ground + 1);
        site.House(Outline.Circle(at, 2.5f, 8), ground + 24.4f, ground + 1);
        for (var i = 0; i < 5; i++)
            mesh.Lathe(new(0, 3 + i * 4.6f, 0), [new(3.1f - i * 0.26f, 0), new(2.84f - i * 0.26f, 4.6f)], 24, i % 2 == 0 ? white : coral);
        mesh.Lathe(new(0, 26, 0), [new(1.8f, -0.6f), new(2.9f, 0), new(2.9f, 0.4f), new(1.4f, 0.5f)], 24, white);
        mesh.Cylinder(new(0, 26.4f, 0), 1.35f, 2.6f, 12, Paint.Light("FFE9A8", 12), 0);
        mesh.Lathe(new(0, 29, 0), [new(1.9f, 0), new(1.2f, 1.1f), new(0.2f, 1.8f), new(0, 2.8f)], 16, coral);
        mesh.At = Frame.World;
    }
}
