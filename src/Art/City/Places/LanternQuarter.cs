namespace Art.City;

/// Chinatown: cooks, lantern makers, two players in year thirty of one board game.
public static class LanternQuarter
{
    const District Here = District.Chinatown;
    const float Kerb = StreetBuilder.KerbHeight;
    static readonly Paint Red = Paint.Hex("C5382B");
    static readonly Paint Jade = Paint.Hex("2E8B6E");
    static readonly Paint Gold = Paint.Hex("E0B45A");
    static readonly Paint Tiles = Paint.Hex("2A7D6B", Kind.RoofTiles);
    static readonly Paint Stone = Paint.Hex("C9BBA2").Laid(Pattern.Ashlar);
    static readonly Paint Bronze = Paint.Hex("C9923F", Kind.Metal);
    static readonly Paint Soup = Paint.Hex("F0A63C");
    const float RoofHeight = 9;

    /// The height of Lok Kitchen's counter in metres. It is low enough that a figure in front of it is visible over it from head to foot.
    const float Counter = 1.2f;

    public static readonly Spot[] Spots =
    [
        new("MarketHall", Here, Plan.At(-336, -72, Kerb)) { Turn = 180 },
        new("LanternLane", Here, Plan.At(-336, -127, Kerb)),
        Square("LokKitchen", LokKitchen, 0, 3, false, 0.7f, 22),
        Square("CandleStairs", CandleStairs, 0, 4, false, 0.5f, 28),
        Square("NoonGong", NoonGong, 2, 3, false, 0.5f, 22),
        Square("JadeRoofs", JadeRoofs, 2, 2, true, 0.55f, 26) with
        {
            Stand = new(-4, RoofHeight, 3),
        },
        Square("TeapotCorner", TeapotCorner, 0, 2, false, 0.6f, 20),
        Square("CarpPond", CarpPond, 1, 4, false, 0.5f, 36),
        Square("PaperGarage", PaperGarage, 2, 4, true, 0.5f, 26),
        Square("AbacusAlley", AbacusAlley, 2, 4, false, 0.4f, 12),
        Square("SaltCellar1", Craft.Yard, 0, 4, true, 0.3f, 22),
        Square("SaltCellar2", Craft.Yard, 2, 2, false, 0.3f, 22),
        Square("SaltCellar3", Craft.Yard, 0, 3, true, 0.3f, 22),
    ];

    static Spot Square(string id, Action<Site, Frame>? build, int column, int row, bool north, float share, float width) =>
        City.Spots.Square(id, Here, build, column, row, north, share, width);

    /// An open kitchen under one big roof, with a huge soup pot on the roof.
    static void LokKitchen(Site site, Frame at)
    {
        var mesh = site.Mesh;
        const float width = 16;
        const float depth = 11;
        var house = at.Move(0, 0, -3);
        mesh.At = house;
        site.Block(Matter.Pavement, 0, -0.2f, 0, width + 1, 0.5f, depth + 1, Stone, 0.04f);
        // There are no columns in front of the counter, so that guests are visible from the street.
        foreach (var (x, z) in new[] { (-7.2f, -4.8f), (-2.4f, -4.8f), (2.4f, -4.8f), (7.2f, -4.8f), (-7.2f, 4.8f), (7.2f, 4.8f) })
        {
            mesh.Cylinder(new(x, 0.3f, z), 0.27f, 4.3f, 12, Red);
            site.Block(Matter.House, x, 0.3f, z, 0.5f, 4.3f, 0.5f);
        }
        PaperWall(mesh, width - 1);
        site.Block(Matter.House, 0, 0.3f, -5, width - 1, 4.3f, 0.5f);
        site.Block(Matter.Barrier, 0, 0.3f, -4.6f, width - 1.1f, 4.3f, 0.3f); // inside, nobody climbs up to the ceiling
        mesh.Block(0, 3.9f, 4.8f, width, 0.7f, 0.35f, Jade);
        // Counter, stove, pots.
        mesh.Block(0, 0.3f, 2.4f, 11, Counter - 0.42f, 1, Paint.Hex("8F4A34"), 0.05f);
        mesh.Block(0, Counter - 0.12f, 2.4f, 11.2f, 0.12f, 1.2f, Palette.Wood);
        site.Block(Matter.House, 0, 0.3f, 2.4f, 11.2f, Counter - 0.3f, 1.2f);
        site.Block(Matter.House, 0, 0.3f, -3.4f, 10, 1, 1.6f, Paint.Hex("4A5158"), 0.05f);
        site.Block(Matter.Barrier, 0, 1.3f, -3.15f, 10, 3.3f, 2.1f); // nobody climbs in among pots and pans
        for (var i = 0; i < 4; i++)
        {
            mesh.Lathe(
                new(-3.9f + i * 2.6f, 1.3f, -3.4f),
                [new(0.35f, 0), new(0.62f, 0.25f), new(0.6f, 0.75f), new(0.66f, 0.8f), new(0.5f, 0.78f), new(0, 0.7f)],
                14,
                i % 2 == 0 ? Bronze : Paint.Hex("39424A", Kind.Metal)
            );
            mesh.Block(-3.9f + i * 2.6f, 0.45f, -2.56f, 1.3f, 0.45f, 0.08f, Paint.Light("FF7A2E", 7), 0.02f);
        }
        for (var i = 0; i < 5; i++)
        {
            mesh.Cylinder(new(-4.4f + i * 2.2f, 0.3f, 4.0f), 0.22f, 0.62f, 10, Red);
            site.Block(Matter.Fitting, -4.4f + i * 2.2f, 0.3f, 4.1f, 0.45f, 0.62f, 0.45f);
            mesh.Lathe(
                new(-4.1f + i * 2.2f, Counter + 0.01f, 2.6f),
                [new(0.1f, 0), new(0.2f, 0.14f), new(0.17f, 0.14f), new(0, 0.1f)],
                10,
                i % 2 == 0 ? Palette.Cream : Jade
            );
            mesh.Cylinder(new(-4.1f + i * 2.2f, Counter + 0.125f, 2.6f), 0.15f, 0.015f, 10, Soup, 0);
        }
        Larder(site, house);
        TileRoof.Hip(site, house.Move(0, 4.6f, 0), width, depth, 3.6f, 1.5f, Tiles, Gold, 1.2f);
        // The pot.
        mesh.At = house.Move(0, 7.4f, 0);
        mesh.Lathe(
            default,
            [new(1.2f, 0), new(2.6f, 0.6f), new(3.1f, 1.8f), new(2.8f, 3.2f), new(3.15f, 3.35f), new(3.1f, 3.6f), new(2.6f, 3.5f)],
            26,
            Bronze,
            smooth: true
        );
        mesh.Cylinder(new(0, 3.1f, 0), 2.7f, 0.12f, 26, Soup, 0);
        site.Block(Matter.House, 0, 0, 0, 5, 3.2f, 5);
        foreach (var side in new[] { -1, 1 })
            mesh.Tube(
                [new(side * 2.9f, 2.2f, -0.7f), new(side * 3.8f, 2.4f, -0.5f), new(side * 3.8f, 2.4f, 0.5f), new(side * 2.9f, 2.2f, 0.7f)],
                0.18f,
                8,
                Bronze
            );
        mesh.Beam(new(1, 2.9f, 0.5f), new(2.5f, 6.8f, 1.4f), 0.3f, 0.3f, Palette.Wood);
        Craft.Steam(site, new(-0.6f, 3.2f, 0), 1.5f);
        Craft.Board(site, house.Move(0, 3.85f, 5.15f), "LOK KITCHEN", 0.5f, Paint.Hex("5A1D1C"), Paint.Light("FFC247", 8), 0.2f);
        mesh.At = house;
        foreach (var (i, x) in new[] { -7.5f, -5.4f, 5.4f, 7.5f }.Index())
            site.Place(i % 2 == 0 ? Festive.Lantern : Festive.GoldLantern, x, 4.3f, 6.1f, 0, 1.2f);
        foreach (var x in new[] { -5f, 0, 5 })
            site.Lamp(x, 2.4f, 4, new Vector3(1, 0.5f, 0.22f) * 2, 9);
        mesh.At = at;
        foreach (var x in new[] { -7.5f, -3, 4.5f, 8 })
            site.Place(StreetThings.Cafe, x, 0, 8.5f, x);
    }

