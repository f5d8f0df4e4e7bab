namespace Art.City;

/// Sea-side houses: pastel plaster, white trim, shutters, balconies, striped cloth.
public static class PastelHouse
{
    const float ShopHeight = 4.4f;
    const float Storey = 3.4f;
    static readonly string[] Plaster = ["F5B7A5", "F7D9A0", "A9DCD2", "F2A7B0", "BFD9EC", "F6C58F", "E9E2CF", "C9E3B8", "F3CFC2"];

    public static void Build(Site site, Lot lot, float height)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        var wall = Paint.Hex(luck.Pick(Plaster));
        Paint white = Paint.Hex("FBF7EC");
        Paint rail = Paint.Hex("F4F7F3");
        var seed = luck.Byte();
        var storeys = Math.Max((int)((height - ShopHeight) / Storey), 2);
        var top = ShopHeight + storeys * Storey;
        var corners = lot.Corners;

        mesh.Walls(corners, 0, ShopHeight, new Cladding(white, Kind.Shop, 3.6f, ShopHeight), seed, lot.Blank);
        mesh.Walls(
            corners,
            ShopHeight,
            top,
            new Cladding(wall, luck.Chance(0.75f) ? Kind.Shutter : Kind.Arch, 3.3f, Storey),
            seed,
            lot.Blank
        );
        mesh.Ring(Outline.Grow(corners, 0.22f), corners, ShopHeight - 0.05f, ShopHeight + 0.25f, white, under: true, inside: false);
        Parts.Belt(mesh, lot, top - Storey - 0.08f, top - Storey + 0.08f, 0.1f, white);
        Parts.Cornice(mesh, corners, top + 0.3f, 0.5f, white);
        Parts.Roof(site, corners, top, wall, white);
        WallPaintings.Add(site, corners, lot.Blank, ShopHeight, top);

        for (var side = 0; side < 4; side++)
        {
            if (lot.IsBlank(side))
                continue;
            var length = Outline.Side(corners, side);
            var frame = lot.Wall(side, 0);
            if (side == lot.Front || side % 2 == 0)
                Parts.Shops(site, frame, length, ShopHeight, seed, Paint.Hex(luck.Pick("2B8C94", "E8604C", "FBF7EC", "3E5C7A", "F2A93B")));
            var bays = Math.Max((int)MathF.Round((length - 0.36f) / 3.3f), 1);
            var column = luck.Below(2);
            for (var bay = column; bay < bays; bay += 2)
            for (var storey = 0; storey < storeys; storey++)
            {
                var x = 0.18f + (length - 0.36f) * (bay + 0.5f) / bays;
                var y = ShopHeight + storey * Storey + 0.42f;
                if (side == lot.Front || storey % 2 == 0)
                    Parts.Balcony(site, frame, x, y, 2.5f, 1.05f, white, rail);
                mesh.At = frame;
                if (luck.Chance(0.3f))
                    Parts.Awning(mesh, x, y + 2.35f, 2.1f, 0.9f, Paint.Hex(luck.Pick("E8604C", "2B8C94", "F2B544", "3E7CA8")));
                mesh.At = Frame.World;
            }
        }
        if (luck.Chance(0.4f))
            Pergola(site, corners, top);
    }

    static void Pergola(Site site, Vector2[] corners, float top)
    {
        var p = Outline.Middle(corners);
        var yaw = Outline.Wall(corners, 3, 0).Z;
        site.Mesh.At = Frame.At(new Vector3(p.X, top, p.Y), MathF.Atan2(yaw.X, yaw.Z));
        foreach (var x in new[] { -2f, 2f })
        foreach (var z in new[] { -1.6f, 1.6f })
            site.Mesh.Block(x, 0, z, 0.16f, 2.5f, 0.16f, Palette.Cream);
        for (var i = 0; i < 8; i++)
            site.Mesh.Block(-2.1f + i * 0.6f, 2.5f, 0, 0.09f, 0.16f, 4, Palette.Cream, 0);
        site.Mesh.At = Frame.World;
        site.Place(StreetThings.Cafe, new Vector3(p.X, top, p.Y), 1);
    }
}
