namespace Art.City;

/// The ship's kitchen: burning stoves on both sides, one very large pot, and neatly stored tables.
public static class Galley
{
    // Sizes in metres.
    const float Height = 8.5f;
    const float Half = 23;
    const float Deep = 16;
    static readonly Paint Tile = Paint.Hex("1F5B57", Kind.Pavement);
    static readonly Paint Beam = Paint.Hex("2A2D33");
    static readonly Paint Iron = Paint.Hex("2E3338");
    static readonly Paint Cream = Paint.Hex("E9DCC0", Kind.Pavement);
    static readonly Paint Red = Paint.Hex("8C2F2B", Kind.Pavement);
    static readonly Paint Embers = Paint.Light("FF5A1F", 11);
    static readonly Paint Flame = Paint.Light("FFB03A", 18);
    static readonly Paint Soup = Paint.Light("FFC24A", 7);
    static readonly Paint Lamp = Paint.Light("FFD08A", 9);

    public static void Build(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Hall.Shell(site, at, [new(-Half, -Deep), new(-Half, Deep), new(Half, Deep), new(Half, -Deep)], Height, Cream, Tile, Beam);
        for (var x = -12; x < 12; x++)
        for (var z = -8; z < 8; z++)
            if ((x + z & 1) == 0)
                mesh.Floor(
                    [
                        new(Math.Max(x * 2, -Half), z * 2),
                        new(Math.Max(x * 2, -Half), z * 2 + 2),
                        new(Math.Min(x * 2 + 2, Half), z * 2 + 2),
                        new(Math.Min(x * 2 + 2, Half), z * 2),
                    ],
                    0.012f,
                    Red
                );
        foreach (var side in new[] { -1, 1 })
        {
            Range(site, at, side * 14.5f);
            for (var i = 0; i < 3; i++)
                Stack(site, at.Move(side * 20.4f, 0, -8 + i * 8), 3 + (i + side) % 2);
        }
        Pot(site, at);
        // Gratings with steam in them: see `SteamGrate`.
        foreach (var (x, z) in new[] { (6f, 4f), (-6f, 4f), (0f, -0.5f) })
        {
            mesh.At = at.Move(x, 0, z);
            mesh.Block(0, 0, 0, 2, 0.04f, 2, Hall.Brass, 0);
            // The plate is dark, with embers visible through its slits. Where the slits are too fine to be drawn, it still looks like a
            // grate.
            mesh.Block(0, 0, 0, 1.8f, 0.07f, 1.8f, Iron, 0);
            for (var i = -4; i < 4; i++)
                mesh.Block((i + 0.5f) * 0.2f, 0.02f, 0, 0.11f, 0.06f, 1.6f, Embers, 0);
        }

        mesh.At = at;
        // A camera between two beams would see only the next beam, so this box keeps it below them.
        site.Box(Matter.Fitting, new(-Half, Height - 0.6f, -Deep), new(Half, Height, Deep));
        for (var i = 0; i < 6; i++)
        {
            var z = -Deep + 2 + i * (2 * Deep - 4) / 5;
            mesh.Block(0, Height - 0.6f, z, 2 * Half, 0.6f, 0.6f, Beam, 0.03f);
            foreach (var side in new[] { -1, 1 })
                site.Block(Matter.House, side * (Half - 0.2f), 0, z, 0.6f, Height, 0.7f, Beam, 0.03f);
        }
        // Pans on a rail, above head height.
        for (var row = -1; row <= 1; row += 2)
        {
            mesh.Tube([new(row * 6.5f, 6.1f, -9), new(row * 6.5f, 6.1f, 11)], 0.07f, 6, Hall.Brass);
            for (var i = 0; i < 11; i++)
            {
                var z = -8.4f + i * 1.85f;
                var size = 0.42f + i * 7 % 4 * 0.1f;
                mesh.Tube([new(row * 6.5f, 6.1f, z), new(row * 6.5f, 5.2f, z)], 0.05f, 5, Iron);
                mesh.Lathe(
                    new(row * 6.5f, 4.85f - size * 0.3f, z),
                    [new(0, 0), new(size * 0.85f, 0.04f), new(size, size * 0.8f), new(size * 0.92f, size * 0.8f), new(0, 0.1f)],
                    14,
                    i % 3 == 0 ? Hall.Brass : Hall.Copper
                );
            }
        }
        foreach (var (x, z) in new[] { (0f, 3f), (0f, 10f), (-9.5f, 12f), (9.5f, 12f) })
            Hall.Hang(site, x, 5.6f, z, Height, Lamp, Hall.Amber * 0.9f, 10);
    }

