namespace Art.City;

/// Chinatown: three tiled roofs, one above the other, on red columns; open below.
public static class MarketHall
{
    static readonly Paint Tiles = Paint.Hex("2A7D6B", Kind.RoofTiles);
    static readonly Paint Gold = Paint.Hex("E0B45A");
    static readonly Paint Red = Paint.Hex("C5382B");
    static readonly Paint Wall = Paint.Hex("A23A2E").Laid(Pattern.Bricks);
    static readonly Paint Bulbs = Paint.Light("FFC466", 7);

    public static void Build(Site site, Block block)
    {
        var mesh = site.Mesh;
        var middle = block.Middle;
        var south = Outline.Wall(block.Corners, 3, 0); // z looks south, to the lane
        var frame = Frame.At(new Vector3(middle.X, 0.15f, middle.Y), MathF.Atan2(south.Z.X, south.Z.Z));
        mesh.At = frame;
        const float width = 56;
        const float depth = 40;
        for (var i = 0; i < 3; i++)
            site.Block(Matter.Pavement, 0, -1, 0, width + 9 - i * 1.4f, 1 + 0.22f * (i + 1), depth + 9 - i * 1.4f, Palette.Kerb, 0.04f);
        mesh.Floor([new(-30, -22), new(-30, 22), new(30, 22), new(30, -22)], 0.67f, Paint.Hex("B9826A", Kind.Pavement));

        for (var i = 0; i <= 8; i++)
            foreach (var z in new[] { -depth / 2, depth / 2 })
                Carry(-width / 2 + i * width / 8, z);
        for (var i = 1; i < 6; i++)
            foreach (var x in new[] { -width / 2, width / 2 })
                Carry(x, -depth / 2 + i * depth / 6);
        Beams(mesh, width, depth, 7.4f);

        // The inner hall, lit from within.
        var hall = Outline.Box(frame, width - 16, depth - 13);
        mesh.Walls(hall, 0.6f, 9, new Cladding(Wall, Kind.Lattice, 3.1f, 4.2f), 40);
        TileRoof.Hip(site, frame.Move(0, 9.2f, 0), width, depth, 8, 3.4f, Tiles, Gold, 2.0f, Bulbs);

        var second = Outline.Box(frame, 32, 19);
        mesh.Walls(second, 12, 19, new Cladding(Wall, Kind.Lattice, 2.6f, 3.5f), 41);
        mesh.At = frame;
        for (var i = 0; i <= 6; i++)
            foreach (var z in new[] { -10.3f, 10.3f })
                Column(mesh, -17 + i * 34 / 6f, z, 13, 6, 0.35f);
        TileRoof.Hip(site, frame.Move(0, 19, 0), 34, 21, 6, 2.5f, Tiles, Gold, 1.6f, Bulbs);

        var third = Outline.Box(frame, 12, 8);
        mesh.Walls(third, 22, 28, new Cladding(Wall, Kind.Lattice, 2, 3), 42);
        TileRoof.Hip(site, frame.Move(0, 28, 0), 13, 9, 5, 2, Tiles, Gold, 1.3f, Bulbs);
        mesh.At = frame;
        mesh.Lathe(
            new(0, 33.2f, 0),
            [new(0.3f, 0), new(0.8f, 0.9f), new(0.3f, 1.7f), new(0.55f, 2.3f), new(0.1f, 3.6f), new(0, 3.8f)],
            12,
            Gold,
            smooth: true
        );

        // Name board over the entrance.
        mesh.Box(new(-8, 7.0f, depth / 2 + 0.6f), new(8, 8.9f, depth / 2 + 1), Paint.Hex("5A1D1C"));
        Script.Write(site.Detail, frame.Move(0, 7.3f, depth / 2 + 1.15f), "MARKET HALL", 1.2f, Paint.Light("FFC247", 9));
        mesh.At = frame;
        for (var i = 0; i < 17; i++)
        {
            site.Place(Festive.Lantern, -width / 2 + (i + 0.5f) * width / 17, 8.1f, depth / 2 + 1.8f, 0, 1.6f);
            if (i % 2 == 0)
                site.Lamp(-width / 2 + (i + 0.5f) * width / 17, 4, depth / 2 + 2, new Vector3(1, 0.42f, 0.2f) * 1.3f, 12);
        }
        for (var i = 0; i < 8; i++)
        for (var side = -1; side <= 1; side += 2)
            site.Place(
                Festive.Stall,
                -24.5f + i * 7,
                0.67f,
                side * 17.5f,
                side > 0 ? 0 : MathF.PI,
                1,
                site.Luck.Pick(Traffic.Tint("C5382B"), Traffic.Tint("2E8B6E"), Traffic.Tint("E0A03A"))
            );
        for (var side = 0; side < 2; side++)
            Shops(site, frame.Turn(side * MathF.PI), isFront: side == 0);
        mesh.At = frame;
        foreach (var x in new[] { -20f, -7, 7, 20 })
        {
            site.Lamp(x, 13.5f, depth / 2 - 4, new Vector3(1, 0.55f, 0.28f) * 2.2f, 15);
            site.Lamp(x * 0.7f, 22, 9, new Vector3(1, 0.6f, 0.3f) * 2.2f, 13);
        }
        mesh.At = Frame.World;
        site.Footprints.Add((Outline.Box(frame, width, depth), 12));
        site.House(hall, 9);
        site.House(second, 19, 9);
        site.House(third, 28, 19);

        void Carry(float x, float z)
        {
            Column(mesh, x, z, 0.66f, 8.2f, 0.55f);
            site.Solids.Add(new(Matter.Fitting, ShapeKind.Capsule, frame.Point(x, 4.5f, z), Quaternion.Identity, new(1.2f, 9, 1.2f)));
            site.KeepOut(x, 0.66f, z, 1.2f);
        }
    }

