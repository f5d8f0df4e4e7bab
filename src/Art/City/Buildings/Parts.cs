namespace Art.City;

/// Parts that several kinds of buildings share.
public static class Parts
{
    /// The height of the low wall round a roof in metres: low enough to run over.
    public const float Parapet = 0.18f;
    const float Coping = 0.16f;

    static readonly Paint[] RoofFloors =
    [
        Paint.Hex("A8A296", Kind.Pavement),
        Paint.Hex("8E9698", Kind.Asphalt),
        Paint.Hex("9C7F6E", Kind.Pavement),
        Paint.Hex("B5A88F", Kind.Pavement),
        Paint.Hex("7F8F93", Kind.Asphalt),
    ];
    static readonly string[] Awnings = ["E8604C", "2B8C94", "F2B544", "3E5C7A", "5E9C6B", "D9748B"];

    /// The texts of signs, by the goods that the shader draws in the windows of a house. The house's seed chooses the row.
    static readonly string[][] Trades =
    [
        ["BOOKS", "GROCER", "PAPER"],
        ["TAILOR", "HATS", "GOWNS"],
        ["BAKERY", "CAKES", "SWEETS"],
        ["FLOWERS", "ROSES", "SEEDS"],
        ["LAMPS", "LIGHTS", "SHADES"],
        ["CAFE", "DINER", "TEA ROOM"],
        ["TOYS", "GAMES", "GIFTS"],
    ];
    const int Cafe = 5;
    static readonly string[] Upstairs = ["HOTEL", "OPEN", "MUSIC", "DANCE"];
    static readonly string[] Treats = ["PIZZA", "BAR", "SOUP"];
    public static readonly string[] Neons = ["FF5A4A", "37E0C8", "FFC247", "FF6FB0", "6FB7FF"];

    /// A flat roof behind a low wall, with the usual things on it.
    public static void Roof(Site site, Vector2[] outline, float height, Paint wall, Paint cap, bool tank = false, float low = -1)
    {
        FlatRoof(site, outline, height, wall, cap, low: low);
        Gear(site, Outline.Grow(outline, -1.6f), height, wall, tank);
    }