    /// Food at the kitchen: shelves at both ends, bulbs over the counter, pans and sausages on a rail.
    static void Larder(Site site, Frame house)
    {
        var mesh = site.Mesh;
        foreach (var side in new[] { -1, 1 })
        {
            mesh.At = house.Move(side * 7.1f, 0.3f, -1.4f).Turn(side * -MathF.PI / 2);
            site.Block(Matter.House, 0, 0, 0, 6, 3.5f, 0.2f, Palette.DarkWood, 0); // a house: the camera moves around it
            site.Block(Matter.Barrier, 0, 0, 0.2f, 5.7f, 3.5f, 0.35f); // cooks pass between it and the counter
            Craft.Shelves(mesh, new(0, 0.1f, 0.12f), 5.6f, first: side + 1);
        }
        mesh.At = house;
        for (var i = 0; i < 5; i++)
            Craft.Bulb(mesh, new(-4.4f + i * 2.2f, 4.6f, 2.2f), 1.2f, 0.17f);
        foreach (var x in new[] { -2.9f, 3.6f })
            Craft.Steamers(mesh, new(x, Counter, 2.1f), radius: 0.34f);
        mesh.Block(0, 3.5f, -2.4f, 10, 0.07f, 0.07f, Bronze, 0);
        for (var i = 0; i < 12; i++)
        {
            var x = -4.7f + i * 0.85f;
            if (i % 3 == 0)
                mesh.Cylinder(new(x, 2.9f, -2.4f), 0.3f, 0.1f, 12, Bronze, 0);
            else
                mesh.Block(x, 2.75f, -2.4f, 0.13f, 0.72f, 0.13f, Red, 0.04f);
        }
    }

    /// A wall of paper that faces north. It shines when the sun reaches it.
    static void PaperWall(MeshBuilder mesh, float width)
    {
        const float low = 0.3f;
        const float sill = 1.25f;
        const float top = 4.4f;
        Paint wood = Paint.Hex("6B2E28");
        Paint paper = Paint.Hex("FFE9BE", Kind.Paper);
        mesh.Block(0, low, -5, width, sill - low, 0.4f, wood);
        mesh.Block(0, top, -5, width, 0.2f, 0.4f, wood);
        mesh.Block(0, sill, -5, width - 0.2f, top - sill, 0.06f, paper, 0);
        const int bays = 10;
        for (var i = 0; i <= bays; i++)
        {
            var x = (i / (float)bays - 0.5f) * (width - 0.3f);
            mesh.Block(x, sill, -4.96f, i % 2 == 0 ? 0.2f : 0.07f, top - sill, 0.3f, wood, 0.02f);
            if (i == bays)
                continue;
            for (var k = 1; k < 4; k++)
                mesh.Block(x + width / bays / 2, sill + (top - sill) * k / 4, -4.96f, width / bays, 0.06f, 0.12f, wood, 0);
        }
    }

