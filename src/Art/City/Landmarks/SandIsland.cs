namespace Art.City;

/// An ochre town that is half buried by dunes, and a stranded ship.
public static class SandIsland
{
    const float Radius = Plan.IslandRadius;
    static Vector2 Middle => Plan.IslandMiddle;
    static readonly Vector2 LaneFrom = Plan.IslandMiddle + new Vector2(-22, -112);
    static readonly Vector2 LaneTo = Plan.IslandMiddle + new Vector2(30, -62); // the lane ends below the stern

    public static float HeightAt(Vector2 p)
    {
        var d = p - Middle;
        var around = MathF.Atan2(d.X, d.Y);
        var edge = Radius * (1 + 0.09f * MathF.Sin(around * 3 + 1) + 0.05f * MathF.Sin(around * 5 + 2.4f));
        var t = d.Length() / edge;
        var dome = 9.5f * (1 - t * t) - 1.2f;
        // Dunes: long slopes towards the wind, short steep ones behind.
        var wind = d.X * 0.055f + d.Y * 0.028f + 0.9f * MathF.Sin(d.Y * 0.031f + d.X * 0.012f);
        var phase = wind / MathF.Tau * 1.15f;
        phase -= MathF.Floor(phase);
        var dune = phase < 0.72f ? phase / 0.72f : (1 - phase) / 0.28f;
        dune = dune * dune * (3 - 2 * dune);
        var fade = Math.Clamp((1 - t) * 3.2f, 0, 1);
        return dome + dune * 4.6f * fade * (0.55f + 0.45f * MathF.Sin(d.Y * 0.04f + 1)) - 2.2f * (1 - fade);
    }

    public static Vector3 On(Vector2 p) => new(p.X, HeightAt(p), p.Y);

    /// Whether there is only sand: no house, no named place, no lane.
    public static bool IsOpen(Site site, Vector2 p) =>
        ToLane(p) > 7 && !Spots.Covers(p) && !site.Footprints.Exists(house => Outline.Contains(house.Corners, p));

    public static void Build(Site site)
    {
        Sand(site);
        for (var i = 0; i < 24; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
            var (sin2, cos2) = MathF.SinCos((i + 1) * MathF.Tau / 24);
            var reach = Radius * 0.97f;
            site.Land([Middle, Middle + new Vector2(sin, cos) * reach, Middle + new Vector2(sin2, cos2) * reach]);
        }
        Town(site);
        Bazaar(site);
        Waymarks(site);
        StrandedShip.Build(site, On(Middle + new Vector2(62, -38)));
        Dunes.Strew(site);
    }

    /// Stalls in two loose rows, from the town to the stern of the ship.
    static void Bazaar(Site site)
    {
        var luck = site.Luck;
        var way = Vector2.Normalize(LaneTo - LaneFrom);
        var side = new Vector2(way.Y, -way.X);
        for (var i = 0; i < 12; i++)
        {
            var hand = i % 2 == 0 ? 1 : -1;
            var p = LaneFrom + way * (28 + i / 2 * 7.2f + luck.Between(-1, 1)) + side * (hand * luck.Between(5.5f, 7));
            var yaw = MathF.Atan2(-side.X * hand, -side.Y * hand);
            site.Place(
                Festive.Stall,
                On(p) - new Vector3(0, 0.1f, 0),
                yaw,
                1.25f,
                luck.Pick(Traffic.Tint("E2604A"), Traffic.Tint("2D8C8A"), Traffic.Tint("35618A"), Traffic.Tint("F2B544"))
            );
            for (var k = 0; k < 2; k++)
                People.Put(site, On(p - side * (hand * luck.Between(2, 5)) + way * luck.Between(-3, 3)), luck.Next() * 6);
            site.Place(
                SeaThings.Towel,
                On(p - side * (hand * 3.2f)) + new Vector3(0, 0.03f, 0),
                yaw + luck.Between(-0.2f, 0.2f),
                1.5f,
                luck.Pick(Traffic.Tint("C9483A"), Traffic.Tint("2D8C8A"), Traffic.Tint("35618A"))
            );
        }
    }

    /// Adds a lamp. Sand and lime reflect twice as much light as a street, so with a street's lamp they would be one flat yellow.
    public static void Lamp(Site site, Vector3 at, Vector3 color, float reach) => site.Lamp(at, color * 0.36f, reach);