    /// A row of fires under a hood.
    static void Range(Site site, Frame at, float x)
    {
        var mesh = site.Mesh;
        var front = -MathF.Sign(x);
        mesh.At = at;
        site.Block(Matter.House, x, 0, 0, 3, 1.15f, 19, Iron, 0.06f);
        mesh.Block(x, 1.15f, 0, 3.2f, 0.1f, 19.2f, Hall.Brass, 0.02f);
        for (var i = 0; i < 6; i++)
        {
            var z = -7.8f + i * 3.12f;
            foreach (var face in new[] { -1, 1 })
            {
                mesh.Block(x + face * 1.5f, 0.28f, z, 0.1f, 0.62f, 1.9f, Embers, 0.02f);
                for (var bar = -3; bar <= 3; bar++)
                    mesh.Block(x + face * 1.57f, 0.24f, z + bar * 0.28f, 0.06f, 0.7f, 0.07f, Iron, 0);
            }
            if (i % 2 == 0)
            {
                mesh.Lathe(
                    new(x, 1.25f, z),
                    [new(0.5f, 0), new(0.85f, 0.3f), new(0.82f, 0.95f), new(0.9f, 1), new(0.72f, 0.98f), new(0, 0.86f)],
                    16,
                    Hall.Copper
                );
                site.Block(Matter.House, x, 1.25f, z, 1.3f, 0.95f, 1.3f);
                Craft.Steam(site, new(x, 2.2f, z), 0.42f);
            }
            else
                for (var tongue = 0; tongue < 5; tongue++)
                {
                    var way = Hall.Way(tongue * 2.4f) * (tongue == 0 ? 0 : 0.42f);
                    mesh.Lathe(
                        new(x + way.X, 1.2f, z + way.Y),
                        [new(0.16f, 0), new(0.24f, 0.28f), new(0, 0.75f + (tongue == 0 ? 0.55f : 0.12f * tongue))],
                        7,
                        tongue == 0 ? Flame : Embers,
                        true
                    );
                }
            site.Lamp(x + front * 2.6f, 3, z, Hall.Fire * 1.1f, 9);
        }
        mesh.At = at.Move(x, 0, 0);
        foreach (var side in new[] { -1, 1 })
            mesh.Quad(
                new(side * 2, 4.3f, side * 9.8f),
                new(side * 0.7f, 6.4f, side * 9),
                new(side * 0.7f, 6.4f, side * -9),
                new(side * 2, 4.3f, side * -9.8f),
                Hall.Copper
            );
        foreach (var end in new[] { -1, 1 })
            mesh.Quad(
                new(end * -2, 4.3f, end * 9.8f),
                new(end * -0.7f, 6.4f, end * 9),
                new(end * 0.7f, 6.4f, end * 9),
                new(end * 2, 4.3f, end * 9.8f),
                Hall.Copper
            );
        foreach (var side in new[] { -1, 1 })
            mesh.Block(side * 2, 4.15f, 0, 0.16f, 0.26f, 19.8f, Hall.Brass, 0.03f);
        mesh.Block(0, 6.3f, 0, 1.4f, Height - 6.3f, 18, Iron, 0.02f);
        mesh.At = at;
    }

