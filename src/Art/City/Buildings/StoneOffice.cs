namespace Art.City;

/// Pale stone in one to three steps, with piers between the windows.
public static class StoneOffice
{
    const float BaseHeight = 6.5f;
    const float Storey = 3.7f;

    public static void Build(Site site, Lot lot, float height)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        var wall = Paint.Hex(luck.Pick("DDD5C6", "D3D2CB", "E6DAC3", "C9CDCB", "D8C9B0"));
        var trim = wall.Shade(1.25f);
        var seed = luck.Byte();
        var outline = Outline.Grow(lot.Corners, -0.3f);

        mesh.Walls(outline, 0, BaseHeight, new Cladding(wall.Shade(0.86f), Kind.Lobby, 4.2f, BaseHeight), seed, lot.Blank);
        mesh.Ring(Outline.Grow(outline, 0.35f), outline, BaseHeight - 0.1f, BaseHeight + 0.45f, trim, under: true, inside: false);
        for (var side = 0; side < 4; side++)
            if (!lot.IsBlank(side))
                Parts.Forecourt(site, Outline.Wall(outline, side, 0), Outline.Side(outline, side), BaseHeight);
        var steps =
            height > 60 ? 3
            : height > 32 ? 2
            : 1;
        var low = BaseHeight;
        for (var step = 1; step <= steps; step++)
        {
            var high = low + MathF.Round((height - BaseHeight) * (step == 1 ? 1f / steps + 0.08f : 1f / steps) / Storey) * Storey;
            mesh.Walls(outline, low, high, new Cladding(wall, Kind.Stone, 3.0f, Storey), seed, step == 1 ? lot.Blank : 0);
            for (var side = 0; side < 4; side++)
                if (step > 1 || !lot.IsBlank(side))
                    Piers(mesh, Outline.Wall(outline, side, low), Outline.Side(outline, side), high - low, 3.0f, trim.Laid(Pattern.Ashlar));
            Parts.Cornice(mesh, outline, high + 0.3f, 0.55f, trim);
            var foot = step == 1 ? -1 : low;
            if (step == steps)
            {
                Parts.Roof(site, outline, high, wall, trim, low: foot);
                if (luck.Chance(0.3f))
                    RoofSigns.Add(site, outline, lot.Front, high);
            }
            else
            {
                Parts.Terrace(mesh, outline, high, Paint.Hex("B5B4AC", Kind.Pavement));
                mesh.Ring(outline, Outline.Grow(outline, -0.3f), high, high + Parts.Parapet, trim);
                site.House(outline, high, foot);
                site.Parapet(outline, high, Parts.Parapet);
            }
            low = high;
            outline = Outline.Grow(outline, -luck.Between(2.2f, 3.6f));
        }
    }

    /// Every second bay has a flat column.
    public static void Piers(
        MeshBuilder mesh,
        Frame wall,
        float length,
        float height,
        float bay,
        Paint paint,
        float reach = 0.28f,
        float width = 0.6f,
        int every = 2
    )
    {
        mesh.At = wall;
        var bays = Math.Max((int)MathF.Round((length - 0.36f) / bay), 1);
        for (var i = 0; i <= bays; i += every)
        {
            var x = 0.18f + (length - 0.36f) * i / bays;
            mesh.Box(new(x - width / 2, 0, -0.05f), new(x + width / 2, height, reach), paint, 0.05f);
        }
        mesh.At = Frame.World;
    }
}
