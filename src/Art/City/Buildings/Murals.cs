namespace Art.City;

/// Murals as wide as a wall. Each has a few hundred triangles and is drawn with its house.
public static class Murals
{
    const float Tallest = 1.2f; // of its width

    readonly record struct Inks(string Ground, string Edge, string Disc, string Light, string Strong, string Dark);

    static readonly Inks[] Sets =
    [
        new("1F6F78", "164A58", "F2B544", "FBF1DC", "E8533C", "16283A"),
        new("F0C98A", "D98E4A", "E8533C", "FFF4DF", "1F7F86", "3A2A34"),
        new("34456E", "26305A", "F28B6C", "FBF1DC", "F2B544", "171C38"),
        new("E98A6B", "B5483C", "FFE0A0", "FFF4DF", "1F6F78", "3A2230"),
    ];

    /// Adds a mural below the middle of an upper edge. In the frame x is the reader's right, and z runs up the wall. Successive numbers
    /// give different murals, so use them for neighbours.
    public static void Add(MeshBuilder mesh, Frame sheet, float width, float room, Luck luck, int number)
    {
        var brush = new MuralBrush(mesh, sheet, width, Math.Min(room / width, Tallest));
        var inks = luck.Pick(Sets);
        if (number % 2 == 0)
            Carp(brush, inks);
        else
            Bowl(brush, inks);
    }

    /// A carp that leaps out of the waves, past the sun.
    static void Carp(MuralBrush brush, Inks inks)
    {
        const int Parts = 9;
        const float Fin = 0.085f;
        brush.Ground(inks.Ground, inks.Edge);
        brush.Disc(0.17f, -0.30f, 0.235f, inks.Disc, 2);
        brush.Shape(inks.Light, 3, Spine(0.03f) + new Vector2(0.01f, 0.03f), new(-0.47f, -0.49f), new(-0.40f, -0.54f), Spine(0.03f));
        brush.Shape(inks.Light, 3, Spine(0.03f), new(-0.42f, -0.74f), new(-0.35f, -0.79f), Spine(0.03f) + new Vector2(0.03f, -0.03f));
        for (var i = 0; i < 5; i++)
        {
            var t = 0.34f + i * Fin;
            var tall = 0.075f - i * 0.008f;
            brush.Shape(inks.Light, 3, On(t, 0.8f), On(t, 1, tall), On(t + Fin, 1, tall - 0.03f), On(t + Fin, 0.8f));
        }
        brush.Shape(inks.Light, 6, Spine(0.66f), On(0.56f, 0, -0.20f), On(0.63f, 0, -0.19f), On(0.74f, 0, -0.05f));
        for (var i = 0; i < Parts; i++)
        {
            var a = i / (float)Parts;
            var b = (i + 1f) / Parts;
            brush.Shape(inks.Dark, 4, On(a, -1, -0.012f), On(a, 1, 0.012f), On(b, 1, 0.012f), On(b, -1, -0.012f));
            brush.Shape(inks.Strong, 5, On(a, -0.45f), On(a, 1), On(b, 1), On(b, -0.45f));
            brush.Shape(inks.Light, 5, On(a, -1), On(a, -0.45f), On(b, -0.45f), On(b, -1));
        }
        for (var i = 2; i < 11; i++)
        {
            var scale = On(i * 0.072f, i % 2 == 0 ? -0.14f : 0.6f);
            brush.Disc(scale.X, scale.Y, 0.022f, inks.Disc, 6, 6);
        }
        var eye = On(0.9f, 0, 0.026f);
        brush.Disc(eye.X, eye.Y, 0.027f, inks.Light, 7, 12);
        brush.Disc(eye.X + 0.004f, eye.Y, 0.014f, inks.Dark, 8, 8);
        Waves(brush, -0.66f, inks);

        static Vector2 Spine(float t) => new(-0.36f + 0.70f * t, -0.56f + 0.50f * MathF.Sin(t * 2.15f) - 0.10f * t);

        // A point beside the spine, at so many half thicknesses plus a fixed distance.
        static Vector2 On(float t, float halves, float more = 0)
        {
            var way = Vector2.Normalize(Spine(t + 0.01f) - Spine(t - 0.01f));
            var half = 0.105f * MathF.Pow(MathF.Max(MathF.Sin(MathF.Min(0.10f + t * 0.93f, 1) * MathF.PI), 0), 0.62f) + 0.012f;
            return Spine(t) + new Vector2(-way.Y, way.X) * (half * halves + more);
        }
    }

