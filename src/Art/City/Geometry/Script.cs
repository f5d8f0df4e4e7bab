namespace Art.City;

/// Letters made of one tube, for signs. Strokes are corners on a grid: two digits for each point, a bar between strokes.
public static class Script
{
    const float Legible = 0.4f; // a letter is drawn if parts of this share of its height are

    static readonly Dictionary<char, string> Strokes = new()
    {
        ['A'] = "00 05 16 36 45 40|02 42",
        ['B'] = "00 06 36 45 44 33 03|33 42 41 30 00",
        ['C'] = "45 36 16 05 01 10 30 41",
        ['D'] = "00 06 26 45 41 20 00",
        ['E'] = "46 06 00 40|03 33",
        ['F'] = "46 06 00|03 33",
        ['G'] = "45 36 16 05 01 10 30 41 43 23",
        ['H'] = "00 06|40 46|03 43",
        ['I'] = "20 26",
        ['J'] = "46 41 30 10 01",
        ['K'] = "00 06|46 03 40",
        ['L'] = "06 00 40",
        ['M'] = "00 06 23 46 40",
        ['N'] = "00 06 40 46",
        ['O'] = "10 30 41 45 36 16 05 01 10",
        ['P'] = "00 06 36 45 44 33 03",
        ['R'] = "00 06 36 45 44 33 03|23 40",
        ['S'] = "45 36 16 05 04 13 33 42 41 30 10 01",
        ['T'] = "06 46|20 26",
        ['U'] = "06 01 10 30 41 46",
        ['V'] = "06 20 46",
        ['W'] = "06 10 23 30 46",
        ['X'] = "00 46|06 40",
        ['Y'] = "06 23 46|23 20",
        ['Z'] = "06 46 00 40",
        ['0'] = "10 30 41 45 36 16 05 01 10",
        ['1'] = "15 26 20|10 30",
        ['2'] = "05 16 36 45 44 00 40",
        ['3'] = "05 16 36 45 44 33 23|33 42 41 30 10 01",
        ['4'] = "30 36 02 42",
        ['5'] = "46 06 03 33 42 41 30 10 01",
        ['6'] = "45 36 16 05 01 10 30 41 42 33 13 02",
        ['7'] = "06 46 10",
        ['8'] = "13 04 05 16 36 45 44 33 13 02 01 10 30 41 42 33",
        ['9'] = "01 10 30 41 45 36 16 05 04 13 33 44",
        ['Q'] = "10 30 41 45 36 16 05 01 10|22 40",
        ['茶'] = "08 88|29 27|69 67|47 04|47 84|13 73|45 40|32 11|52 71",
        ['米'] = "49 40|05 85|18 36|78 56|45 01|45 81",
        ['吉'] = "07 87|49 45|15 75|13 73 70 10 13",
        ['玉'] = "18 78|15 75|01 81|48 41|53 62",
        ['山'] = "49 41|06 01 81 86",
        ['月'] = "00 13 19 79 70|16 76|13 73",
        ['火'] = "49 45 00|45 80|17 25|77 65",
        ['大'] = "06 86|49 46 00|46 80",
        ['天'] = "18 78|05 85|48 45 00|45 80",
        ['金'] = "06 49 86|26 66|14 74|46 40|22 31|62 51|00 80",
        ['中'] = "17 77 73 13 17|49 40",
        ['日'] = "18 78 70 10 18|14 74",
        ['面'] = "09 89|49 37|17 77 70 10 17|37 30|57 50|35 55|33 53",
    };

    static bool Wide(char c) => c > 127;

    static float Advance(char c) =>
        c == ' ' ? 0.5f
        : c == 'I' ? 0.45f
        : Wide(c) ? 1.15f
        : 0.98f;

    /// The start of a letter's first stroke, in sixths of its height. It centres the narrow letter I on the grid of the wide ones.
    static float Margin(char c) => c == 'I' ? 1.6f : 0;

