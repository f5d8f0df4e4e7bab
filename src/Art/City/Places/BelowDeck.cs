namespace Art.City;

/// Under the city, where it still knows that it is a ship.
public static class BelowDeck
{
    const float Floor = -24, Height = 7.5f; // metres
    static readonly Paint Planks = Paint.Hex("A9764E", Kind.Planks), Hull = Paint.Hex("7A4B36"), Rib = Paint.Hex("5E3A2C"), Brass = Paint.Hex("D9A441", Kind.Metal), Copper = Paint.Hex("C2703D", Kind.Metal), Fire = Paint.Light("FF8A3C", 8), Glow = Paint.Light("FFD08A", 5), Salt = Paint.Hex("F4EFEA");

    public static readonly Spot[] Spots =
    [
        new("GalleyDeck", District.Chinatown, Plan.At(-336, -72, Floor), GalleyDeck) { Stand = new(0, 0, 13), Turn = 180, Room = 0 },
        new("PurserOffice", District.Summer, Plan.At(-200, -72, Floor), PurserOffice) { Stand = new(0, 0, 10), Turn = 180, Room = 0 },
        new("PilotHouse", District.WizardsVillage, Plan.At(-200, 60, Floor), PilotHouse) { Stand = new(0, 0, 13), Turn = 180, Room = 0 },
    ];