    /// Rows of fans down to the lower edge.
    static void Waves(MuralBrush brush, float y, Inks inks)
    {
        const int Many = 4;
        const float Radius = 0.5f / Many;
        byte layer = 9;
        for (var row = 0; row < 2 && y - row * Radius * 0.6f > -brush.Height + Radius * 0.2f; row++, layer += 3)
        for (var i = 0; i <= Many; i++)
        {
            var x = -0.5f + (i * 2 + row % 2) * Radius;
            if (x > 0.5f + Radius * 0.5f)
                continue;
            brush.Disc(x, y - row * Radius * 0.6f, Radius, inks.Dark, layer, 10);
            brush.Disc(x, y - row * Radius * 0.6f, Radius * 0.88f, inks.Light, (byte)(layer + 1), 10);
            brush.Disc(x, y - row * Radius * 0.6f, Radius * 0.55f, inks.Strong, (byte)(layer + 2), 8);
        }
    }

    /// A bowl of food, as an advertisement.
    static void Bowl(MuralBrush brush, Inks inks)
    {
        const int Rays = 18;
        brush.Ground(inks.Ground, inks.Edge);
        for (var i = 0; i < Rays; i++)
            brush.Ray(new(0, -0.50f), i * MathF.Tau / Rays, MathF.PI / Rays / 2, inks.Edge, 2);
        brush.Disc(0, -0.42f, 0.33f, inks.Disc, 3);
        foreach (var x in new[] { -0.12f, 0, 0.12f })
            for (var i = 0; i < 7; i++)
            {
                var y = -0.33f + i * 0.032f;
                var wide = new Vector2(0.013f * (1 - i / 9f), 0);
                brush.Shape(
                    inks.Light,
                    4,
                    Steam(x, y) - wide,
                    Steam(x, y + 0.033f) - wide,
                    Steam(x, y + 0.033f) + wide,
                    Steam(x, y) + wide
                );
            }
        foreach (var x in new[] { 0.05f, 0.095f })
            brush.Shape(inks.Dark, 5, new(x, -0.40f), new(x + 0.25f, -0.10f), new(x + 0.266f, -0.113f), new(x + 0.025f, -0.41f));
        for (var i = 0; i < 9; i++)
            brush.Disc(-0.20f + i * 0.05f, -0.405f + 0.012f * (i % 2), 0.035f, i % 3 == 1 ? inks.Strong : inks.Light, 6, 10);
        brush.Shape(inks.Dark, 7, Half(0.315f, 0.286f, -0.41f));
        brush.Shape(inks.Strong, 8, Half(0.30f, 0.27f, -0.42f));
        brush.Shape(inks.Light, 9, new(-0.30f, -0.445f), new(-0.302f, -0.42f), new(0.302f, -0.42f), new(0.30f, -0.445f));
        if (brush.Height > 0.95f)
            brush.Write("NOODLES", 0, -0.90f, 0.12f, inks.Light, 10);

        static Vector2 Steam(float x, float y) => new(x + 0.022f * MathF.Sin(y * 32 + x * 9), y);

        static Vector2[] Half(float wide, float deep, float y)
        {
            var corners = new Vector2[13];
            for (var i = 0; i < corners.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * (0.5f + i / 12f));
                corners[i] = new(sin * wide, y + cos * deep);
            }
            return corners;
        }
    }
}