    public static float Width(string text, float height) => text.Sum(c => Advance(c)) * height - 0.25f * height;

    /// Writes a text centred on the frame's origin; z points to the reader.
    public static void Write(MeshBuilder mesh, Frame frame, string text, float height, in Paint paint, float stroke = 0.075f)
    {
        var pen = -Width(text, height) / 2;
        foreach (var c in text)
        {
            Glyph(mesh, frame, c, pen, 0, height, paint, stroke);
            pen += Advance(c) * height;
        }
    }

    /// The strokes of a text as its reader sees them: x is his right, and the text is centred on the origin.
    internal static IEnumerable<Vector2[]> Draw(string text, float height)
    {
        var pen = -Width(text, height) / 2;
        foreach (var c in text)
        {
            foreach (var line in Strokes[c].Split('|'))
                yield return
                [
                    .. line.Split(' ')
                        .Select(corner => new Vector2(
                            pen + (corner[0] - '0' - Margin(c)) * height / 6,
                            (corner[1] - '0') * height / 6 - height / 2
                        )),
                ];
            pen += Advance(c) * height;
        }
    }

    /// Paints a text on the ground. The frame's x is the reader's right, z points away from him. The lower edge is centred on the origin.
    public static void Paint(
        MeshBuilder mesh,
        Frame frame,
        string text,
        float height,
        in Paint paint,
        float stroke = 0.12f,
        float stretch = 1
    )
    {
        var pen = -Width(text, height) / 2;
        var half = height * stroke / 2;
        mesh.At = frame;
        mesh.KeepsThin = true;
        foreach (var c in text)
        {
            if (c != ' ' && mesh.Shows(height * Legible))
                foreach (var line in Strokes[c].Split('|'))
                {
                    Vector2[] path =
                    [
                        .. line.Split(' ')
                            .Select(corner => new Vector2(
                                pen + (corner[0] - '0' - Margin(c)) * height / 6,
                                (corner[1] - '0') * height / 6 * stretch
                            )),
                    ];
                    for (var i = 1; i < path.Length; i++)
                    {
                        var along = Vector2.Normalize(path[i] - path[i - 1]) * half;
                        var aside = new Vector2(along.Y, -along.X);
                        Vector2 from = path[i - 1] - along;
                        Vector2 to = path[i] + along;
                        mesh.Floor([from - aside, to - aside, to + aside, from + aside], 0, paint);
                    }
                }
            pen += Advance(c) * height;
        }
        mesh.KeepsThin = false;
    }

    /// Writes letters one below the other; the origin is the upper end.
    public static void WriteDown(MeshBuilder mesh, Frame frame, string text, float height, in Paint paint, float stroke = 0.075f)
    {
        for (var i = 0; i < text.Length; i++)
        {
            var width = Wide(text[i]) ? 0.89f : 0.67f;
            Glyph(mesh, frame, text[i], -width * height / 2, -(i + 1) * height * 1.25f, height, paint, stroke);
        }
    }

    static void Glyph(MeshBuilder mesh, Frame frame, char c, float x, float y, float height, in Paint paint, float stroke)
    {
        if (!Strokes.TryGetValue(c, out var strokes) || !mesh.Shows(height * Legible))
            return;
        mesh.KeepsThin = true; // a letter is there with all its strokes or not at all
        var unit = height / (Wide(c) ? 9 : 6);
        mesh.At = frame;
        foreach (var line in strokes.Split('|'))
        {
            var corners = line.Split(' ');
            var path = new Vector3[corners.Length];
            // The reader stands in front, so his right is the frame's left.
            for (var i = 0; i < path.Length; i++)
                path[i] = new Vector3(-(x + (corners[i][0] - '0' - Margin(c)) * unit), y + (corners[i][1] - '0') * unit, 0);
            mesh.Tube(path, height * stroke, 5, paint);
        }
        mesh.KeepsThin = false;
        mesh.At = Frame.World;
    }
}
