namespace Art.City;

/// A glass shaft on a lobby, with fins, a dark belt for the machines and a lit crown.
public static class GlassTower
{
    const float Lobby = 9;
    const float Ledge = 1.6f; // over the shop windows
    const float Storey = 3.8f;
    const float Bay = 1.9f;
    const float RoundBay = 2.8f; // narrow enough for each piece of a round corner to have its window
    static readonly string[] Tints = ["B8D3DE", "9FC2CF", "C7D9DC", "8FB3C9", "A9CDC9"];
    static readonly Paint Deck = Paint.Hex("B9C0C0", Kind.Pavement);

    public static void Build(Site site, Lot lot, float height)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        var wall = Paint.Hex(luck.Pick(Tints), Kind.Metal);
        var white = Paint.Hex("EEF0EC");
        var seed = luck.Byte();
        var shape = luck.Below(4);
        var outline = Outline.Grow(lot.Corners, -luck.Between(1.5f, 4));
        var shaft = shape switch
        {
            0 => outline,
            1 => Outline.Round(outline, 5, 3),
            2 => Outline.Round(outline, Math.Min(Outline.Side(outline, 0), Outline.Side(outline, 1)) * 0.46f, 5),
            _ => Outline.Round(outline, 5, 1),
        };

        mesh.Walls(shaft, 0, Lobby, new Cladding(white, Kind.Lobby, shape is 1 or 2 ? RoundBay : 4.5f, Lobby), seed);
        mesh.Ring(Outline.Grow(shaft, Ledge), Outline.Grow(shaft, -0.2f), Lobby - 0.1f, Lobby + 0.5f, white, under: true, inside: false);
        for (var side = 0; side < shaft.Length; side++)
            site.PentRoofs.Add(new(Outline.Wall(shaft, side, Lobby - 0.1f), Outline.Side(shaft, side), Ledge, 1.8f, 0.6f));
        if (shape is 0 or 3)
            for (var side = 0; side < shaft.Length; side++)
                if (Outline.Side(shaft, side) > 8)
                    Parts.Forecourt(site, Outline.Wall(shaft, side, 0), Outline.Side(shaft, side), Lobby);
        var storeys = (int)((height - Lobby) / Storey);
        var low = Lobby;
        var stages =
            height > 95 ? 3
            : height > 55 ? 2
            : 1;
        for (var stage = 0; stage < stages; stage++)
        {
            var foot = stage == 0 || shape == 2 ? -1 : low; // a round tower does not step back
            var high = low + storeys / stages * Storey;
            var style = new Cladding(wall, Kind.Curtain, Bay, Storey);
            mesh.Walls(shaft, low, high, style, seed, bevel: 0.25f);
            if (shape is 0 or 3)
                for (var side = 0; side < shaft.Length; side++)
                    if (Outline.Side(shaft, side) > 8)
                        StoneOffice.Piers(
                            mesh,
                            Outline.Wall(shaft, side, low),
                            Outline.Side(shaft, side),
                            high - low,
                            Bay * 2,
                            white,
                            0.45f,
                            0.22f,
                            luck.Chance(0.5f) ? 1 : 2
                        );
            // The machine floor.
            mesh.Walls(shaft, high, high + 2.6f, new Cladding(Paint.Hex("4C6070"), Kind.Plain, 99, 99), seed);
            mesh.Ring(Outline.Grow(shaft, 0.5f), Outline.Grow(shaft, -0.1f), high, high + 0.35f, white, under: true, inside: false);
            mesh.Ring(Outline.Grow(shaft, 0.5f), Outline.Grow(shaft, -3), high + 2.3f, high + 2.7f, white, under: true, inside: false);
            low = high + 2.6f;
            site.House(shaft, low, foot);
            if (stage + 1 < stages)
                Parts.Terrace(mesh, Outline.Grow(shaft, -2.5f), low + 0.1f, Deck);
            if (stage + 1 < stages && shape != 2)
                shaft = Outline.Grow(shaft, -luck.Between(1, 2.4f));
        }
        Crown(site, shaft, low, luck.Below(3), white);
    }

    static void Crown(Site site, Vector2[] shaft, float low, int kind, Paint white)
    {
        var mesh = site.Mesh;
        var inner = Outline.Grow(shaft, -2.5f);
        Parts.Terrace(mesh, shaft, low + 0.08f, Deck);
        var roof = kind == 1 ? 4.5f : 5.1f; // the two other kinds have a deck on top
        mesh.Raise(inner, low, low + roof, Paint.Hex("7E93A0").Panelled, Deck);
        site.House(kind == 1 ? inner : shaft, low + roof, low);
        if (kind != 1)
            Parts.Terrace(mesh, Outline.Grow(shaft, -0.4f), low + roof, Deck);
        var glow = Paint.Light(site.Luck.Pick("BFEFFF", "FFE2B0", "9FF0E0"), 3);
        if (kind == 0)
        {
            mesh.Ring(shaft, Outline.Grow(shaft, -0.5f), low, low + roof + Parts.Parapet, white);
            mesh.Ring(Outline.Grow(shaft, 0.1f), Outline.Grow(shaft, -0.6f), low + roof - 0.2f, low + roof + 0.2f, glow);
            site.Parapet(shaft, low + roof, 0.2f);
        }
        else if (kind == 1)
        {
            mesh.Ring(Outline.Grow(inner, 0.3f), inner, low + 3.8f, low + 4.2f, glow);
            var middle = Outline.Middle(shaft);
            site.Lathe(
                Matter.House,
                new(middle.X, low + 4.5f, middle.Y),
                [new(1.1f, 0), new(0.9f, 4), new(0.35f, 4.4f), new(0.16f, 22), new(0, 22.4f)],
                8,
                white
            );
            mesh.Lathe(new(middle.X, low + 26.5f, middle.Y), [new(0, 0), new(0.4f, 0.3f), new(0, 0.8f)], 8, Paint.Light("FF4B3A", 12));
        }
        else
        {
            for (var i = 0; i < 3; i++)
            {
                var ring = Outline.Grow(shaft, -0.2f);
                mesh.Ring(ring, Outline.Grow(ring, -0.5f), low + 1.2f + i * 1.7f, low + 1.9f + i * 1.7f, white, under: true);
            }
            for (var side = 0; side < shaft.Length; side++)
            {
                mesh.At = Outline.Wall(shaft, side, low);
                mesh.Box(new(0, 0, -0.7f), new(0.5f, roof + Parts.Parapet, -0.2f), white);
            }
            mesh.At = Frame.World;
        }
    }
}
