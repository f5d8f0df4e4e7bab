namespace Art.City;

/// WizardsVillage: crooked houses in rings round a hill, lanes between, the floating clock tower on top.
public static class Village
{
    // Sizes in metres.
    const float HillHeight = 15;
    const float Plaza = 36;
    static readonly float[] Lanes = [40, 84, 127];
    static readonly Paint Lane = Paint.Hex("9089A0", Kind.Cobble).Laid(Pattern.Fans);
    static readonly Paint Lawn = Paint.Hex("74A366", Kind.Grass);
    static readonly Paint Stone = Paint.Hex("9C95A6");

    public static readonly Vector2 Middle = Plan.ToWorld(-334, 348);

    public static float HeightAt(Vector2 p)
    {
        var far = Vector2.Distance(p, Middle);
        var t = Math.Clamp((160 - far) / (160 - Plaza), 0, 1);
        return 0.2f + HillHeight * t * t * (3 - 2 * t);
    }

    static Vector2 Flat(Vector3 p) => new(p.X, p.Z);

    static Vector3 On(float turn, float radius, float lift = 0)
    {
        var p = Middle + new Vector2(MathF.Sin(turn), MathF.Cos(turn)) * radius;
        return new Vector3(p.X, HeightAt(p) + lift, p.Y);
    }

    public static void Build(Site site)
    {
        Hill(site);
        foreach (var radius in Lanes)
            RingLane(site, radius);
        for (var i = 0; i < 6; i++)
            Stairs(site, i * MathF.Tau / 6 + 0.26f);
        Houses(site);
        Wood(site);
        var houses = site.Footprints.Select(footprint => footprint.Corners).ToArray();
        GardenThings.Meadow(site, Middle - new Vector2(160), Middle + new Vector2(160), 560, p => IsLawn(p, houses) ? HeightAt(p) : null);
        ClockTower.Build(site, On(0, 0));
    }

    static bool IsLawn(Vector2 p, Vector2[][] houses)
    {
        var d = p - Middle;
        var far = d.Length();
        if (far < Plaza + 2 || far > 158 || Array.Exists(Lanes, lane => MathF.Abs(lane - far) < 3.7f))
            return false;
        var stairs = (MathF.Atan2(d.X, d.Y) - 0.26f) / (MathF.Tau / 6);
        return MathF.Abs(stairs - MathF.Round(stairs)) * MathF.Tau / 6 * far > 2.6f
            && !Array.Exists(houses, house => Outline.Contains(house, p));
    }

    static void Hill(Site site)
    {
        var mesh = site.Mesh;
        const int count = 97;
        float west = Plan.Avenues[0] + Plan.AvenueWidths[0] / 2;
        float east = Plan.Avenues[3] - Plan.AvenueWidths[3] / 2;
        float south = Plan.Streets[6] + Plan.StreetWidths[6] / 2;
        float north = Plan.Streets[10] - Plan.StreetWidths[10] / 2;
        var rows = new Vector3[count][];
        for (var j = 0; j < count; j++)
        {
            rows[j] = new Vector3[count];
            for (var i = 0; i < count; i++)
            {
                var p = Plan.ToWorld(west + (east - west) * i / (count - 1), south + (north - south) * j / (count - 1));
                rows[j][i] = new Vector3(p.X, HeightAt(p), p.Y);
            }
        }
        mesh.Skin(rows, Lawn);
        site.Solids.Add(Solid.Land(Matter.Ground, rows));
        var plaza = new Vector2[40];
        for (var i = 0; i < plaza.Length; i++)
            plaza[i] = new Vector2(MathF.Sin(i * MathF.Tau / 40), MathF.Cos(i * MathF.Tau / 40)) * (Plaza + 1.5f);
        mesh.At = Frame.At(On(0, 0, 0.06f));
        mesh.Floor(plaza, 0, Lane);
        StarChart(mesh, On(0, 0, 0.075f));
        var ground = On(0, 0, 0.06f).Y;
        site.Solids.Add(Solid.Prism(Matter.Pavement, Outline.Circle(Middle, Plaza + 1.5f, 20), ground - StreetBuilder.Depth, ground));
        mesh.At = Frame.World;
    }

