namespace Art.City;

/// Letters and posters against the sky.
public static class RoofSigns
{
    static readonly string[] Words =
    [
        "GRAND HOTEL",
        "PALACE",
        "RADIO",
        "THEATRE",
        "BALLROOM",
        "HARBOUR",
        "SUNSET",
        "CIRCUS",
        "PAPER MILL",
        "ICE CREAM",
    ];
    static readonly Paint Steel = Paint.Hex("39444E");

    /// The depth of a poster's box in metres. A player who runs up its front finds a top to land on.
    const float Depth = 1.3f;

    /// Metres by which posters stand higher than letters, so that the tallest hero can pass below.
    const float Lift = 0.7f;

    /// Adds a sign along a side of a roof, facing the street.
    public static void Add(Site site, Vector2[] outline, int side, float roof)
    {
        var length = Outline.Side(outline, side);
        if (length < 11)
            return;
        var frame = Outline.Wall(outline, side, roof).Move(length / 2, 0, -1.6f);
        if (site.Luck.Chance(0.5f))
            Letters(site, frame, length);
        else
            Poster(site, frame, Math.Min(length - 2, 12));
    }

    static void Letters(Site site, Frame frame, float length)
    {
        var luck = site.Luck;
        var mesh = site.Mesh;
        var word = luck.Pick(Words);
        var height = Math.Min(3.2f, 3.2f * (length - 1.5f) / Script.Width(word, 3.2f));
        var width = Script.Width(word, height) + 0.6f;
        mesh.At = frame;
        foreach (var y in new[] { 1.7f, 1.9f + height })
            mesh.Box(new(-width / 2, y, -0.12f), new(width / 2, y + 0.12f, 0), Steel, 0);
        var posts = (int)(width / 2.4f) + 1;
        for (var i = 0; i <= posts; i++)
        {
            var x = -width / 2 + width * i / posts;
            mesh.Beam(new(x, 0, -0.1f), new(x, height + 2, -0.1f), 0.12f, 0.12f, Steel, 0);
            mesh.Beam(new(x, 0, -1.9f), new(x, height + 1.2f, -0.1f), 0.1f, 0.1f, Steel, 0);
        }
        var neon = luck.Pick(Parts.Neons);
        Script.Write(mesh, frame.Move(0, 1.9f, 0.14f), word, height, Paint.Light(neon, 7), 0.075f);
        var rgba = Paint.Hex(neon).Rgba;
        site.Lamp(frame.Point(0, 2, 1.5f), new Vector3(rgba & 255, rgba >> 8 & 255, rgba >> 16 & 255) / 255 * 1.5f, 12);
    }

    static void Poster(Site site, Frame frame, float width)
    {
        var luck = site.Luck;
        var mesh = site.Mesh;
        var height = width * 0.46f;
        frame = frame.Move(0, Lift, 0);
        mesh.At = frame;
        var (low, high) = (new Vector3(-width / 2 - 0.2f, 1.8f, -Depth), new Vector3(width / 2 + 0.2f, 2.2f + height, 0));
        mesh.Box(low, high, Steel, 0.05f);
        site.Box(Matter.House, low, high);
        for (var x = -width / 2 + 0.6f; x < width / 2; x += 2.2f)
        {
            mesh.Beam(new(x, -Lift, -0.3f), new(x, 2, -0.2f), 0.16f, 0.16f, Steel, 0);
            mesh.Beam(new(x, -Lift, -Depth - 1.2f), new(x, height + 1, -Depth), 0.12f, 0.12f, Steel, 0);
        }
        string[] colors = luck.Pick<string[]>(
            ["F2B544", "E8604C", "1F6F78", "FBF1DC"],
            ["2B8C94", "F7D27A", "16384A", "F28B6C"],
            ["F28BA0", "FBF1DC", "8A3F5C", "F2B544"]
        );
        Paint ground = Paint.Hex(colors[0]);
        Paint disc = Paint.Hex(colors[1]);
        Paint dark = Paint.Hex(colors[2]);
        Paint pale = Paint.Hex(colors[3]);
        // The picture is made of flat shapes, one in front of the other: sky, sun, hills, a word.
        mesh.At = new Frame(frame.Point(0, 2, 0.02f), frame.X, frame.Z, -frame.Y); // y comes out of the wall, -z is up
        Vector2[] sheet = [new(-width / 2, -height), new(-width / 2, 0), new(width / 2, 0), new(width / 2, -height)];
        mesh.Floor(sheet, 0, ground.On(1));
        var sun = luck.Between(-0.25f, 0.25f) * width;
        mesh.Floor(Outline.Circle(new(sun, -height * 0.5f), height * 0.34f, 28), 0.012f, disc.On(2));
        for (var layer = 0; layer < 3; layer++)
        {
            var paint =
                layer == 0 ? pale.Mix(dark, 0.45f)
                : layer == 1 ? dark.Mix(pale, 0.2f)
                : dark;
            const int steps = 18;
            for (var i = 0; i < steps; i++)
            {
                float x0 = -width / 2 + width * i / steps;
                float x1 = x0 + width / steps;
                float Top(float x) => -height * (0.42f - layer * 0.11f + 0.07f * MathF.Sin(x * 1.1f + layer * 2 + sun));
                mesh.Floor(
                    [new(x0, Top(x0)), new(x0, 0), new(x1, 0), new(x1, Top(x1))],
                    0.02f + layer * 0.012f,
                    paint.On((byte)(3 + layer))
                );
            }
        }
        Script.Write(
            mesh,
            frame.Move(0, 2 + height * 0.08f, 0.1f),
            luck.Pick("SUNSHINE TEA", "FLY AWAY", "GOLD SOAP", "RIDE THE RAIL", "SWEET PEARS"),
            height * 0.17f,
            pale.On(6),
            0.09f
        );
        mesh.At = frame;
        foreach (var x in new[] { -width * 0.3f, 0, width * 0.3f })
        {
            mesh.Beam(new(x, 1.9f, 0), new(x, 1.7f, 1.2f), 0.07f, 0.07f, Steel, 0);
            mesh.Block(x, 1.66f, 1.2f, 0.7f, 0.16f, 0.3f, Paint.Light("FFE3AE", 6), 0.04f);
        }
        site.Lamp(frame.Point(0, 2 + height / 2, 1.4f), new Vector3(1, 0.8f, 0.55f) * 2.2f, width);
        mesh.At = Frame.World;
    }
}