    /// One long side of the inner hall: warm shelves full of goods, bulbs before them, and baskets of buns.
    static void Shops(Site site, Frame at, bool isFront)
    {
        const float floor = 0.67f;
        const float wall = 13.5f;
        const float bay = 6.2f;
        var mesh = site.Mesh;
        mesh.At = at;
        for (var i = 0; i < 6; i++)
        {
            if (isFront && i is (2 or 3))
            {
                Screen(mesh, (i - 2.5f) * bay, floor, wall, bay);
                continue; // a painting hangs in the middle
            }
            var x = (i - 2.5f) * bay;
            Craft.Shelves(mesh, new(x, floor + 0.5f, wall + 0.06f), bay - 0.7f, first: i);
            mesh.Block(x, floor, wall + 0.35f, bay - 0.5f, 0.8f, 0.7f, Palette.DarkWood, 0);
            // Keeps figures out of the shelves, and from standing on them, where a beam would hide the view.
            site.Block(Matter.Fitting, x, floor, wall + 0.35f, bay - 0.5f, 8.2f, 0.7f);
            mesh.Block(x, floor + 3.7f, wall + 0.45f, bay - 0.4f, 0.5f, 0.9f, Paint.Hex(i % 2 == 0 ? "2E8B6E" : "E0A03A"), 0);
        }
        for (var i = 0; i < 16; i++)
            Craft.Bulb(mesh, new(-26.25f + i * 3.5f, 7.6f, 16), 2.4f);
        foreach (var x in new[] { -21f, -7, 7, 21 })
        {
            mesh.At = at;
            site.Block(Matter.Fitting, x, floor, 17.5f, 1, 0.9f, 1, Paint.Hex("5A1D1C"), 0.04f);
            Craft.Steamers(mesh, new(x, floor + 0.9f, 17.5f));
        }
    }

    /// Paper windows, lit from inside, above a painting, with a row of jars on the board below.
    static void Screen(MeshBuilder mesh, float x, float floor, float wall, float bay)
    {
        mesh.Block(x, floor + 4, wall + 0.06f, bay - 0.1f, 2.3f, 0.1f, Paint.Light("FFB95A", 2.6f), 0);
        for (var i = 0; i <= 5; i++)
            mesh.Block(x + (i / 5f - 0.5f) * (bay - 0.1f), floor + 4, wall + 0.16f, 0.14f, 2.3f, 0.12f, Palette.DarkWood, 0);
        foreach (var y in new[] { 3.95f, 5.1f, 6.25f })
            mesh.Block(x, floor + y, wall + 0.16f, bay, 0.12f, 0.14f, Palette.DarkWood, 0);
        mesh.Block(x, floor + 3.78f, wall + 0.3f, bay, 0.1f, 0.5f, Gold, 0);
    }

    static void Column(MeshBuilder mesh, float x, float z, float from, float height, float radius)
    {
        mesh.Cylinder(new(x, from, z), radius, height, 14, Red, 0);
        mesh.Cylinder(new(x, from, z), radius * 1.5f, 0.5f, 14, Palette.Kerb, 0.1f);
        mesh.Block(x, from + height - 0.7f, z, radius * 4, 0.45f, radius * 2.2f, Gold, 0.05f);
    }

    static void Beams(MeshBuilder mesh, float width, float depth, float y)
    {
        Paint jade = Paint.Hex("2E8B6E");
        foreach (var z in new[] { -depth / 2, depth / 2 })
            mesh.Block(0, y, z, width + 1, 1.1f, 0.5f, jade);
        foreach (var x in new[] { -width / 2, width / 2 })
            mesh.Block(x, y, 0, 0.5f, 1.1f, depth + 1, jade);
    }
}
