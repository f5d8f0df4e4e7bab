namespace Art.City;

/// The purser's hall: unclaimed luggage, its spilled contents, and one very large book. At times a wooden dragon sleeps here.
public static class Purser
{
    // Sizes in metres.
    const float Height = 9;
    const float Half = 16;
    const float Deep = 13;
    static readonly Paint Parquet = Paint.Hex("5B3346", Kind.Planks);
    static readonly Paint Silk = Paint.Hex("4B2450");
    static readonly Paint Beam = Paint.Hex("2B1634");
    static readonly Paint Carpet = Paint.Hex("6E1C3A", Kind.Mark);
    static readonly Paint Gold = Paint.Hex("F2B632", Kind.Metal);
    static readonly Paint Shine = Paint.Light("FFD24A", 3.4f);
    static readonly Paint Green = Paint.Light("5CFFB0", 8);
    static readonly Paint Lamp = Paint.Light("FFD89A", 10);
    static readonly string[] Suitcases = ["8A5A34", "B23A56", "3E5F93", "2F8C7A", "C96A2E"];

    public static void Build(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Vector2[] outline = [new(-Half, -9), new(-Half, Deep), new(Half, Deep), new(Half, -9), new(11, -Deep), new(-11, -Deep)];
        Hall.Shell(site, at, outline, Height, Parquet, Silk, Beam);
        mesh.Floor([new(-6.6f, -8), new(-6.6f, 12), new(6.6f, 12), new(6.6f, -8)], 0.012f, Gold.As(Kind.Mark));
        mesh.Floor([new(-6.2f, -7.6f), new(-6.2f, 11.6f), new(6.2f, 11.6f), new(6.2f, -7.6f)], 0.02f, Carpet);
        Hall.Inlay(mesh, 3.1f, 3.4f, Gold.As(Kind.Mark), 0.03f, middle: new(0, 2));
        for (var i = 0; i < 8; i++)
        {
            Vector2 way = Hall.Way(i * MathF.Tau / 8);
            Vector2 aside = new Vector2(way.Y, -way.X) * 0.35f;
            Vector2 middle = new(0, 2);
            mesh.Floor([middle, middle + way * 1.4f - aside, middle + way * 2.8f, middle + way * 1.4f + aside], 0.03f, Gold.As(Kind.Mark));
        }
        Vault(site, at);
        foreach (
            var (x, z, radius, high) in new[]
            {
                (-6.6f, -10.4f, 2.6f, 2.7f),
                (6.8f, -10.6f, 2.5f, 2.4f),
                (-12.2f, -6.6f, 4.2f, 3.9f),
                (12f, -6.4f, 4.4f, 4.3f),
                (-13.4f, 1.2f, 3f, 2.4f),
                (13.5f, 1.6f, 2.9f, 2.6f),
                (-13.2f, 8.4f, 2.7f, 1.8f),
                (13.2f, 8.6f, 2.8f, 2.1f),
                // The smaller heaps fill gaps in which a broad figure would get stuck.
                (-8.4f, -8.4f, 2.6f, 3.2f),
                (-12.5f, -2.1f, 1.7f, 2.1f),
                (12.4f, -1.9f, 1.7f, 2.1f),
                (-13.2f, -3.6f, 1.8f, 2.9f),
                (13.2f, -3.6f, 1.8f, 2.9f),
            }
        )
            Heap(site, at, x, z, radius, high);
        Luggage(site, at);

        mesh.At = at;
        foreach (var side in new[] { -1, 1 }) // racks fill the gaps behind the heaps, in which figures would get stuck
        {
            Rack(site, at.Move(side * (Half - 1.2f), 0, 2).Turn(MathF.PI / 2), 22, 2.4f);
            Rack(site, at.Move(side * 11, 0, 1.4f - Deep), 7, 2.8f);
        }
        mesh.At = at;
        Hall.Beams(site, Height, 0.5f, Half, Deep);
        for (var i = 0; i < 5; i++)
        {
            var z = -8.8f + i * 5;
            mesh.Block(0, Height - 0.5f, z, 2 * Half, 0.5f, 0.5f, Beam, 0.03f);
            foreach (var side in new[] { -1, 1 })
            {
                site.Block(Matter.House, side * (Half - 0.15f), 0, z, 0.5f, Height, 0.8f, Gold.As(Kind.Plain), 0.05f);
                if (i is 0)
                    continue;
                mesh.Block(side * (Half - 0.5f), 4.6f, z - 2.5f, 0.5f, 0.9f, 0.5f, Green, 0.12f);
                site.Lamp(side * (Half - 2), 3, z - 2.5f, new Vector3(0.3f, 1, 0.62f) * 0.8f, 7);
            }
        }
        foreach (var z in new[] { 4.5f })
        {
            Hall.Hang(site, 0, 5.9f, z, Height, Lamp, Hall.Amber * 0.9f, 13, 1.5f);
            for (var i = 0; i < 8; i++)
            {
                var way = Hall.Way(i * MathF.Tau / 8) * 1.7f;
                mesh.Beam(new(0, 6.5f, z), new(way.X, 6.2f, z + way.Y), 0.07f, 0.07f, Gold, 0);
                mesh.Lathe(new(way.X, 6.2f, z + way.Y), [new(0.1f, 0), new(0.12f, 0.2f), new(0, 0.5f)], 7, Lamp, true);
            }
        }
    }