    /// The ship's kitchen: stoves that never went out, and everybody's tables, neatly stowed.
    static void GalleyDeck(Site site, Frame at)
    {
        var mesh = site.Mesh;
        const float width = 46, depth = 32;
        Hold(site, at, width, depth);

        // Stoves along the far wall, with one very large pot.
        for (var i = 0; i < 7; i++)
        {
            var x = -12f + i * 4;
            site.Block(Matter.House, x, 0, -13.6f, 3.6f, 1.1f, 2, Paint.Hex("39424A"), 0.06f);
            mesh.Block(x, 0.3f, -12.58f, 2.2f, 0.55f, 0.08f, Fire, 0.02f);
            mesh.Lathe(new(x, 1.1f, -13.6f), [new(0.5f, 0), new(0.95f, 0.3f), new(0.92f, 1), new(1, 1.06f), new(0.8f, 1.02f), new(0, 0.9f)], 16, i % 2 == 0 ? Copper : Brass);
            mesh.Tube([new(x, 2.4f, -14.4f), new(x, Height - 0.4f, -14.8f)], 0.2f, 8, Copper);
            Craft.Steam(site, new(x, 2.3f, -13.4f), 0.5f);
            site.Lamp(x, 1.5f, -11.5f, new Vector3(1, 0.5f, 0.22f) * 1.6f, 9);
        }
        mesh.At = at;
        mesh.Tube([new(-21, 5.4f, -14.8f), new(-6, 5.4f, -14.8f), new(8, 5.4f, -14.8f), new(21, 5.4f, -14.8f)], 0.35f, 10, Copper);
        Craft.Board(site, at.Move(0, 5.9f, -15.2f), "GALLEY", 1, Rib, Paint.Light("FFC247", 7));

        // Half of Chinatown's tables, upside down on each other and tied.
        mesh.At = at;
        foreach (var (x, z, count) in new[] { (-17f, -5f, 4), (-18f, 1f, 3), (-14.5f, -9f, 2), (17f, -6f, 4), (18.5f, 0f, 5), (15f, -9.5f, 3) })
        {
            for (var i = 0; i < count; i++) Table(mesh, at.Move(x, i * 1.1f + (i % 2 == 0 ? 0 : 0.06f), z).Turn(i * 0.35f), i % 2 == 1);
            mesh.At = at;
            site.Block(Matter.House, x, 0, z, 2.4f, count * 1.1f, 2.4f);
        }
        // Salt has grown where the stewards walk.
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            mesh.At = at.Move(sin * (9 + i * 0.9f), 0, cos * (5 + i * 0.6f)).Turn(i);
            mesh.Lathe(default, [new(0.45f, 0), new(0.25f, 0.5f + 0.06f * i), new(0, 0.8f + 0.08f * i)], 5, Salt);
        }
    }

    /// Unclaimed luggage, three hundred years of it, and one very large book.
    static void PurserOffice(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Hold(site, at, 32, 24);
        mesh.At = at;
        site.Block(Matter.House, 0, 0, -8.5f, 5, 1.1f, 2, Palette.DarkWood, 0.05f);
        mesh.Block(0, 1.1f, -8.5f, 1.7f, 0.2f, 1.2f, Paint.Hex("8E2F3A"), 0.03f);
        mesh.Block(0, 1.3f, -8.5f, 1.6f, 0.06f, 1.1f, Palette.Cream, 0.01f);
        Craft.Board(site, at.Move(0, 5.6f, -11.2f), "PURSER", 0.9f, Rib, Paint.Light("FFC247", 7));
        string[] colors = ["8A5A34", "7A3F6E", "C9923F", "3E5F73"];
        for (var i = 0; i < 26; i++)
        {
            var side = i % 2 == 0 ? -1 : 1;
            mesh.At = at.Move(side * (13.6f - i % 3 * 1.7f), i % 5 == 0 ? 0.9f : 0, -9 + i / 2 * 1.5f).Turn(i * 0.7f);
            mesh.Block(0, 0, 0, 1.5f, 0.9f, 0.7f, Paint.Hex(colors[i % 4]), 0.08f);
            mesh.Block(0, 0.42f, 0, 1.54f, 0.1f, 0.74f, Brass, 0.01f);
        }
        mesh.At = at;
        for (var i = 0; i < 5; i++) mesh.Lathe(new(-6 + i * 3, 0, -4 + i % 2 * 1.6f), [new(1.1f, 0), new(0.7f, 0.3f), new(0, 0.55f)], 14, Brass);
    }

    /// A neat little cabin at the end of a long watch: a made bed, two chairs, one of them dusty.
    static void PilotHouse(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Hold(site, at, 40, 32);
        site.Block(Matter.House, 0, 0, -13.4f, 1.2f, 1.6f, 1.2f, Rib, 0.05f);
        Craft.Wheel(mesh, at.Move(0, 2.6f, -12.4f), 1.7f, Palette.Wood, Brass);
        mesh.At = at;
        mesh.Block(0, 1.2f, -15.7f, 15, 3.6f, 0.1f, Glow, 0.05f); // it looks ahead, into something bright
        for (var i = -3; i <= 3; i++) mesh.Block(i * 2.5f, 1, -15.6f, 0.25f, 4, 0.3f, Rib, 0);
        site.Block(Matter.House, -14, 0, -10, 2.2f, 0.7f, 4.2f, Palette.DarkWood, 0.05f);
        mesh.Block(-14, 0.7f, -10, 2.1f, 0.25f, 4, Palette.Cream, 0.08f);
        mesh.Block(-14, 0.92f, -9.4f, 2.16f, 0.08f, 2.8f, Paint.Hex("2B8C94"), 0.03f);
        foreach (var (x, paint) in new[] { (11f, Palette.Wood), (14f, Paint.Hex("B9B0A4")) })
        {
            mesh.At = at.Move(x, 0, -11).Turn(0.3f * (12.5f - x));
            mesh.Block(0, 0.5f, 0, 0.9f, 0.1f, 0.9f, paint, 0.02f);
            mesh.Block(0, 0.6f, -0.42f, 0.9f, 1, 0.1f, paint, 0.02f);
            foreach (var leg in new[] { -0.38f, 0.38f }) mesh.Block(leg, 0, 0, 0.1f, 0.5f, 0.8f, paint, 0);
        }
        mesh.At = at;
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            mesh.At = at.Move(sin * (9 + i * 0.55f), 0, cos * (7 + i * 0.4f)).Turn(i);
            mesh.Lathe(default, [new(0.5f, 0), new(0.28f, 0.6f + 0.08f * i), new(0, 1 + 0.1f * i)], 5, Salt);
        }
    }

    /// A hall of planks between the ship's ribs, with portholes that see something bright.
    static void Hold(Site site, Frame at, float width, float depth)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        float x = width / 2, z = depth / 2;
        site.Box(Matter.Pavement, new(-x, -1, -z), new(x, 0, z));
        mesh.Floor([new(-x, -z), new(-x, z), new(x, z), new(x, -z)], 0, Planks);
        site.Box(Matter.House, new(-x, Height, -z), new(x, Height + 1, z));
        mesh.Box(new(-x, Height, -z), new(x, Height + 0.3f, z), Hull, 0);
        foreach (var side in new[] { -1, 1 })
        {
            site.Block(Matter.House, side * (x + 0.5f), -1, 0, 1, Height + 2, depth + 2);
            mesh.Block(side * (x + 0.3f), -0.2f, 0, 0.6f, Height + 0.4f, depth + 1, Hull, 0);
            site.Block(Matter.House, 0, -1, side * (z + 0.5f), width + 2, Height + 2, 1);
            mesh.Block(0, -0.2f, side * (z + 0.3f), width + 1, Height + 0.4f, 0.6f, Hull, 0);
            for (var i = 0; i < 7; i++)
            {
                var along = -z + 2 + i * (depth - 4) / 6;
                mesh.Beam(new(side * x, 0, along), new(side * (x - 0.5f), Height * 0.55f, along), 0.6f, 0.7f, Rib);
                mesh.Beam(new(side * (x - 0.5f), Height * 0.55f, along), new(side * (x - 4), Height, along), 0.6f, 0.7f, Rib);
                if (i == 6) continue;
                mesh.At = at.Move(side * (x - 0.06f), 3.2f, along + (depth - 4) / 12).Turn(side * -MathF.PI / 2);
                mesh.Block(0, -0.55f, 0, 1.1f, 1.1f, 0.1f, Glow, 0.3f);
                mesh.At = at;
            }
        }
        for (var i = 0; i < 5; i++)
        {
            mesh.Block(0, Height - 0.5f, -z + 3 + i * (depth - 6) / 4, width, 0.5f, 0.5f, Rib, 0.03f);
            mesh.Tube([new(-6 + i * 3, Height, 3), new(-6 + i * 3, Height - 1.6f, 3)], 0.03f, 4, Palette.Iron);
            mesh.Lathe(new(-6 + i * 3, Height - 2.3f, 3), [new(0, 0), new(0.3f, 0.1f), new(0.3f, 0.5f), new(0.12f, 0.7f)], 10, Glow);
        }
    }

    static void Table(MeshBuilder mesh, Frame at, bool isUpsideDown)
    {
        mesh.At = at;
        var top = isUpsideDown ? 0 : 0.95f;
        mesh.Block(0, top, 0, 2, 0.12f, 1.3f, Palette.Wood, 0.02f);
        foreach (var x in new[] { -0.85f, 0.85f })
            foreach (var z in new[] { -0.5f, 0.5f }) mesh.Block(x, isUpsideDown ? 0.12f : 0, z, 0.12f, 0.95f, 0.12f, Palette.DarkWood, 0);
    }
}
