namespace Art.City;

/// Shops below, brick above, iron stairs down the front, a water tank on top.
public static class BrickHouse
{
    const float ShopHeight = 4.3f;
    const float Storey = 3.3f;
    static readonly string[] Bricks = ["A84B38", "B8603F", "8F4338", "C47A52", "9C5A4A", "B3544A"];

    public static void Build(Site site, Lot lot, float height, bool terrace = false)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        var wall = Paint.Hex(luck.Pick(Bricks));
        var trim = Paint.Hex(luck.Pick("E6D8BE", "D9CDB8", "C9BFAE"));
        var iron = Paint.Hex(luck.Pick("2A3238", "3C2F2E", "24464A"));
        var seed = luck.Byte();
        var storeys = Math.Max((int)((height - ShopHeight) / Storey), 2);
        var top = ShopHeight + storeys * Storey;
        var corners = lot.Corners;

        mesh.Walls(
            corners,
            0,
            ShopHeight,
            new Cladding(Paint.Hex(luck.Pick("3B4A4E", "5A3B36", "E2D6C0", "2F5D62")), Kind.Shop, 3.6f, ShopHeight),
            seed,
            lot.Blank
        );
        mesh.Walls(corners, ShopHeight, top, new Cladding(wall, Kind.Sash, luck.Between(2.5f, 3.1f), Storey), seed, lot.Blank);
        mesh.Ring(Outline.Grow(corners, 0.18f), corners, ShopHeight - 0.05f, ShopHeight + 0.3f, trim, under: true, inside: false);
        if (storeys > 4)
            Parts.Belt(mesh, lot, top - Storey - 0.12f, top - Storey + 0.1f, 0.13f, trim);
        Parts.Cornice(mesh, corners, top + 0.3f, 0.6f, trim);
        if (terrace)
        {
            Parts.FlatRoof(site, corners, top, wall, trim, Paint.Hex("C9A98C"));
            var middle = Outline.Middle(corners);
            var out_ = lot.Wall(lot.Front, 0).Z;
            RoofTerrace.Build(
                site,
                Frame.At(new Vector3(middle.X, top, middle.Y), MathF.Atan2(out_.X, out_.Z)),
                lot.Width / 2,
                Outline.Side(corners, (lot.Front + 1) % 4) / 2
            );
        }
        else
            Parts.Roof(site, corners, top, wall, trim, tank: luck.Chance(0.55f));

        WallPaintings.Add(site, corners, lot.Blank, ShopHeight, top);
        if (!terrace && luck.Chance(0.3f))
            RoofSigns.Add(site, corners, lot.Front, top);
        for (var side = 0; side < 4; side++)
        {
            if (lot.IsBlank(side))
                continue;
            var length = Outline.Side(corners, side);
            var front = side == lot.Front;
            Parts.Brackets(site, lot.Wall(side, 0), length, top + 0.5f, 0.6f, 1.3f, trim);
            if (front || side % 2 == 0)
                Parts.Shops(
                    site,
                    lot.Wall(side, 0),
                    length,
                    ShopHeight,
                    seed,
                    Paint.Hex(luck.Pick("24464A", "5A2F33", "2E3A52", "C75A43", "3F5F4B"))
                );
            if (luck.Chance(front ? 0.75f : 0.4f) && length > 8)
                Parts.FireEscape(
                    site,
                    lot.Wall(side, 0),
                    length * luck.Pick(0.3f, 0.5f, 0.7f),
                    ShopHeight + 0.45f,
                    Storey,
                    Math.Min(storeys, 9),
                    iron
                );
        }
        mesh.At = Frame.World;
    }
}
