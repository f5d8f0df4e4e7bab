namespace Art.City;

/// Steps back as it rises; piers run through to the sky, a metal cap on top.
public static class DecoTower
{
    const float BaseHeight = 7;
    const float Storey = 3.5f;

    /// The edges of its cap, which identify the tower at night.
    static readonly Paint Crown = Paint.Light("FFC98A", 2.5f);

    public static void Build(Site site, Lot lot, float height)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        var wall = Paint.Hex(luck.Pick("E2CDA8", "D8B48C", "CFC4B2", "B9C4C4", "C99A7A"));
        var pier = wall.Shade(1.3f).Laid(Pattern.Ashlar);
        var accent = Paint.Hex(luck.Pick("2F7F86", "B88A3E", "3D8C74"), Kind.Metal);
        var seed = luck.Byte();
        var outline = Outline.Grow(lot.Corners, -0.4f);

        mesh.Walls(outline, 0, BaseHeight, new Cladding(wall.Shade(0.8f), Kind.Lobby, 4, BaseHeight), seed, lot.Blank);
        mesh.Ring(Outline.Grow(outline, 0.3f), outline, BaseHeight - 0.2f, BaseHeight + 0.4f, accent, under: true, inside: false);
        for (var side = 0; side < 4; side++)
            if (!lot.IsBlank(side))
                Parts.Forecourt(site, Outline.Wall(outline, side, 0), Outline.Side(outline, side), BaseHeight);
        var low = BaseHeight;
        var steps = height > 80 ? 4 : 3;
        float[] shares = steps == 4 ? [0.42f, 0.28f, 0.2f, 0.1f] : [0.55f, 0.3f, 0.15f];
        for (var step = 0; step < steps; step++)
        {
            var high = low + Math.Max(MathF.Round((height - BaseHeight) * shares[step] / Storey), 1) * Storey;
            mesh.Walls(outline, low, high, new Cladding(wall, Kind.Pier, 2.6f, Storey), seed, step == 0 ? lot.Blank : 0);
            for (var side = 0; side < 4; side++)
                if (step > 0 || !lot.IsBlank(side))
                    StoneOffice.Piers(
                        mesh,
                        Outline.Wall(outline, side, low),
                        Outline.Side(outline, side),
                        high - low + Parts.Parapet,
                        2.6f,
                        pier,
                        0.45f,
                        0.62f,
                        1
                    );
            Parts.Terrace(mesh, outline, high, Paint.Hex("B7AFA0", Kind.Pavement));
            mesh.Ring(Outline.Grow(outline, 0.1f), Outline.Grow(outline, -0.4f), high, high + Parts.Parapet, pier);
            site.House(outline, high, step == 0 ? -1 : low);
            site.Parapet(outline, high, Parts.Parapet);
            low = high;
            if (step + 1 < steps)
                outline = Outline.Grow(outline, -Math.Min(Outline.Side(outline, 0), Outline.Side(outline, 1)) * 0.13f);
        }
        Cap(site, Outline.Grow(outline, -1.2f), low, accent, pier);
    }

    static void Cap(Site site, Vector2[] outline, float low, Paint accent, Paint stone)
    {
        var mesh = site.Mesh;
        for (var i = 0; i < 3; i++)
        {
            mesh.Raise(outline, low, low + 3.2f - i * 0.5f, i == 0 ? stone.Masonry : accent, accent);
            site.House(outline, low + 3.2f - i * 0.5f, low);
            mesh.Ring(
                Outline.Grow(outline, 0.2f),
                outline,
                low + 2.6f - i * 0.5f,
                low + 3.2f - i * 0.5f,
                Crown,
                under: true,
                inside: false
            );
            low += 3.2f - i * 0.5f;
            outline = Outline.Grow(outline, -Math.Min(Outline.Side(outline, 0), Outline.Side(outline, 1)) * 0.17f);
        }
        var middle = Outline.Middle(outline);
        site.Lathe(
            Matter.House,
            new(middle.X, low, middle.Y),
            [new(1.3f, 0), new(0.9f, 2.5f), new(0.3f, 6), new(0.1f, 15), new(0, 15.2f)],
            8,
            accent
        );
        mesh.Lathe(new(middle.X, low + 15, middle.Y), [new(0, 0), new(0.28f, 0.3f), new(0, 0.7f)], 8, Paint.Light("FFC76A", 12));
    }
}