    /// Steps to a small shrine, with candles on every step. Most of them are out.
    static void CandleStairs(Site site, Frame at)
    {
        var mesh = site.Mesh;
        const float height = 4.4f;
        Craft.Stairs(site, at.Move(0, 0, -3), 9.2f, height, 11, Stone, 2.4f);
        mesh.At = at;
        site.Hide(new(-10, -0.1f, -14), new(10, height, -3));
        site.Block(Matter.Pavement, 0, -0.5f, -8.5f, 20, height + 0.5f, 11, Stone.Shade(0.9f), 0.08f);
        var podium = Outline.Box(at.Move(0, 0, -8.5f), 20, 11);
        foreach (var side in new[] { 0, 2, 3 })
            Panels(site, Outline.Wall(podium, side, at.Origin.Y), Outline.Side(podium, side), height);
        mesh.At = at;
        foreach (var side in new[] { -1, 1 })
        {
            site.Solids.Add(
                Solid.Hull(
                    Matter.House,
                    at,
                    [
                        new(side * 4.6f, 0, 8),
                        new(side * 7, 0, 8),
                        new(side * 4.6f, 0.7f, 8),
                        new(side * 7, 0.7f, 8),
                        new(side * 4.6f, height + 0.6f, -3),
                        new(side * 7, height + 0.6f, -3),
                        new(side * 4.6f, 0, -3),
                        new(side * 7, 0, -3),
                    ]
                )
            );
            for (var i = 0; i < 11; i++)
            {
                var low = 0.7f + (height - 0.1f) * i / 10f;
                mesh.Box(
                    new(Math.Min(side * 4.6f, side * 7), 0, 7 - i),
                    new(Math.Max(side * 4.6f, side * 7), low, 8 - i),
                    Stone.Shade(0.95f),
                    0.05f
                );
                for (var k = 0; k < 3; k++)
                {
                    float tall = 0.3f + 0.5f * ((i * 7 + k * 3) % 5) / 5f;
                    float x = side * (5 + k * 0.75f);
                    float z = 7.5f - i + 0.2f * (k - 1);
                    mesh.Cylinder(new(x, low, z), 0.13f, tall, 8, i % 3 == 0 ? Paint.Hex("E9C9B0") : Palette.Cream);
                    mesh.KeepWhole();
                    mesh.Lathe(
                        new(x, low + tall, z),
                        [new(0, 0), new(0.065f, 0.08f), new(0, 0.26f)],
                        6,
                        Paint.Light("FFB443", 12),
                        smooth: true
                    );
                    mesh.KeepsThin = false;
                }
                if (i % 3 == 0)
                    site.Lamp(side * 5.8f, low + 1, 7.5f - i, new Vector3(1, 0.56f, 0.22f) * 1.4f, 7);
            }
        }
        var shrine = at.Move(0, height, -9);
        mesh.At = shrine;
        foreach (var x in new[] { -2.6f, 2.6f })
        foreach (var z in new[] { -1.9f, 1.9f })
        {
            mesh.Cylinder(new(x, 0, z), 0.22f, 3.4f, 10, Red);
            site.Block(Matter.House, x, 0, z, 0.4f, 3.4f, 0.4f);
        }
        site.Block(Matter.House, 0, 0, -1.6f, 4.6f, 3.2f, 0.3f, Paint.Hex("7F3A30"));
        Craft.Wheel(mesh, shrine.Move(0, 1.7f, -1.3f), 0.85f, Gold, Gold);
        mesh.At = shrine;
        site.Block(Matter.House, 0, 0, -0.7f, 1.8f, 0.7f, 0.8f, Stone);
        mesh.Lathe(new(0, 0.7f, -0.7f), [new(0.3f, 0), new(0.42f, 0.3f), new(0.36f, 0.36f), new(0, 0.2f)], 12, Bronze);
        TileRoof.Hip(site, shrine.Move(0, 3.4f, 0), 6.4f, 4.8f, 2.2f, 1, Tiles, Gold, 0.9f);
        mesh.At = shrine;
        foreach (var x in new[] { -2.6f, 2.6f })
            site.Place(Festive.Lantern, x, 3, 2.6f, 0, 1.4f);
        site.Lamp(0, 2, 2, new Vector3(1, 0.5f, 0.22f) * 2.2f, 10);
        mesh.At = at;
        foreach (var x in new[] { -11.5f, 11.5f })
            site.Place(Trees.Pink, x, 0, 3, x, 1.1f);
    }

    /// A gong that is rung at ten past twelve.
    static void NoonGong(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Craft.Drum(site, at, 0, -1, 6.2f, 0, 0.35f, Stone, Matter.Pavement, 8);
        var frame = at.Move(0, 0.35f, -1);
        mesh.At = frame;
        foreach (var x in new[] { -3.7f, 3.7f })
        {
            mesh.Cylinder(new(x, 0, 0), 0.34f, 7, 12, Red);
            mesh.Cylinder(new(x, 0, 0), 0.6f, 0.6f, 12, Stone.Shade(0.8f));
            site.Block(Matter.House, x, 0, 0, 0.7f, 7, 0.7f);
        }
        site.Block(Matter.House, 0, 6.1f, 0, 9, 0.55f, 0.6f, Red, 0.06f);
        mesh.Block(0, 5.3f, 0, 7.4f, 0.3f, 0.4f, Jade);
        TileRoof.Hip(site, frame.Move(0, 6.7f, 0), 9.4f, 2.4f, 1.3f, 0.7f, Tiles, Gold, 0.7f);
        // The gong hangs on two ropes.
        var disc = frame.Move(0, 2.95f, 0).Lean(0.1f);
        mesh.At = new Frame(disc.Origin, disc.X, disc.Z, -disc.Y);
        mesh.Lathe(
            default,
            [
                new(2.3f, -0.3f),
                new(2.45f, 0),
                new(2.3f, 0.12f),
                new(1.6f, 0.16f),
                new(1.5f, 0.3f),
                new(0.75f, 0.32f),
                new(0.6f, 0.5f),
                new(0, 0.56f),
            ],
            36,
            Bronze
        );
        mesh.Lathe(default, [new(0, -0.3f), new(2.3f, -0.3f)], 36, Bronze.Shade(0.8f));
        site.Solids.Add(new(Matter.House, ShapeKind.Box, disc.Origin, Solid.Turned(disc), new(4.2f, 4.2f, 0.5f)));
        mesh.At = frame;
        foreach (var x in new[] { -1.3f, 1.3f })
            mesh.Tube([new(x, 4.9f, 0.1f), new(x * 1.1f, 6.2f, 0)], 0.06f, 5, Gold);
        mesh.Beam(new(3.2f, 1.4f, 1.6f), new(0.8f, 2.6f, 1.9f), 0.2f, 0.2f, Palette.Wood);
        Craft.Ball(mesh, new(0.6f, 2.7f, 1.9f), 0.42f, Paint.Hex("A8433A"), Paint.Hex("D9675A"));
        mesh.Beam(new(3.2f, 0, 1.6f), new(3.2f, 1.6f, 1.6f), 0.12f, 0.12f, Palette.DarkWood);
        // A clock face that shows ten past twelve.
        mesh.At = new Frame(frame.Point(0, 5.8f, 0.55f), frame.X, frame.Z, -frame.Y);
        mesh.Cylinder(default, 0.62f, 0.12f, 20, Palette.Cream);
        mesh.Beam(new(0, 0.16f, 0), new(0, 0.16f, -0.36f), 0.09f, 0.04f, Palette.Iron, 0);
        mesh.Beam(new(0, 0.16f, 0), new(-0.42f, 0.16f, -0.26f), 0.07f, 0.04f, Palette.Iron, 0);
        mesh.At = at;
        foreach (var x in new[] { -8.2f, 8.2f })
        {
            site.Place(Festive.Stall, x, 0, -4, x > 0 ? -MathF.PI / 2 : MathF.PI / 2, 1, Traffic.Tint("C5382B"));
            site.Place(Trees.Red, x, 0, 5, x, 0.9f);
        }
        site.Lamp(0, 3, 3, new Vector3(1, 0.6f, 0.3f) * 2.4f, 12);
    }