    /// A huge, simmering pot.
    static void Pot(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Craft.Drum(site, at, 0, -13, 2.9f, 0, 0.7f, Iron);
        mesh.At = at;
        for (var i = 0; i < 12; i++)
        {
            var way = Hall.Way(i * MathF.Tau / 12) * 2.75f;
            mesh.Lathe(
                new(way.X, 0.5f, -13 + way.Y),
                [new(0.25f, 0), new(0.36f, 0.35f), new(0, 1.1f + i % 3 * 0.2f)],
                7,
                i % 2 == 0 ? Flame : Embers,
                true
            );
        }
        mesh.Lathe(
            new(0, 0.9f, -13),
            [new(1.2f, 0), new(2.5f, 0.7f), new(2.75f, 1.7f), new(2.5f, 2.7f), new(2.7f, 2.9f), new(2.4f, 2.95f), new(2.3f, 2.6f)],
            32,
            Hall.Copper,
            true
        );
        mesh.Lathe(new(0, 3.4f, -13), [new(2.35f, 0), new(0, 0.06f)], 24, Soup);
        mesh.Tube([new(1.2f, 3, -13), new(2.6f, 6.6f, -13.6f)], 0.13f, 8, Hall.Brass);
        // Solid, so that figures cannot stand on the coals with their head in the copper.
        site.Solids.Add(Solid.Round(Matter.House, at.Move(0, 0, -13), new(2.85f, 0), new(2.85f, 2.6f), new(2.75f, 3.8f), new(2.3f, 4)));
        site.Lamp(0, 3, -9.5f, Hall.Fire * 1.7f, 12);
        foreach (var side in new[] { -1, 1 })
        {
            // Shelves to the ceiling, for the plates of everybody on board.
            site.Block(Matter.House, side * 8, 1.4f, -15.5f, 8, 4.8f, 0.8f);
            for (var shelf = 0; shelf < 4; shelf++)
            {
                mesh.Block(side * 8, 1.5f + shelf * 1.35f, -15.5f, 8, 0.12f, 0.8f, Palette.Wood, 0.02f);
                for (var i = 0; i < 9; i++)
                    mesh.Lathe(
                        new(side * 8 - 3.5f + i * 0.87f, 1.62f + shelf * 1.35f, -15.4f),
                        (i + shelf) % 3 == 0
                            ? [new(0.24f, 0), new(0.34f, 0.3f), new(0.12f, 0.7f), new(0, 0.72f)]
                            : [new(0.3f, 0), new(0.36f, 0.1f + i * shelf % 4 * 0.12f), new(0, 0.12f + i * shelf % 4 * 0.12f)],
                        12,
                        (i + shelf) % 3 == 0 ? Hall.Copper : Palette.Cream
                    );
            }
            site.Lamp(side * 8, 3, -13.5f, Hall.Amber * 1.5f, 8);
        }
        Craft.Board(site, at.Move(0, 6.2f, -15.4f), "GALLEY", 1.1f, Iron, Paint.Light("FFC247", 9));
    }

    /// A stack of tables, upside down on each other and tied.
    static void Stack(Site site, Frame at, int count)
    {
        var mesh = site.Mesh;
        for (var i = 0; i < count; i++)
        {
            var isUpsideDown = i % 2 == 1;
            mesh.At = at.Move(0, i * 1.1f, 0).Turn(i * 0.35f);
            mesh.Block(0, isUpsideDown ? 0 : 0.95f, 0, 2, 0.12f, 1.3f, Palette.Wood, 0.02f);
            foreach (var x in new[] { -0.85f, 0.85f })
            foreach (var z in new[] { -0.5f, 0.5f })
                mesh.Block(x, isUpsideDown ? 0.12f : 0, z, 0.12f, 0.95f, 0.12f, Palette.DarkWood, 0);
        }
        mesh.At = at;
        site.Block(Matter.House, 0, 0, 0, 2.2f, count * 1.1f, 2.2f);
    }
}
