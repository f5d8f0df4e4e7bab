namespace Art.City;

/// Brick under tiled eaves; red columns, jade trim, neon and lanterns.
public static class ChinaHouse
{
    const float ShopHeight = Festive.ColumnHeight;
    const float Storey = 3.3f;
    static readonly string[] Walls = ["9C4A3C", "B0644A", "7F453C", "C99C74", "D6C3A0", "5E7F7A", "8C5A4A", "B98A6A"];
    static readonly string[] Tiles = ["2C7A68", "2F6E73", "3B8A6B", "A8433A"];
    static readonly string[] Wishes = ["玉山", "大吉", "日月", "天火", "金山玉", "吉", "中天", "月", "火山"];
    static readonly string[] Meals = ["茶", "米", "面"];

    /// The texts of signs, by the goods in the windows: see Parts.Trades.
    static readonly string[][] Trades =
    [
        ["HERBS", "SPICES", "RICE"],
        ["SILK", "ROBES"],
        ["MOONCAKES", "SWEET BUNS"],
        ["LOTUS", "PEONIES"],
        ["LANTERNS", "PAPER MOON"],
        ["NOODLES", "TEA HOUSE", "DUMPLINGS", "GOLDEN CARP", "RICE BOWL"],
        ["TOYS", "LUCKY BEAR"],
    ];
    static readonly string[] Neons = ["FF4A3C", "35E3B8", "FFBE3D", "FF5FA0", "FF7A35"];

    public static void Build(Site site, Lot lot, float height)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        var wall = Paint.Hex(luck.Pick(Walls));
        Paint tiles = Paint.Hex(luck.Pick(Tiles), Kind.RoofTiles);
        Paint ridge = Paint.Hex("D9C08A");
        Paint red = Paint.Hex("C23B2E");
        Paint jade = Paint.Hex("2E8B6E");
        var seed = luck.Byte();
        var storeys = Math.Clamp((int)((height - ShopHeight) / Storey), 2, 7);
        var top = ShopHeight + storeys * Storey;
        var corners = lot.Corners;

        mesh.Walls(
            corners,
            0,
            ShopHeight,
            new Cladding(Paint.Hex(luck.Pick("5A3330", "2F4A48", "463A38", "6E2F2A")), Kind.Shop, 3.2f, ShopHeight),
            seed,
            lot.Blank
        );
        mesh.Walls(
            corners,
            ShopHeight,
            top,
            new Cladding(wall, luck.Chance(0.6f) ? Kind.Lattice : Kind.Sash, 2.9f, Storey),
            seed,
            lot.Blank
        );

        WallPaintings.Add(site, corners, lot.Blank, ShopHeight, top);
        var free = lot.Blank == 0;
        for (var side = 0; side < 4; side++)
        {
            if (lot.IsBlank(side))
                continue;
            var frame = lot.Wall(side, 0);
            var length = Outline.Side(corners, side);
            var street = side == lot.Front || side % 2 == 0;
            if (!street)
                continue;
            TileRoof.Skirt(site, frame, length, ShopHeight, 1.5f, tiles, ridge);
            if (storeys > 3)
                TileRoof.Skirt(site, frame, length, ShopHeight + (storeys - 1) * Storey - 0.3f, 1.0f, tiles, ridge);
            Front(site, frame, length, storeys, seed, red, jade);
        }
        var flat = !free && luck.Chance(0.55f);
        if (flat)
            Parts.Roof(site, corners, top, wall, ridge, tank: luck.Chance(0.3f));
        else
        {
            site.House(corners, top);
            var middle = Outline.Middle(corners);
            var out_ = Outline.Wall(corners, lot.Front, 0).Z;
            var frame = Frame.At(new Vector3(middle.X, top, middle.Y), MathF.Atan2(out_.X, out_.Z));
            float width = lot.Width;
            float depth = Outline.Side(corners, (lot.Front + 1) % 4);
            if (depth > width)
                (frame, width, depth) = (frame.Turn(MathF.PI / 2), depth, width);
            TileRoof.Hip(site, frame, width - 0.3f, depth - 0.3f, Math.Min(depth * 0.33f, 4.5f), 0.7f, tiles, ridge);
        }
    }

    static void Front(Site site, Frame frame, float length, int storeys, byte seed, Paint red, Paint jade)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        mesh.At = frame;
        var columns = Math.Max((int)MathF.Round(length / 4), 1);
        for (var i = 0; i <= columns; i++)
        {
            var x = Math.Clamp(length * i / columns, 0.3f, length - 0.3f);
            site.Place(Festive.Column, x, 0, 0.16f); // so close to the wall that no figure gets between them
        }
        mesh.Box(
            new(0, ShopHeight - 0.95f, 0.05f),
            new(length, ShopHeight - 0.3f, 0.34f),
            (luck.Chance(0.5f) ? jade.Shade(0.7f) : red.Shade(0.75f))
        );
        var neon = luck.Pick(Neons);
        var name = luck.Pick(Trades[seed % Trades.Length]);
        Script.Write(
            site.Detail,
            frame.Move(length / 2, ShopHeight - 0.84f, 0.42f),
            name,
            Math.Min(0.44f, 0.44f * (length - 1) / Script.Width(name, 0.44f)),
            Paint.Light(neon, 7),
            0.09f
        );

        for (var i = 0; i < columns; i++)
        {
            var x = length * (i + 0.5f) / columns;
            if (luck.Chance(0.7f))
                site.Lamp(frame.Point(x, 2.2f, 2), new Vector3(1, 0.55f, 0.28f) * 0.75f, 6);
            mesh.At = frame;
            foreach (var dx in new[] { -0.9f, 0.9f })
                site.Place(Festive.Lantern, x + dx, ShopHeight - 0.55f, 1.25f);
        }
        if (luck.Chance(0.85f))
        {
            var text = luck.Pick(Parts.HasGuests(seed) ? Meals : Wishes);
            var size = text.Length == 1 ? 1.7f : 1.15f;
            Parts.BladeSign(site, frame.Move(luck.Chance(0.5f) ? 0.9f : length - 0.9f, ShopHeight + 1.6f, 0), text, size, luck.Pick(Neons));
        }
        if (storeys > 2 && luck.Chance(0.6f))
        {
            var y = ShopHeight + Storey + 0.35f;
            Parts.Balcony(site, frame, length / 2, y, Math.Min(length - 1.5f, 7), 1.2f, Palette.DarkWood, red);
        }
        mesh.At = frame;
        for (var storey = 1; storey < storeys; storey++)
            if (luck.Chance(0.5f))
                site.Place(RoofThings.SmallCooler, luck.Between(1, length - 1), ShopHeight + storey * Storey + 0.1f, 0.3f);
        mesh.At = Frame.World;
    }
}