    /// A terrace among roofs, at the end of one long flight of stairs, with a crate on it.
    static void JadeRoofs(Site site, Frame at)
    {
        var mesh = site.Mesh;
        var house = at.Move(-4, 0, -1);
        const float width = 17;
        const float depth = 18;
        var walls = Outline.Box(house, width, depth);
        float ground = at.Origin.Y;
        float top = ground + RoofHeight;
        mesh.Walls(walls, ground, ground + 4.2f, new Cladding(Paint.Hex("6E2F2A"), Kind.Shop, 3.4f, 4.2f), 12);
        mesh.Walls(walls, ground + 4.2f, top, new Cladding(Paint.Hex("C99C74"), Kind.Lattice, 2.9f, 4.8f), 12);
        site.House(walls, top);
        mesh.Floor(walls, top, Paint.Hex("B98358", Kind.Planks));
        for (var side = 0; side < 4; side++)
        {
            // No tiles over the stairs, because figures on them would have their heads in the tiles.
            if (Vector3.Dot(Outline.Wall(walls, side, ground).Z, house.X) > 0.9f)
                continue;
            TileRoof.Skirt(site, Outline.Wall(walls, side, ground), Outline.Side(walls, side), 4.2f, 1.3f, Tiles, Gold);
            if (side != 2)
                TileRoof.Skirt(site, Outline.Wall(walls, side, ground), Outline.Side(walls, side), RoofHeight - 1.2f, 1.7f, Tiles, Gold);
        }
        // Two small roofs stand on the terrace.
        foreach (var (x, z, w, d) in new[] { (-4.6f, -4.8f, 5f, 4.5f), (4.6f, -5.2f, 4.6f, 4f) })
        {
            var hut = house.Move(x, RoofHeight, z);
            var hutWalls = Outline.Box(hut, w, d);
            mesh.Walls(hutWalls, top, top + 2.8f, new Cladding(Paint.Hex("A23A2E"), Kind.Lattice, 2.2f, 2.8f), 6);
            site.House(hutWalls, top + 2.8f, top);
            TileRoof.Hip(site, hut.Move(0, 2.8f, 0), w, d, 2, 0.8f, Tiles, Gold, 0.8f);
        }
        // The stairs run along the side.
        const float run = 15.5f;
        Craft.Stairs(site, house.Move(width / 2 + 1.4f, 0, -depth / 2 + 2.4f), 2.4f, RoofHeight, run, Palette.Wood);
        mesh.At = house;
        site.Block(Matter.House, width / 2 + 1.4f, -0.5f, -depth / 2 + 1.2f, 2.6f, RoofHeight + 0.5f, 2.4f, Palette.Wood);
        mesh.Beam(
            new(width / 2 + 2.6f, 1, -depth / 2 + 2.4f + run),
            new(width / 2 + 2.6f, RoofHeight + 1, -depth / 2 + 2.4f),
            0.12f,
            0.12f,
            Red
        );
        for (var i = 0; i < 6; i++)
            mesh.Block(width / 2 + 2.6f, RoofHeight * (1 - i / 6f), -depth / 2 + 2.4f + run * i / 6, 0.1f, 1, 0.1f, Red, 0);
        mesh.At = house.Move(0, RoofHeight, 0);
        foreach (var x in new[] { -7.6f, 7.6f })
        {
            site.Place(StreetThings.Planter, x, 0, 2, MathF.PI / 2);
            site.Place(StreetThings.Bench, x * 0.6f, 0, 7.6f, MathF.PI);
        }
        LanternLane.Garland(site, house.Move(0, RoofHeight, 1.5f), width - 1, 5.3f);
        LanternLane.Garland(site, house.Move(0, RoofHeight, 6), width - 1, 5.1f);
        mesh.At = house.Move(0, RoofHeight, 0);
        foreach (var x in new[] { -8, 8 })
        foreach (var z in new[] { 1.5f, 6 })
            mesh.Block(x, 0, z, 0.14f, 5.4f, 0.14f, Red, 0);
        // A carpet, and blossoms in the corners.
        var carpet = house.Move(0, RoofHeight, 3.2f).Lean(-MathF.PI / 2);
        WallThings.Plate(mesh, carpet.Move(0, -2.4f, 0), 10, 4.8f, Gold);
        WallThings.Plate(mesh, carpet.Move(0, -2.2f, 0), 9.6f, 4.4f, Jade, 2);
        foreach (var x in new[] { -3.2f, 0, 3.2f })
            Medal(mesh, carpet.Move(x, 0, 0), x == 0 ? 1.7f : 1.1f);
        foreach (var x in new[] { -7.7f, 7.7f })
        foreach (var z in new[] { -1.2f, 4, 8.2f })
            Blossoms(mesh, house.Move(x, RoofHeight, z));
    }

    /// A coin with a square hole. The frame is in its middle.
    static void Medal(MeshBuilder mesh, Frame at, float radius)
    {
        WallThings.Disc(mesh, at, radius, Gold, 3, 20);
        WallThings.Disc(mesh, at, radius * 0.88f, Red, 4, 20);
        WallThings.Disc(mesh, at, radius * 0.45f, Gold, 5, 4);
        WallThings.Disc(mesh, at, radius * 0.28f, Jade, 6, 4);
    }