    /// A chart on the square's floor: the rings with which navigators measured heights, and the stars.
    static void StarChart(MeshBuilder mesh, Vector3 at)
    {
        Paint pale = Paint.Hex("E9E2D2", Kind.Mark);
        Paint gold = Paint.Hex("E3B75C", Kind.Mark);
        Paint dark = Paint.Hex("57497A", Kind.Mark);
        foreach (var (radius, wide, paint) in new[] { (35.5f, 0.5f, dark), (34, 0.16f, gold), (26, 0.14f, pale), (18.5f, 0.3f, dark) })
            mesh.Ring(
                Outline.Circle(new(at.X, at.Z), radius, 72),
                Outline.Circle(new(at.X, at.Z), radius - wide, 72),
                at.Y - 0.01f,
                at.Y,
                paint,
                inside: false,
                bevel: 0
            );
        for (var i = 0; i < 72; i++)
        {
            mesh.At = Frame.At(at, i * MathF.Tau / 72);
            var reach = i % 6 == 0 ? 2.2f : 0.9f;
            mesh.Floor([new(-0.07f, 34 - reach), new(-0.07f, 34), new(0.07f, 34), new(0.07f, 34 - reach)], 0, gold);
        }
        Vector2? last = null;
        for (var i = 0; i < 22; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 22 + 0.1f * (i * 0.618f % 1));
            var star = new Vector2(sin, cos) * (20.5f + 11.5f * (i * 0.618f % 1));
            mesh.At = Frame.At(at);
            if (last is { } from && i % 6 != 0)
            {
                var aside = Vector2.Normalize(new Vector2(star.Y - from.Y, from.X - star.X)) * 0.05f;
                mesh.Floor([from - aside, star - aside, star + aside, from + aside], 0.002f, pale);
            }
            last = star;
            for (var k = 0; k < 4; k++)
            {
                mesh.At = Frame.At(at + new Vector3(star.X, 0.004f, star.Y), i + k * MathF.PI / 2);
                var size = i % 3 == 0 ? 1 : 0.62f;
                mesh.Floor(
                    [new(0, 0), new(-0.2f * size, 0.3f * size), new(0, 1.3f * size), new(0.2f * size, 0.3f * size)],
                    0,
                    i % 3 == 0 ? gold : pale
                );
            }
        }
        mesh.At = Frame.World;
    }

    static void RingLane(Site site, float radius)
    {
        const int steps = 120;
        const float half = 3.2f;
        var rows = new Vector3[steps + 1][];
        for (var j = 0; j <= steps; j++)
        {
            var turn = MathF.Tau * j / steps;
            rows[j] = [On(turn, radius + half, 0.09f), On(turn, radius, 0.12f), On(turn, radius - half, 0.09f)];
        }
        site.Solids.Add(Solid.Land(Matter.Pavement, rows));
        site.Mesh.Skin(rows, Lane, cell: new Vector2(half, MathF.Tau * radius / steps));
        var lamps = (int)(radius * 0.32f);
        for (var i = 0; i < lamps; i++)
        {
            var turn = MathF.Tau * i / lamps + 0.1f;
            var p = On(turn, radius + half + 0.4f);
            site.Place(StreetThings.OldLamp, p);
            site.Lamp(p + new Vector3(0, 3.2f, 0), new Vector3(1, 0.58f, 0.24f) * 2.0f, 12);
            if (i % 2 == 0)
                People.Put(site, On(turn + 0.05f, radius + site.Luck.Between(-2, 2), 0.1f), turn + MathF.PI / 2);
        }
    }

    static void Stairs(Site site, float turn)
    {
        var mesh = site.Mesh;
        const int steps = 30;
        var ramp = new Vector3[steps][];
        for (var j = 0; j < steps; j++)
        {
            var foot = Frame.At(On(turn, Plaza + (158 - Plaza) * j / (steps - 1), 0.12f), turn);
            ramp[j] = [foot.Point(-2.1f, 0, 0), foot.Point(2.1f, 0, 0)];
        }
        site.Solids.Add(Solid.Land(Matter.Pavement, ramp));
        // this surface is the only one that is visible from a distance
        mesh.Skin([.. ramp.Select(row => row.Select(p => p - new Vector3(0, 0.06f, 0)).ToArray())], Stone);
        for (var radius = Plaza; radius < 158; radius += 0.9f)
        {
            var p = On(turn, radius);
            mesh.At = Frame.At(p, turn);
            mesh.Block(0, -0.6f, 0, 4.2f, 0.78f, 1.0f, Stone, 0.05f);
        }
        for (var radius = Plaza + 6; radius < 158; radius += 9)
            foreach (var side in new[] { -1, 1 })
            {
                if (Lanes.Any(lane => MathF.Abs(lane - radius) < 4))
                    continue;
                var p = On(turn + side * 2.9f / radius, radius);
                site.Place(StreetThings.OldLamp, p);
                site.Lamp(p + new Vector3(0, 3, 0), new Vector3(1, 0.58f, 0.24f) * 1.7f, 9);
                var bush = On(turn + side * 3.4f / radius, radius + 3.5f);
                site.Place(Trees.Bush, bush, radius, site.Luck.Between(0.8f, 1.4f));
            }
        mesh.At = Frame.World;
    }

    /// Builds the houses. Each is drawn separately, because most are hidden behind others.
    static void Houses(Site site)
    {
        var luck = site.Luck;
        (float Radius, bool Inward, float Step)[] rings =
        [
            (50, true, 13.5f),
            (73, false, 13.5f),
            (95, true, 14),
            (116.5f, false, 14.5f),
            (138, true, 16),
        ];
        var places = new List<(float Turn, float Radius, bool Inward)>();
        foreach (var (radius, inward, step) in rings)
        {
            var count = (int)(MathF.Tau * radius / step);
            for (var i = 0; i < count; i++)
            {
                var turn = MathF.Tau * (i + luck.Between(-0.12f, 0.12f)) / count;
                var path = (turn - 0.26f) / (MathF.Tau / 6);
                if (MathF.Abs(path - MathF.Round(path)) * MathF.Tau / 6 * radius < 7.2f || luck.Chance(0.06f))
                    continue; // the stairs stay free
                if (Spots.Covers(Flat(On(turn, radius))))
                    continue;
                places.Add((turn, radius + luck.Between(-1, 1), inward));
            }
        }
        foreach (var (turn, radius, inward) in places.OrderBy(place => place.Turn))
        {
            site.Begin(Flat(On(turn, radius)));
            WizardHouse.Build(
                site,
                Frame.At(On(turn, radius), turn + (inward ? MathF.PI : 0) + luck.Between(-0.12f, 0.12f)),
                luck.Between(7, 9.4f),
                luck.Between(7, 8.6f)
            );
        }
        site.Begin(null);
    }

    static void Wood(Site site)
    {
        var luck = site.Luck;
        for (var i = 0; i < 420; i++)
        {
            var p = Plan.ToWorld(luck.Between(-470, -204), luck.Between(190, 510));
            var far = Vector2.Distance(p, Middle);
            if (far < 149 && MathF.Abs(far - 61.5f) > 2 && MathF.Abs(far - 105.8f) > 2)
                continue; // inside of the village trees stand only in the yards
            if (Spots.Covers(p))
                continue;
            site.Place(
                luck.Pick(Trees.Violet, Trees.Pine, Trees.Pine, Trees.Wide),
                new Vector3(p.X, HeightAt(p), p.Y),
                luck.Next() * 6,
                luck.Between(0.8f, 1.5f)
            );
        }
    }
}