    /// A vault as high as a house. Its door does not close.
    static void Vault(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        mesh.Block(0, 0, -Deep + 0.05f, 12, 7.6f, 0.5f, Paint.Hex("39424E"), 0, Hidden.Behind);
        site.Block(Matter.House, 0, 0, -Deep + 0.8f, 6.6f, 7, 1.6f); // the door stands out
        mesh.At = at.Move(0, 3.7f, -Deep + 0.4f).Lean(MathF.PI / 2);
        mesh.Cylinder(default, 3.3f, 0.3f, 36, Gold, 0.08f);
        mesh.Cylinder(new(0, 0.3f, 0), 2.85f, 0.4f, 36, Palette.Steel, 0.1f);
        mesh.Cylinder(new(0, 0.7f, 0), 1.7f, 0.12f, 30, Gold, 0.05f);
        for (var i = 0; i < 16; i++)
        {
            var way = Hall.Way(i * MathF.Tau / 16) * 2.4f;
            mesh.Cylinder(new(way.X, 0.7f, way.Y), 0.16f, 0.16f, 8, Gold, 0.04f);
        }
        Craft.Wheel(mesh, at.Move(0, 3.7f, -Deep + 1.5f), 1.2f, Gold, Palette.Iron, 6);
        mesh.At = at;
        // The counter, with a book for every passenger.
        site.Block(Matter.House, 0, 0, -9.6f, 7, 1.15f, 1.4f, Palette.DarkWood, 0.06f);
        mesh.Block(0, 1.15f, -9.6f, 7.3f, 0.12f, 1.7f, Gold.As(Kind.Plain), 0.03f);
        mesh.Block(0, 1.27f, -9.6f, 2.1f, 0.2f, 1.3f, Paint.Hex("8E2F3A"), 0.03f);
        mesh.Block(0, 1.47f, -9.6f, 2, 0.06f, 1.2f, Palette.Cream, 0.01f);
        Craft.Board(site, at.Move(0, 7.1f, -Deep + 0.8f), "PURSER", 0.9f, Beam, Paint.Light("FFC247", 9));
        site.Lamp(0, 3, -9, Hall.Amber * 2.6f, 13);
    }

    /// A rack of suitcases, three above each other.
    static void Rack(Site site, Frame at, float wide, float deep)
    {
        const float high = 4;
        const float hole = 1.25f; // metres from one suitcase to the next
        const float rim = 0.08f; // metres by which suitcases stick out
        var mesh = site.Mesh;
        mesh.At = at;
        site.Block(Matter.House, 0, 0, 0, wide, high, deep, Palette.DarkWood, 0.06f);
        var columns = (int)(wide / hole);
        for (var i = 0; i < columns * 3; i++)
        {
            var x = (i / 3 - (columns - 1) / 2f) * hole;
            var y = 0.2f + i % 3 * hole;
            var size = 0.7f + 0.1f * (i * 7 % 4);
            mesh.Block(x, y, 0, 1.02f, size, deep + rim * 2, Paint.Hex(Suitcases[i * 3 % 5]), 0.05f);
            mesh.Block(x, y + size * 0.42f, 0, 1.04f, 0.09f, deep + rim * 2 + 0.02f, Gold, 0.01f);
        }
    }

    /// A heap of coins and luggage.
    static void Heap(Site site, Frame at, float x, float z, float radius, float high)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        Vector2[] slope =
        [
            new(radius, 0),
            new(radius * 0.78f, high * 0.3f),
            new(radius * 0.5f, high * 0.64f),
            new(radius * 0.2f, high * 0.93f),
            new(0, high),
        ];
        mesh.Lathe(new(x, 0, z), slope, 20, Gold.As(Kind.Plain));
        site.Solids.Add(
            Solid.Hull(
                Matter.House,
                at.Move(x, 0, z),
                [
                    new(0, high, 0),
                    .. from ring in slope[..^1]
                    from i in Enumerable.Range(0, 12)
                    let way = Hall.Way(i * MathF.Tau / 12) * ring.X
                    select new Vector3(way.X, ring.Y, way.Y),
                ]
            )
        );
        // The coins are drawn only from the outside of the slope, like the heap, so that a camera inside it sees neither.
        for (var i = 0; i < 90; i++)
        {
            var share = MathF.Sqrt((i + 0.5f) / 90);
            var ring = 0;
            while (slope[ring + 1].X > radius * share)
                ring++;
            var (low, top) = (slope[ring], slope[ring + 1]);
            var y = float.Lerp(low.Y, top.Y, (low.X - radius * share) / (low.X - top.X));
            var steep = MathF.Atan2(top.Y - low.Y, low.X - top.X);
            var way = Hall.Way(i * 2.4f + x) * radius * share;
            mesh.At = at.Move(x + way.X, y, z + way.Y).Turn(i * 2.4f + x).Lean(steep + 0.3f * MathF.Sin(i * 1.3f));
            mesh.Lathe(default, [new(0.27f, -0.02f), new(0.21f, 0.07f), new(0, 0.08f)], 9, i % 7 == 0 ? Shine : Gold);
        }
        site.Lamp(at.Point(x * 0.82f, 3, z), new Vector3(1, 0.7f, 0.2f) * (z < -4 ? 1.7f : 0.8f), radius + 5);
        mesh.At = at;
    }

    static void Luggage(Site site, Frame at)
    {
        var mesh = site.Mesh;
        for (var i = 0; i < 22; i++)
        {
            var side = i % 2 == 0 ? -1 : 1;
            var isOnTop = i / 2 % 4 == 3;
            var row = isOnTop ? i / 2 - 1 : i / 2;
            mesh.At = at.Move(side * (9.2f + row % 3 * 0.5f), isOnTop ? 0.95f : 0, -6.5f + row * 1.75f).Turn(i * 0.7f);
            site.Block(Matter.Fitting, 0, 0, 0, 1.5f, 0.95f, 0.7f, Paint.Hex(Suitcases[i % 5]), 0.08f);
            mesh.Block(0, 0.42f, 0, 1.54f, 0.1f, 0.74f, Gold, 0.01f);
        }
        mesh.At = at;
    }
}