    /// A little cherry tree in a pot.
    static void Blossoms(MeshBuilder mesh, Frame at)
    {
        mesh.With(at).Cylinder(default, 0.28f, 0.5f, 8, Paint.Hex("2F6E9C"), topRadius: 0.4f);
        mesh.Tube([new(0, 0.4f, 0), new(0.12f, 1, 0), new(0, 1.5f, 0)], 0.06f, 4, Palette.DarkWood);
        Blob.Add(
            mesh,
            [new(new(0, 1.7f, 0), 0.5f), new(new(0.25f, 1.35f, 0.35f), 0.36f), new(new(-0.2f, 1.4f, -0.4f), 0.34f)],
            2,
            Paint.Hex("C96A8B", Kind.Leaf),
            Paint.Hex("FBC9CF", Kind.Leaf)
        );
    }

    /// Posts, painted fields and lanterns for an otherwise bare wall. The frame is at its foot.
    static void Panels(Site site, Frame wall, float length, float height)
    {
        const string signs = "日月山天火大吉";
        var mesh = site.Mesh;
        var fields = (int)MathF.Round(length / 3.6f);
        var width = length / fields;
        mesh.With(wall).Box(new(0, height - 0.5f, 0), new(length, height - 0.02f, 0.14f), Jade, 0, Hidden.Back);
        for (var i = 0; i <= fields; i++)
            mesh.Block(Math.Clamp(i * width, 0.2f, length - 0.2f), 0, 0.06f, 0.36f, height - 0.5f, 0.14f, Red, 0, Hidden.Behind);
        for (var i = 0; i < fields; i++)
        {
            var field = wall.Move((i + 0.5f) * width, 0, 0);
            WallThings.Plate(mesh, field.Move(0, 1, 0), width - 0.9f, height - 1.9f, Gold);
            WallThings.Plate(mesh, field.Move(0, 1.1f, 0), width - 1.1f, height - 2.1f, i % 2 == 0 ? Jade : Palette.Cream, 2);
            if (i % 2 == 0)
                Medal(mesh, field.Move(0, height / 2, 0), 0.9f);
            else
                Script.Write(
                    site.Detail,
                    field.Move(0, height / 2 - 0.7f, 0.02f),
                    $"{signs[(i + fields) % signs.Length]}",
                    1.4f,
                    Red,
                    0.05f
                );
            mesh.At = wall;
            if (i > 0)
                site.Place(Festive.Lantern, i * width, height - 0.3f, 0.45f);
            site.Lamp(field.Point(0, 2.2f, 1.6f), new Vector3(1, 0.55f, 0.28f) * 0.75f, 6);
        }
    }

