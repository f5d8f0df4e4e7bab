namespace Art.City;

/// Paintings on windowless walls, above the roof of the next house: old advertisements, and drawings by a child called Pim.
public static class WallPaintings
{
    // Sizes in metres.
    const float Least = 8.5f; // of a wall that gets a painting, in both directions
    const float Most = 17; // width of an advertisement
    const float Below = 1.3f; // from the wall's upper edge to a painting

    /// The greatest width of a mural in metres. Most of a wall is hidden by the next house, so a wider one would not be visible in full
    /// height.
    const float WidestMural = 12.5f;
    static readonly (string Ground, string Disc, string Letters)[] Colors =
    [
        ("2B6F78", "F2B544", "F7E9CB"),
        ("EBD9B4", "D9573F", "2F4858"),
        ("34506E", "E98A6B", "F7E9CB"),
        ("E0A33A", "F7E9CB", "7A3B2E"),
        ("7B9C86", "F2D58A", "28453D"),
    ];
    static readonly (string First, string Second)[] Words =
    [
        ("LOK", "SOUP WITH OPINIONS"),
        ("ODD SOCK", "RADIO"),
        ("OONA", "NO REFUNDS"),
        ("COLD FEET", "ICE CREAM"),
        ("INKLE", "WANDS AND SPOONS"),
        ("NO RUSH", "KORRIN POST"),
    ];

    public static void Add(Site site, Vector2[] outline, int blank, float low, float top)
    {
        for (var side = 0; side < outline.Length; side++)
        {
            var length = Outline.Side(outline, side);
            if ((blank >> side & 1) == 0 || length < Least || top - low < Least)
                continue;
            // Uses random numbers of its own, so that the city's layout does not depend on the paintings.
            var luck = new Luck((uint)(outline[side].X * 37 + outline[side].Y * 91 + 4000));
            luck.Next();
            if (luck.Chance(0.12f))
                continue;
            if (luck.Chance(0.5f))
            {
                Hang(site.Mesh, Outline.Wall(outline, side, 0), length, top - low, top, luck);
                continue;
            }
            var width = Math.Min(length - 1.6f, Most);
            var wall = Outline.Wall(outline, side, 0).Move(length / 2, top - Below - width * 0.46f, 0.03f);
            // The frame is rotated so that the wall can be painted like a floor: x is the reader's right, z runs up the wall.
            var sheet = new Frame(wall.Origin, -wall.X, wall.Z, wall.Y);
            if (luck.Chance(0.3f))
                Boat(site.Mesh, sheet, width);
            else
                Notice(site.Mesh, sheet, width, luck);
        }
        site.Mesh.At = Frame.World;
    }

    /// Adds one mural, or several side by side on a long wall.
    static void Hang(MeshBuilder mesh, Frame wall, float length, float room, float top, Luck luck)
    {
        var many = Math.Max((int)MathF.Round((length - Below) / WidestMural), 1);
        var width = (length - Below) / many;
        var first = (int)MathF.Abs(wall.Origin.X * 0.37f + wall.Origin.Z * 0.53f);
        for (var i = 0; i < many; i++)
        {
            var place = wall.Move(Below / 2 + (i + 0.5f) * width, top - Below / 2, 0.03f);
            Murals.Add(mesh, new(place.Origin, -place.X, place.Z, place.Y), width - 0.4f, room - Below, luck, first + i);
        }
    }

    static void Notice(MeshBuilder mesh, Frame sheet, float width, Luck luck)
    {
        var (ground, disc, letters) = luck.Pick(Colors);
        var (first, second) = luck.Pick(Words);
        var height = width * 0.46f;
        mesh.At = sheet;
        Plane(mesh, -width / 2, 0, width, height, Paint.Hex(letters).On(1), 0);
        Plane(mesh, -width / 2 + 0.25f, 0.25f, width - 0.5f, height - 0.5f, Paint.Hex(ground).On(2), 0.01f);
        mesh.Floor(Outline.Circle(new(-width * 0.31f, height * 0.52f), height * 0.3f, 24), 0.02f, Paint.Hex(disc).On(3));
        Line(first, 0.08f, 0.46f, 0.34f);
        Line(second, 0.08f, 0.17f, 0.17f);

        void Line(string text, float x, float y, float size)
        {
            size = Math.Min(height * size, height * size * width * 0.6f / Script.Width(text, height * size));
            Script.Paint(mesh, sheet.Move(width * x, 0.03f, height * y), text, size, Paint.Hex(letters).On(4), 0.16f);
            mesh.At = sheet;
        }
    }

    /// A child's drawing of the town on a ship.
    static void Boat(MeshBuilder mesh, Frame sheet, float width)
    {
        var size = width / 14;
        mesh.At = sheet;
        Plane(mesh, -7, 0, 14, 6.4f, "BFE0E4", 1);
        mesh.Floor([.. Outline.Circle(new(4.6f, 5), 0.9f, 20).Select(p => p * size)], 0.02f, Paint.Hex("F2B544").On(2));
        for (var i = 0; i < 12; i++)
            mesh.Floor([new Vector2(-0.1f + 4.6f, 5) * size, Ray(i, -0.08f), Ray(i, 0.08f)], 0.015f, Paint.Hex("F2B544").On(2));
        string[] houses = ["E8604C", "F7E9CB", "8A5A8C", "2B8C94", "F2A93B", "5E9C6B", "F28BA0"];
        for (var i = 0; i < houses.Length; i++)
        {
            float x = -3.9f + i * 1.08f;
            float tall = 0.9f + 1.5f * (i * 0.618f % 1);
            Plane(mesh, x, 2.1f, 0.95f, tall, houses[i], 3);
            mesh.Floor(
                [
                    new Vector2(x - 0.1f, 2.1f + tall) * size,
                    new Vector2(x + 0.47f, 2.75f + tall) * size,
                    new Vector2(x + 1.05f, 2.1f + tall) * size,
                ],
                0.03f,
                Paint.Hex("7A3B2E").On(3)
            );
            Plane(mesh, x + 0.3f, 2.4f, 0.32f, 0.36f, "FFE39A", 4);
        }
        mesh.Floor(
            [new Vector2(-5.4f, 2.2f) * size, new Vector2(5.6f, 2.2f) * size, new Vector2(4, 0.5f) * size, new Vector2(-4.4f, 0.5f) * size],
            0.05f,
            Paint.Hex("2F4858").On(5)
        );
        for (var i = 0; i < 14; i++)
            mesh.Floor(
                [new Vector2(-7 + i, 0) * size, new Vector2(-6.5f + i, 0.95f) * size, new Vector2(-6 + i, 0) * size],
                0.06f,
                Paint.Hex(i % 2 == 0 ? "2B8C94" : "4FA9BF").On(6)
            );

        Vector2 Ray(int i, float aside)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12 + aside);
            return new Vector2(4.6f + sin * 1.5f, 5 + cos * 1.3f) * size;
        }

        void Plane(MeshBuilder mesh, float x, float y, float wide, float tall, string color, byte layer) =>
            WallPaintings.Plane(mesh, x * size, y * size, wide * size, tall * size, Paint.Hex(color).On(layer), layer * 0.01f);
    }

    static void Plane(MeshBuilder mesh, float x, float y, float wide, float tall, Paint paint, float lift) =>
        mesh.Floor([new(x, y), new(x, y + tall), new(x + wide, y + tall), new(x + wide, y)], lift, paint);
}