    /// Lamps along the way to the ship, and flags that show the wind's direction, which never changes.
    static void Waymarks(Site site)
    {
        const float wind = 1.92f; // the direction in radians, clockwise from north
        var way = Vector2.Normalize(LaneTo - LaneFrom);
        var side = new Vector2(way.Y, -way.X);
        foreach (var (along, aside, size) in new[] { (13f, -8.5f, 1f), (24, 9.5f, 0.9f), (33, -10, 1.1f) })
            site.Place(Trees.TallPalm, On(LaneFrom + way * along + side * aside) - new Vector3(0, 0.5f, 0), along, size);
        for (var i = 0; i < 9; i++)
        {
            var hand = i % 2 == 0 ? 1 : -1;
            var lamp = On(LaneFrom + way * (6 + i * 7.5f) + side * (hand * 4.2f));
            site.Place(Festive.StormLamp, lamp, MathF.Atan2(-side.X * hand, -side.Y * hand));
            Lamp(site, lamp + new Vector3(0, 2.4f, 0), StreetThings.LampColor * 2.4f, 11);
            var flag = On(LaneFrom + way * (9.5f + i * 7.5f) + side * (-hand * 5.4f));
            site.Place(
                Festive.TornFlag,
                flag,
                wind + 0.12f * MathF.Sin(i * 2),
                0.9f + 0.12f * (i % 3),
                i % 3 == 0 ? Traffic.Tint("E2604A")
                    : i % 3 == 1 ? Traffic.Tint("2D8C8A")
                    : Traffic.Tint("F7E3B0")
            );
        }
    }

    static float ToLane(Vector2 p)
    {
        var t = Math.Clamp(Vector2.Dot(p - LaneFrom, LaneTo - LaneFrom) / Vector2.DistanceSquared(LaneFrom, LaneTo), 0, 1);
        return Vector2.Distance(p, Vector2.Lerp(LaneFrom, LaneTo, t));
    }

    static void Sand(Site site)
    {
        const int count = 109;
        const float reach = Radius * 1.25f;
        var rows = new Vector3[count][];
        for (var j = 0; j < count; j++)
        {
            rows[j] = new Vector3[count];
            for (var i = 0; i < count; i++)
                rows[j][i] = On(Middle + new Vector2(i * 2f / (count - 1) - 1, j * 2f / (count - 1) - 1) * reach);
        }
        site.Solids.Add(Solid.Land(Matter.Ground, rows));
        Paint dry = Paint.Hex("D3A06C", Kind.Sand);
        Paint crest = Paint.Hex("DDB888", Kind.Sand);
        Paint wet = Paint.Hex("AE8054", Kind.Sand);
        site.Mesh.Skin(
            rows,
            dry,
            paintAt: (i, j) =>
                rows[j][i].Y < -1.2f ? dry.Mix(wet, Math.Min(-1.2f - rows[j][i].Y, 1)) : dry.Mix(crest, Math.Clamp(rows[j][i].Y / 12, 0, 1))
        );
    }

    static void Town(Site site)
    {
        var luck = site.Luck;
        for (var row = -6; row <= 6; row++)
        for (var column = -6; column <= 6; column++)
        {
            var (sin, cos) = MathF.SinCos(0.35f);
            var grid = new Vector2(column * 17 + luck.Between(-3, 3) - 22, row * 17 + luck.Between(-3, 3) + 12);
            var p = Middle + new Vector2(grid.X * cos + grid.Y * sin, grid.Y * cos - grid.X * sin);
            var far = Vector2.Distance(p, Middle) / Radius;
            if (
                far > 0.8f
                || Vector2.Distance(p, Middle + new Vector2(62, -38)) < 58
                || ToLane(p) < 15.5f
                || Spots.Covers(p)
                || luck.Chance(0.16f)
            )
                continue;
            var yaw = 0.35f + luck.Below(4) * MathF.PI / 2 + luck.Between(-0.08f, 0.08f);
            SandHouse.Build(
                site,
                Frame.At(On(p) + new Vector3(0, -luck.Between(0.4f, 3.4f), 0), yaw),
                (int)MathF.Round(luck.Between(1, 4.4f - far * 2.4f))
            );
        }
        for (var i = 0; i < 46; i++)
        {
            var (sin, cos) = MathF.SinCos(luck.Next() * MathF.Tau);
            var p = Middle + new Vector2(sin, cos) * Radius * luck.Between(0.3f, 0.9f);
            if (ToLane(p) > 11 && !Spots.Covers(p))
                site.Place(
                    luck.Pick(Trees.Palm, Trees.TallPalm),
                    On(p) - new Vector3(0, 0.6f, 0),
                    luck.Next() * 6,
                    luck.Between(0.8f, 1.1f)
                );
        }
        for (var i = 0; i < 40; i++)
        {
            var (sin, cos) = MathF.SinCos(luck.Next() * MathF.Tau);
            var p = Middle + new Vector2(sin, cos) * Radius * luck.Between(0.1f, 0.8f);
            if (!site.Footprints.Exists(house => Outline.Contains(house.Corners, p)))
                People.Put(site, On(p), luck.Next() * 6);
        }
    }
}