    /// A corner with a giant teapot and free tea.
    static void TeapotCorner(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Paint china = Paint.Hex("F2EFE6");
        Paint blue = Paint.Hex("2F6E9C");
        Paint tea = Palette.Water with { Rgba = Paint.Hex("B8702E").Rgba };
        Craft.Drum(site, at, 0, -2, 5.6f, 0, 0.3f, Stone, Matter.Pavement, 32);
        mesh.At = at.Move(-1.6f, 0, -3);
        foreach (var i in new[] { 0, 1, 2 })
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            site.Beam(Matter.House, new(sin * 2.2f, 0.3f, cos * 2.2f), new(sin * 1.4f, 4.2f, cos * 1.4f), 0.35f, Red);
        }
        site.Block(Matter.House, 0, 0.3f, 0, 3, 4, 3);
        var pot = at.Move(-1.6f, 4.1f, -3).Tilt(0.28f);
        mesh.At = pot;
        mesh.Lathe(
            default,
            [new(0, 0), new(1.5f, 0), new(2.5f, 0.9f), new(2.75f, 1.9f), new(2.3f, 3), new(1.3f, 3.5f), new(1.3f, 3.65f)],
            28,
            china,
            smooth: true
        );
        mesh.Lathe(new(0, 1.55f, 0), [new(2.74f, 0), new(2.8f, 0.1f), new(2.8f, 0.5f), new(2.72f, 0.6f)], 28, blue);
        mesh.Lathe(
            new(0, 3.6f, 0),
            [new(1.45f, 0), new(1.3f, 0.25f), new(0.5f, 0.5f), new(0.2f, 0.55f), new(0.35f, 0.85f), new(0, 1.1f)],
            20,
            blue
        );
        mesh.Tube([new(2.2f, 1.1f, 0), new(3.4f, 1.5f, 0), new(3.9f, 2.6f, 0), new(4.7f, 3.1f, 0)], 0.55f, 10, china, 0.28f);
        mesh.Tube([new(-2.2f, 2.8f, 0), new(-3.7f, 3, 0), new(-4, 1.9f, 0), new(-3.2f, 0.8f, 0), new(-2.4f, 0.8f, 0)], 0.26f, 8, blue);
        site.Solids.Add(new(Matter.House, ShapeKind.Box, pot.Point(0, 1.8f, 0), Solid.Turned(pot), new(4.4f, 3.4f, 4.4f)));
        var spout = pot.Point(4.75f, 3.1f, 0);
        var local = new Vector3(Vector3.Dot(spout - at.Origin, at.X), 0, Vector3.Dot(spout - at.Origin, at.Z));
        mesh.At = at.Move(local.X + 0.35f, 0.3f, local.Z);
        mesh.Tube([new(-0.3f, spout.Y - at.Origin.Y - 0.3f, 0), new(0.05f, 3.6f, 0), new(0.15f, 0.9f, 0)], 0.14f, 8, tea.As(Kind.Metal));
        site.Lathe(Matter.House, default, [new(1.0f, 0), new(0.8f, 0.2f), new(1.7f, 1.25f), new(1.75f, 1.45f), new(1.6f, 1.4f)], 24, china);
        mesh.Cylinder(new(0, 0.9f, 0), 1.5f, 0.35f, 24, tea, 0);
        Craft.Steam(site, new(0.3f, 1.2f, 0.3f), 0.55f);
        TeaCounter(site, at.Move(-7.4f, 0, -4).Turn(0.5f));
        mesh.At = at;
        site.Place(StreetThings.Cafe, -6.5f, 0, 5, 1);
        site.Place(StreetThings.Cafe, 6, 0, 6, 2);
        site.Place(StreetThings.Lamp, 8.4f, 0, 0, -MathF.PI / 2);
        site.Lamp(7, 5, 0, StreetThings.LampColor * 2.2f, 13);
        site.Lamp(0, 2, 2, new Vector3(1, 0.7f, 0.4f) * 1.6f, 9);
    }

    /// A counter with cups and tins of tea.
    static void TeaCounter(Site site, Frame at)
    {
        const float width = 3.6f;
        var mesh = site.Mesh;
        mesh.At = at;
        site.Block(Matter.House, 0, 0, -0.9f, width, 2.9f, 0.14f, Palette.DarkWood, 0);
        site.Block(Matter.House, 0, 0, -0.55f, width - 0.2f, 2.9f, 0.55f);
        Craft.Shelves(mesh, new(0, 0.5f, -0.8f), width - 0.3f, rows: 2, first: 3);
        site.Block(Matter.Fitting, 0, 0, 0.5f, width, 0.95f, 0.7f, Jade, 0.04f);
        mesh.Block(0, 0.95f, 0.5f, width + 0.2f, 0.1f, 0.95f, Palette.Wood);
        foreach (var x in new[] { -width / 2, width / 2 })
            mesh.Block(x, 0.9f, 0.7f, 0.12f, 2, 0.12f, Red, 0);
        TileRoof.Hip(site, at.Move(0, 2.9f, -0.1f), width, 1.9f, 0.8f, 0.5f, Tiles, Gold, 0.4f);
        mesh.At = at;
        foreach (var x in new[] { -1, 1 })
            Craft.Bulb(mesh, new(x, 2.9f, 0.5f), 0.3f, 0.13f);
        for (var i = 0; i < 4; i++)
            mesh.Lathe(new(-1.3f + i * 0.5f, 1.05f, 0.6f), [new(0.07f, 0), new(0.13f, 0.15f), new(0, 0.11f)], 8, Palette.Cream);
        Craft.Steamers(mesh, new(1.1f, 1.05f, 0.5f), 2, 0.32f);
        site.Lamp(0, 2.3f, 0.6f, new Vector3(1, 0.62f, 0.3f) * 2, 7);
    }

    /// A pond with a red bridge and carp.
    static void CarpPond(Site site, Frame at)
    {
        const float depth = 0.28f;
        var mesh = site.Mesh;
        Vector2[] Shape(float grow)
        {
            var shore = new Vector2[36];
            for (var i = 0; i < shore.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / shore.Length);
                var p = at.Point(
                    sin * (12.5f + grow + 0.8f * MathF.Sin(i * 0.7f)),
                    0,
                    cos * (8.6f + grow + 0.6f * MathF.Cos(i * 0.9f)) - 1
                );
                shore[i] = new(p.X, p.Z);
            }
            return shore;
        }
        mesh.Ring(Shape(0.7f), Shape(-0.2f), at.Origin.Y - 0.2f, at.Origin.Y + 0.38f, Paint.Hex("A79C8C"), bevel: 0.15f);
        mesh.Floor(Shape(0), at.Origin.Y + depth, Paint.Hex("2E7F86", Kind.Water));
        site.Pond(Shape, at.Origin.Y, depth, new(1, 0), new(0.45f, 0.38f), new(0.1f, 0.38f), new(-0.45f, 0));
        // Carp of different sizes.
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var reach = 0.35f + 0.5f * (i * 0.618f % 1);
            mesh.At = at.Move(sin * 11 * reach, depth + 0.01f, cos * 7.4f * reach - 1).Turn(i * 1.7f).Scale(1, 0.55f, 1);
            Paint back = Paint.Hex(i % 3 == 0 ? "F4EDE0" : "F0702E");
            Paint spot = Paint.Hex(i % 3 == 0 ? "F0702E" : "F7C08A");
            Blob.Add(
                mesh,
                [new(new(0, 0, 0.35f), 0.3f), new(new(0, 0, 0), 0.33f), new(new(0.02f, 0, -0.4f), 0.2f)],
                2,
                back,
                spot,
                crease: 0.6f
            );
            mesh.Sheet(new(-0.3f, 0.05f, -1.05f), new(0, 0.05f, -0.5f), new(0.3f, 0.05f, -1.05f), new(0, 0.05f, -0.9f), back);
        }
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.1f + 1);
            var p = at.Move(sin * (7 + i % 4), depth + 0.03f, cos * (5.5f + i % 2) - 1);
            mesh.At = p;
            mesh.Cylinder(default, 0.34f + 0.1f * (i % 3), 0.03f, 10, Paint.Hex("4F9A5E", Kind.Leaf), 0);
            if (i % 4 == 0)
                mesh.Lathe(
                    new(0, 0.03f, 0),
                    [new(0.05f, 0), new(0.22f, 0.12f), new(0.1f, 0.22f), new(0, 0.2f)],
                    7,
                    Paint.Hex("F7B7C4", Kind.Leaf)
                );
        }
        // The bridge rises and falls again.
        mesh.At = at;
        const int spans = 10;
        Vector3 On(int i, float x) => new(x + 2, 0.3f + 1.7f * MathF.Sin(MathF.PI * i / spans), 9.4f - 1 - 19 * i / (float)spans);
        for (var i = 0; i < spans; i++)
        {
            Vector3 a = On(i, 0);
            Vector3 b = On(i + 1, 0);
            mesh.Beam(a, b, 2.6f, 0.2f, Palette.Wood, 0.02f);
            site.Solids.Add(
                Solid.Hull(
                    Matter.Pavement,
                    at,
                    [
                        a + new Vector3(-1.3f, 0.1f, 0),
                        a + new Vector3(1.3f, 0.1f, 0),
                        b + new Vector3(-1.3f, 0.1f, 0),
                        b + new Vector3(1.3f, 0.1f, 0),
                        a + new Vector3(-1.3f, -0.3f, 0),
                        a + new Vector3(1.3f, -0.3f, 0),
                        b + new Vector3(-1.3f, -0.3f, 0),
                        b + new Vector3(1.3f, -0.3f, 0),
                    ]
                )
            );
            mesh.KeepWhole();
            foreach (var side in new[] { -1.25f, 1.25f })
            {
                site.Rail(On(i, side), On(i + 1, side), 1);
                mesh.Beam(On(i, side) + new Vector3(0, 0.95f, 0), On(i + 1, side) + new Vector3(0, 0.95f, 0), 0.14f, 0.14f, Red, 0.02f);
                mesh.Block(On(i, side).X, On(i, side).Y, On(i, side).Z, 0.14f, 1, 0.14f, Red, 0.02f);
            }
            mesh.KeepsThin = false;
        }
        // Food for the fish: a jar on a post, with a crank and a tray.
        mesh.At = at.Move(-9, 0, 11);
        site.Block(Matter.Fitting, 0, 0, 0, 0.5f, 1.1f, 0.5f);
        mesh.Block(0, -0.6f, 0, 0.66f, 0.72f, 0.66f, Stone, 0.05f);
        mesh.Block(0, 0.1f, 0, 0.2f, 0.7f, 0.2f, Red, 0.03f);
        mesh.Block(0, 0.8f, 0, 0.46f, 0.3f, 0.46f, Red, 0.05f);
        mesh.Block(0, 0.82f, 0.3f, 0.26f, 0.05f, 0.2f, Gold, 0.02f);
        mesh.Tube([new(0.2f, 0.95f, 0), new(0.33f, 0.95f, 0), new(0.33f, 1.08f, 0)], 0.025f, 5, Gold);
        mesh.Lathe(new(0, 1.1f, 0), [new(0.19f, 0), new(0.25f, 0.1f), new(0.25f, 0.24f), new(0, 0.28f)], 12, Paint.Hex("B5733A"));
        mesh.Lathe(new(0, 1.34f, 0), [new(0.25f, 0), new(0.23f, 0.14f), new(0.17f, 0.2f)], 12, Paint.Hex("DDEFEA"));
        mesh.Lathe(
            new(0, 1.52f, 0),
            [new(0, 0), new(0.24f, 0), new(0.2f, 0.07f), new(0.05f, 0.12f), new(0.05f, 0.17f), new(0, 0.2f)],
            12,
            Gold
        );
        mesh.At = at;
        foreach (var (x, z) in new[] { (-14.5f, -9f), (13.5f, -9.5f), (-15, 6), (15, 7) })
            site.Place(x < 0 ? Trees.Pink : Trees.Red, x, 0, z, x, 1.15f);
        foreach (var x in new[] { -7, 9 })
            site.Place(StreetThings.Bench, x, 0, 12, MathF.PI);
        foreach (var (x, z) in new[] { (-12f, 9f), (12f, 8.5f), (0, -11) })
        {
            site.Place(StreetThings.OldLamp, x, 0, z);
            site.Lamp(x, 3.5f, z, new Vector3(1, 0.56f, 0.24f) * 2, 11);
        }
    }

    /// A garage for the paper animals of the parade. One of them always looks out.
    static void PaperGarage(Site site, Frame at)
    {
        var mesh = site.Mesh;
        var house = at.Move(0, 0, -5.5f);
        const float width = 20;
        const float depth = 12;
        const float tall = 6.4f;
        mesh.At = house;
        var wall = Paint.Hex("B64A38");
        foreach (var x in new[] { -width / 2, width / 2 })
            site.Block(Matter.House, x, 0, 0, 0.5f, tall, depth, wall, 0.04f);
        site.Block(Matter.House, 0, 0, -depth / 2, width, tall, 0.5f, wall, 0.04f);
        site.Block(Matter.House, 0, tall - 1.2f, depth / 2, width, 1.2f, 0.5f, Jade, 0.04f);
        site.Block(Matter.House, 3.3f, 0, depth / 2, 0.5f, tall - 1, 0.5f, Red);
        mesh.Floor(
            [new(-width / 2, -depth / 2), new(-width / 2, depth / 2), new(width / 2, depth / 2), new(width / 2, -depth / 2)],
            0.02f,
            Paint.Hex("8A7F78", Kind.Cobble)
        );
        TileRoof.Hip(site, house.Move(0, tall, 0), width, depth, 3.8f, 1.1f, Tiles, Gold, 1.2f);
        Craft.Board(
            site,
            house.Move(0, tall - 1.05f, depth / 2 + 0.4f),
            "PAPER GARAGE",
            0.62f,
            Paint.Hex("5A1D1C"),
            Paint.Light("FFC247", 8),
            0.14f
        );

        // A dragon of hoops and paper, folded to fit.
        Paint paper = Paint.Hex("F0862E");
        Paint belly = Paint.Hex("F7D27A");
        Paint fin = Paint.Hex("2B9C8C");
        Vector3 Spine(float t) =>
            new(-8 + 9.5f * t + 1.2f * MathF.Sin(t * 9), 1.5f + 0.9f * MathF.Sin(t * 7 + 0.6f) + t * 1.1f, -4 + 12.5f * t * t);
        mesh.At = house;
        for (var i = 0; i < 15; i++)
        {
            var t = i / 14f;
            Vector3 p = Spine(t);
            Vector3 q = Spine(t + 0.02f);
            mesh.At = Frame.Facing(house.Point(p), house.Direction(q - p));
            var r = 0.75f + 0.3f * t;
            mesh.At = new Frame(mesh.At.Origin, mesh.At.X, mesh.At.Z, -mesh.At.Y);
            site.Lathe(
                Matter.Fitting,
                default,
                [new(r * 0.8f, -0.45f), new(r, 0), new(r * 0.8f, 0.45f)],
                12,
                i % 2 == 0 ? paper : belly,
                smooth: true
            );
            mesh.At = Frame.Facing(house.Point(p), house.Direction(q - p));
            mesh.Sheet(new(0, r * 0.9f, -0.4f), new(0, r + 0.7f, -0.2f), new(0, r * 0.9f, 0.4f), new(0, r * 0.9f, 0.2f), fin);
        }
        var end = Spine(1);
        var head = mesh.At = Frame.Facing(house.Point(end), house.Direction(new Vector3(0.1f, -0.1f, 1))).Scale(1.15f);
        Blob.Add(
            mesh,
            [new(default, 1.15f), new(new(0, -0.1f, 1.1f), 0.8f), new(new(0, -0.15f, 1.9f), 0.62f)],
            3,
            belly,
            paper,
            crease: 0.5f
        );
        foreach (var side in new[] { -1, 1 })
        {
            Craft.Ball(mesh, new(side * 0.62f, 0.72f, 0.85f), 0.34f, Palette.Cream, Palette.Cream);
            Craft.Ball(mesh, new(side * 0.68f, 0.76f, 1.12f), 0.16f, Palette.Iron, Palette.Iron);
            mesh.Tube([new(side * 0.5f, 0.9f, 0), new(side * 0.9f, 1.9f, -0.5f), new(side * 0.8f, 2.6f, -0.3f)], 0.16f, 7, Gold, 0.03f);
            mesh.Tube([new(side * 0.4f, -0.1f, 2.3f), new(side * 1.5f, 0.2f, 2.9f), new(side * 2.1f, -0.5f, 2.7f)], 0.06f, 5, Red, 0.02f);
            Craft.Ball(mesh, new(side * 0.25f, 0.28f, 2.38f), 0.13f, Red, Red);
        }
        site.Solids.Add(new(Matter.Fitting, ShapeKind.Box, head.Point(0, -0.4f, 0.6f), Solid.Turned(head), new(2, 3.4f, 4)));
        // A paper rabbit and a paper fish.
        const float sunk = 0.3f; // metres of the rabbit's round belly that are below the floor, so that it sits flat
        mesh.At = house.Move(6.6f, -sunk, 1).Turn(-0.4f);
        Blob.Add(
            mesh,
            [new(new(0, 1.1f, 0), 1.1f), new(new(0, 2.3f, 0.6f), 0.75f)],
            3,
            Paint.Light("FFE2C4", 1.5f),
            Palette.Cream,
            crease: 0.2f
        );
        foreach (var side in new[] { -1, 1 })
        {
            mesh.Tube(
                [new(side * 0.3f, 2.8f, 0.5f), new(side * 0.45f, 3.7f, 0.3f), new(side * 0.5f, 4.3f, 0.1f)],
                0.2f,
                7,
                Palette.Cream,
                0.1f
            );
            Craft.Ball(mesh, new(side * 0.3f, 2.45f, 1.25f), 0.09f, Red, Red);
            Craft.Ball(mesh, new(side * 0.5f, sunk + 0.15f, 0.95f), 0.32f, Palette.Cream, Palette.Cream);
        }
        site.Block(Matter.Fitting, 0, 0, 0.2f, 2, 3, 2);
        mesh.At = at;
        foreach (var x in new[] { -6, 0, 6.5f })
            site.Lamp(x, 3, -3, new Vector3(1, 0.6f, 0.3f) * 2, 10);
        site.Place(StreetThings.Bin, 9, 0, 5);
    }

    /// Two stools and a board game. The abacus on the wall shows the score.
    static void AbacusAlley(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        // The score.
        var frame = at.Move(0, 0, -8);
        mesh.At = frame;
        foreach (var x in new[] { -4.6f, 4.6f })
        {
            mesh.Block(x, 0, 0, 0.5f, 7.4f, 0.6f, Palette.DarkWood, 0.05f);
            site.Block(Matter.House, x, 0, 0, 0.5f, 7.4f, 0.6f);
        }
        foreach (var y in new[] { 0.9f, 4.9f, 7 })
            site.Block(Matter.House, 0, y, 0, 9.6f, 0.4f, 0.6f, Palette.DarkWood, 0.05f);
        site.Block(Matter.House, 0, 1.3f, 0, 9, 5.7f, 0.5f); // rods and beads
        string[] beads = ["C5382B", "2E8B6E", "E0B45A"];
        for (var i = 0; i < 9; i++)
        {
            var x = -4 + i;
            mesh.Cylinder(new(x, 1.2f, 0), 0.05f, 5.8f, 6, Bronze, 0);
            var up = (i * 5 + 2) % 5;
            for (var k = 0; k < 5; k++)
            {
                var y = 1.3f + k * 0.52f + (k >= 5 - up ? 0.95f : 0);
                mesh.Lathe(new(x, y, 0), [new(0.07f, 0), new(0.42f, 0.25f), new(0.07f, 0.5f)], 12, Paint.Hex(beads[i % 3]));
            }
            for (var k = 0; k < 2; k++)
                mesh.Lathe(
                    new(x, 5.35f + k * 0.52f + (i % 2) * 0.45f, 0),
                    [new(0.07f, 0), new(0.42f, 0.25f), new(0.07f, 0.5f)],
                    12,
                    Paint.Hex(beads[i % 3])
                );
        }
        // The game.
        mesh.At = at.Move(0, 0, 1);
        site.Block(Matter.Fitting, 0, 0, 0, 1.7f, 0.85f, 1.7f, Palette.Wood, 0.05f);
        mesh.Block(0, 0.85f, 0, 1.9f, 0.1f, 1.9f, Palette.DarkWood);
        for (var i = 0; i < 6; i++)
        for (var k = 0; k < 6; k++)
        {
            mesh.Block(-0.75f + i * 0.3f, 0.95f, -0.75f + k * 0.3f, 0.29f, 0.012f, 0.29f, (i + k) % 2 == 0 ? Palette.Cream : Jade, 0);
            if ((i * 7 + k * 11) % 5 == 0)
                mesh.Cylinder(new(-0.75f + i * 0.3f, 0.96f, -0.75f + k * 0.3f), 0.1f, 0.12f, 8, (i + k * 3) % 2 == 0 ? Red : Palette.Iron);
        }
        foreach (var x in new[] { -1.7f, 1.7f })
        {
            mesh.Cylinder(new(x, 0, 0), 0.34f, 0.55f, 12, Red);
            People.AddRegular(
                site,
                People.Idler,
                new(x * 1.06f, 0.08f, 0),
                x > 0 ? -MathF.PI / 2 : MathF.PI / 2,
                x > 0 ? "3E5C7A" : "8A5A8C",
                Pastime.Sit
            );
        }
        for (var z = -5f; z < 11; z += 5)
            LanternLane.Garland(site, at.Move(0, 0, z), 11.5f, 6.2f);
        mesh.At = at;
        site.Lamp(0, 2.5f, 1, new Vector3(1, 0.55f, 0.25f) * 2, 9);
    }
}
