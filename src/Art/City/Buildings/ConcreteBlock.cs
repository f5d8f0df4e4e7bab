namespace Art.City;

/// Bands of window between bands of concrete; a strong colour in the stair tower.
public static class ConcreteBlock
{
    const float BaseHeight = 5;
    const float Storey = 3.5f;

    public static void Build(Site site, Lot lot, float height)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        var wall = Paint.Hex(luck.Pick("C9C3B6", "D9D2C4", "B9BDBB", "DCCBB0"));
        var accent = Paint.Hex(luck.Pick("E8604C", "2B8C94", "F2B544", "3E5C7A"));
        var seed = luck.Byte();
        var outline = Outline.Grow(lot.Corners, -0.5f);
        var storeys = Math.Max((int)((height - BaseHeight) / Storey), 3);
        var top = BaseHeight + storeys * Storey;

        // The lobby stands back between pillars. One solid block covers both. The lobby gets a body of its own for the camera, which may be
        // in front of it.
        var lobby = Outline.Grow(outline, -1.2f);
        site.Solids.Add(Solid.Prism(Matter.House, lobby, -1, BaseHeight));
        mesh.Walls(lobby, 0, BaseHeight, new Cladding(Paint.Hex("5B666C"), Kind.Lobby, 4, BaseHeight), seed, lot.Blank);
        mesh.Walls(outline, BaseHeight, top, new Cladding(wall, Kind.Ribbon, 3.4f, Storey), seed, lot.Blank);
        mesh.Ring(
            Outline.Grow(outline, 0.05f),
            Outline.Grow(outline, -1.3f),
            BaseHeight - 0.5f,
            BaseHeight,
            wall,
            under: true,
            inside: false
        );
        for (var i = 1; i <= storeys; i++)
            if (i % 2 == 0 || storeys < 9)
                mesh.Ring(
                    Outline.Grow(outline, 0.45f),
                    outline,
                    BaseHeight + i * Storey - 0.2f,
                    BaseHeight + i * Storey + 0.1f,
                    wall.Shade(1.2f),
                    under: true,
                    inside: false,
                    bevel: 0.03f
                );
        for (var side = 0; side < 4; side++)
        {
            if (lot.IsBlank(side))
                continue;
            var length = Outline.Side(outline, side);
            mesh.At = Outline.Wall(outline, side, 0);
            var x = length * luck.Pick(0.18f, 0.82f);
            if (side == lot.Front)
            {
                mesh.Box(new(x - 1.7f, 0, -1), new(x + 1.7f, top + 2.8f, 0.75f), accent.Panelled, 0.12f);
                site.Box(Matter.House, new(x - 1.7f, 0, -1), new(x + 1.7f, top + 2.8f, 0.75f));
            }
            for (var k = 1f; k < length; k += 6.5f)
                mesh.Box(new(k - 0.3f, 0, -0.75f), new(k + 0.3f, BaseHeight, -0.15f), wall);
        }
        mesh.At = Frame.World;
        Parts.Roof(site, outline, top, wall, wall.Shade(1.2f));
        if (luck.Chance(0.4f))
            RoofSigns.Add(site, outline, lot.Front, top);
    }
}