    public static void FlatRoof(Site site, Vector2[] outline, float height, Paint wall, Paint cap, Paint? floor = null, float low = -1)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        mesh.At = Frame.World;
        var inner = Outline.Grow(outline, -0.35f);
        mesh.Ring(Outline.Grow(outline, 0.001f), inner, height - 0.01f, height + Parapet, wall);
        mesh.Ring(
            Outline.Grow(outline, 0.12f),
            Outline.Grow(outline, -0.45f),
            height + Parapet,
            height + Parapet + Coping,
            cap.Pattern == 0 && cap.IsLaid ? cap.Laid(Pattern.Ashlar) : cap,
            under: true
        );
        var garden = luck.Chance(0.16f);
        Terrace(mesh, inner, height, floor ?? (garden ? Palette.Grass : luck.Pick(RoofFloors)));
        site.House(outline, height, low);
        site.Parapet(outline, height, Parapet + Coping);
    }

    /// Builds a floor whose pattern is aligned with its edges.
    public static void Terrace(MeshBuilder mesh, Vector2[] outline, float height, Paint floor) =>
        mesh.Floor(
            outline,
            height,
            floor,
            floor.IsGround && outline.Length == 4 ? Outline.Squares(outline, Patterns.SizeOf(floor.Pattern)) : null
        );

    static void Gear(Site site, Vector2[] area, float height, Paint wall, bool tank)
    {
        var luck = site.Luck;
        Vector2 size = new(Outline.Side(area, 3), Outline.Side(area, 0));
        if (area.Length != 4 || size.X < 4 || size.Y < 4)
            return;
        var frame = Outline.Wall(area, 3, height);
        var yaw = MathF.Atan2(frame.Z.X, frame.Z.Z);
        Vector3 At(float east, float north)
        {
            var p = Vector2.Lerp(Vector2.Lerp(area[0], area[3], east), Vector2.Lerp(area[1], area[2], east), north);
            return new Vector3(p.X, height, p.Y);
        }
        // A stair house in one corner, and the other things on a loose grid around it.
        var corner = luck.Below(4);
        float sx = corner % 2 == 0 ? 0.12f : 0.88f;
        float sz = corner / 2 == 0 ? 0.2f : 0.8f;
        StairHouse.Build(site, Frame.At(At(sx, sz), yaw), wall);
        int columns = Math.Clamp((int)(size.X / 6), 1, 6);
        int rows = Math.Clamp((int)(size.Y / 6), 1, 6);
        for (var i = 0; i < columns; i++)
        for (var j = 0; j < rows; j++)
        {
            float east = (i + 0.5f) / columns;
            float north = (j + 0.5f) / rows;
            if (Math.Abs(east - sx) * size.X < 3.4f && Math.Abs(north - sz) * size.Y < 4)
                continue;
            var p = At(east + luck.Between(-0.05f, 0.05f), north + luck.Between(-0.05f, 0.05f));
            var turn = yaw + luck.Below(4) * MathF.PI / 2;
            if (tank && size.X > 8 && size.Y > 8)
            {
                site.Place(RoofThings.WaterTank, p, turn);
                tank = false;
                continue;
            }
            var chance = luck.Next();
            if (chance < 0.24f)
                site.Place(RoofThings.Cooler, p, turn);
            else if (chance < 0.36f)
                site.Place(RoofThings.Skylight, p, turn);
            else if (chance < 0.47f)
                site.Place(RoofThings.Vent, p, turn);
            else if (chance < 0.55f)
                site.Place(RoofThings.Duct, p, turn);
            else if (chance < 0.62f)
                site.Place(RoofThings.Aerial, p, turn);
            else if (chance < 0.69f)
                site.Place(RoofThings.Dish, p, turn);
            else if (chance < 0.78f)
                site.Place(RoofThings.Solar, p, yaw);
        }
    }

    /// Whether the shader draws guests behind the windows of a house.
    public static bool HasGuests(byte seed) => seed % Trades.Length == Cafe;

    /// Shops along a wall: awnings, signs, a door step. The frame is at the wall's foot.
    public static void Shops(Site site, Frame wall, float length, float height, byte seed, Paint fascia)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        mesh.At = wall;
        mesh.Box(new(0.1f, height - 0.85f, -0.05f), new(length - 0.1f, height - 0.1f, 0.16f), fascia);
        var shops = Math.Max((int)(length / 8.5f), 1);
        var width = length / shops;
        for (var i = 0; i < shops; i++)
        {
            var middle = (i + 0.5f) * width;
            mesh.At = wall;
            if (luck.Chance(0.65f))
                Awning(mesh, middle, height - 0.95f, width * 0.82f, 1.5f, Paint.Hex(luck.Pick(Awnings)));
            var neon = luck.Pick(Neons);
            var name = luck.Pick(Trades[seed % Trades.Length]);
            var size = Math.Min(0.42f, 0.42f * (width - 1.2f) / Script.Width(name, 0.42f));
            Script.Write(
                site.Detail,
                wall.Move(middle, height - 0.68f, 0.22f),
                name,
                size,
                luck.Chance(0.5f) ? Paint.Light(neon, 5) : Palette.Cream,
                0.085f
            );
            if (luck.Chance(0.35f))
                BladeSign(
                    site,
                    wall.Move(middle + width * 0.4f, height + 0.4f, 0),
                    luck.Pick(HasGuests(seed) ? Treats : Upstairs),
                    0.62f,
                    neon
                );
            site.Lamp(wall.Point(middle, 2, 1.6f), new Vector3(1, 0.62f, 0.32f) * 0.9f, 7);
        }
        mesh.At = Frame.World;
    }

    /// The area in front of an office: flags, tables under parasols, plants in boxes.
    public static void Forecourt(Site site, Frame wall, float length, float height)
    {
        var luck = site.Luck;
        site.Mesh.At = wall;
        var color = Traffic.Tint(luck.Pick("E8604C", "2B8C94", "F2B544", "3E5C7A"));
        var flags = luck.Chance(0.55f);
        for (var x = 3f; x < length - 2; x += 5.4f)
        {
            if (flags)
                site.Place(StreetThings.Banner, x, height + 4.2f, 0.1f, 0, 1, color);
            var chance = luck.Next();
            if (chance < 0.24f)
                site.Place(StreetThings.Planter, x, StreetBuilder.KerbHeight, 0.75f);
            else if (chance < 0.5f)
            {
                site.Place(StreetThings.Cafe, x, StreetBuilder.KerbHeight, 0.8f, MathF.PI / 2 + luck.Next() * 0.3f);
                site.Place(StreetThings.Parasol, x + 0.2f, StreetBuilder.KerbHeight, 0.3f, 0, 0.9f, color);
                if (luck.Chance(0.6f))
                    People.Put(site, x - 1.7f, StreetBuilder.KerbHeight, 0.6f, luck.Next() * 6);
            }
        }
        if (luck.Chance(0.8f))
        {
            var word = luck.Pick(
                "HOTEL",
                "CINEMA",
                "JAZZ",
                "BALLROOM",
                "ARCADE",
                "GRILL",
                "OPERA",
                "BOWLING",
                "SWING",
                "TAXI",
                "BANK",
                "LOUNGE"
            );
            BladeSign(site, wall.Move(luck.Chance(0.5f) ? 1.2f : length - 1.2f, height + 1, 0), word, 1.05f, Neons[word[1] % Neons.Length]);
        }
        if (length > 14)
        {
            // A roof over the door.
            var x = length / 2;
            site.Mesh.Box(new(x - 3, 3.5f, 0), new(x + 3, 3.75f, 2.6f), Palette.Cream, 0.06f);
            site.Mesh.Box(new(x - 2.8f, 3.42f, 0.2f), new(x + 2.8f, 3.5f, 2.4f), Paint.Light("FFE0A8", 4), 0);
            site.Lamp(x, 2.4f, 2.5f, new Vector3(1, 0.72f, 0.42f) * 1.6f, 9);
        }
        site.Mesh.At = Frame.World;
    }

    /// An awning without a solid body: units pass through it.
    public static void Awning(MeshBuilder mesh, float middle, float height, float width, float depth, Paint color)
    {
        var stripes = mesh.Shows(0.55f) ? (int)(width / 0.55f) | 1 : 1;
        var step = width / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var paint = i % 2 == 0 ? color : Palette.Cream;
            float a = middle - width / 2 + i * step;
            float b = a + step;
            float low = height - depth * 0.42f;
            Vector3 p = new(a, height, 0.05f);
            Vector3 q = new(b, height, 0.05f);
            Vector3 r = new(b, low, depth);
            Vector3 s = new(a, low, depth);
            mesh.Quad(r, q, p, s, paint);
            mesh.Quad(s, p, q, r, paint.Shade(0.8f));
            var drop = new Vector3(0, -0.22f, 0);
            mesh.Sheet(r + drop, r, s, s + drop, paint);
        }
    }

    /// A sign that stands out from the wall and is read downwards, on both sides.
    public static void BladeSign(Site site, Frame wall, string text, float size, string neon)
    {
        var mesh = site.Mesh;
        var tall = text.Length * size * 1.25f + 0.35f;
        var wide = size * (text[0] > 127 ? 1.25f : 1.15f);
        var before = mesh.At;
        mesh.At = wall;
        mesh.Box(new(-0.1f, 0, 0.35f), new(0.1f, tall, 0.35f + wide), Paint.Hex("26303C"), 0.04f);
        mesh.Box(new(-0.04f, 0.3f, 0), new(0.04f, 0.38f, 0.4f), Palette.Iron, 0);
        mesh.Box(new(-0.04f, tall - 0.4f, 0), new(0.04f, tall - 0.32f, 0.4f), Palette.Iron, 0);
        var light = Paint.Light(neon, 8);
        foreach (var side in new[] { -1, 1 })
        {
            var face = new Frame(wall.Point(side * 0.16f, tall - 0.12f, 0.35f + wide / 2), wall.Z * -side, wall.Y, wall.X * side);
            Script.WriteDown(site.Detail, face, text, size, light);
        }
        var rgba = light.Rgba;
        site.Lamp(wall.Point(0, tall / 2, 1.2f), new Vector3(rgba & 255, rgba >> 8 & 255, rgba >> 16 & 255) / 255 * 1.1f, 9);
        mesh.At = before;
    }

    /// Adds landings and stairs down a wall. x is the middle of the stairs.
    public static void FireEscape(Site site, Frame wall, float x, float from, float storey, int storeys, Paint iron)
    {
        const float half = 2.1f;
        const float depth = 1.15f;
        var mesh = site.Detail;
        mesh.At = wall;
        for (var i = 0; i < storeys; i++)
        {
            var y = from + i * storey;
            mesh.Box(new(x - half, y - 0.06f, 0), new(x + half, y, depth), iron, 0, Hidden.Back);
            mesh.Box(new(x - half, y + 0.95f, depth - 0.05f), new(x + half, y + 1.0f, depth), iron, 0, Hidden.Ends | Hidden.Below);
            foreach (var side in new[] { -half, half - 0.05f })
                mesh.Box(
                    new(x + side, y + 0.95f, 0),
                    new(x + side + 0.05f, y + 1.0f, depth),
                    iron,
                    0,
                    Hidden.Back | Hidden.Front | Hidden.Below
                );
            for (var k = 0; k <= 8; k++)
                mesh.Box(
                    new(x - half + k * half / 4 - 0.02f, y, depth - 0.045f),
                    new(x - half + k * half / 4 + 0.02f, y + 0.96f, depth - 0.005f),
                    iron,
                    0,
                    Hidden.Above | Hidden.Below
                );
            if (i + 1 == storeys)
                continue;
            var way = i % 2 == 0 ? 1 : -1;
            Vector3 low = new(x - way * 1.5f, y, 0.55f);
            Vector3 high = new(x + way * 1.3f, y + storey, 0.55f);
            foreach (var z in new[] { 0.28f, 0.82f })
                mesh.Beam(low with { Z = z }, high with { Z = z }, 0.05f, 0.16f, iron, 0);
            for (var k = 1; k < 9; k++)
            {
                var step = Vector3.Lerp(low, high, k / 9f);
                mesh.Box(
                    new(step.X - 0.11f, step.Y - 0.02f, 0.28f),
                    new(step.X + 0.11f, step.Y + 0.02f, 0.82f),
                    iron,
                    0,
                    Hidden.Back | Hidden.Front
                );
            }
        }
        mesh.At = Frame.World;
    }

    public static void Cornice(MeshBuilder mesh, Vector2[] outline, float height, float reach, Paint paint)
    {
        mesh.Ring(Outline.Grow(outline, reach * 0.45f), outline, height - 0.55f, height - 0.25f, paint, under: true, inside: false);
        mesh.Ring(Outline.Grow(outline, reach), outline, height - 0.25f, height + 0.1f, paint, under: true, inside: false);
    }

    /// Adds a narrow ledge around a house, but not on walls without windows, because those have paintings.
    public static void Belt(MeshBuilder mesh, Lot lot, float low, float high, float reach, Paint paint)
    {
        for (var side = 0; side < lot.Corners.Length; side++)
        {
            if (lot.IsBlank(side))
                continue;
            mesh.At = lot.Wall(side, 0);
            mesh.Box(new(0, low, 0), new(Outline.Side(lot.Corners, side) + reach, high, reach), paint, 0, Hidden.Back);
        }
        mesh.At = Frame.World;
    }

    /// Small blocks below a cornice.
    public static void Brackets(Site site, Frame wall, float length, float height, float reach, float step, Paint paint)
    {
        var mesh = site.Detail;
        mesh.At = wall;
        var count = (int)(length / step);
        for (var i = 0; i <= count; i++)
        {
            var x = length * (i + 0.0f) / count;
            mesh.Box(new(x - 0.13f, height - 0.85f, 0), new(x + 0.13f, height - 0.25f, reach * 0.8f), paint, 0, Hidden.Back | Hidden.Above);
        }
        mesh.At = Frame.World;
    }

    public static void Balcony(Site site, Frame wall, float x, float y, float width, float depth, Paint slab, Paint rail)
    {
        site.Mesh.At = wall;
        site.Mesh.Box(new(x - width / 2, y - 0.16f, 0), new(x + width / 2, y, depth), slab, 0.04f);
        site.PentRoofs.Add(new(wall.Move(x - width / 2, y - 0.16f, 0), width, depth, 1.8f, 1));
        var mesh = site.Detail;
        mesh.At = wall;
        mesh.Box(new(x - width / 2, y + 0.95f, depth - 0.07f), new(x + width / 2, y + 1.02f, depth), rail, 0, Hidden.Below);
        foreach (var side in new[] { -1, 1 })
            mesh.Box(
                new(x + side * width / 2 - 0.035f, y + 0.95f, 0),
                new(x + side * width / 2 + 0.035f, y + 1.02f, depth),
                rail,
                0,
                Hidden.Below | Hidden.Back
            );
        var bars = (int)(width / 0.34f);
        for (var i = 0; i <= bars; i++)
        {
            var at = x - width / 2 + width * i / bars;
            mesh.Box(new(at - 0.017f, y, depth - 0.05f), new(at + 0.017f, y + 0.96f, depth - 0.02f), rail, 0, Hidden.Above | Hidden.Below);
        }
        mesh.At = Frame.World;
    }
}
