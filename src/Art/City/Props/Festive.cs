namespace Art.City;

public static class Festive
{
    /// Hangs from its origin.
    public static readonly Thing Lantern = new(420, mesh => LanternShape(mesh, "E8281A", 0.3f));
    public static readonly Thing GoldLantern = new(420, mesh => LanternShape(mesh, "F07A1E", 0.26f));

    /// A column in front of the shops in Chinatown. It is a separate thing, so that it can be removed as a whole when it hides the hero.
    public static readonly Thing Column = new(250, ColumnShape, Body.Post(0.22f, ColumnHeight));
    public const float ColumnHeight = 4.4f;
    public static readonly Thing Stall = new(300, StallShape, Body.Block(2.8f, 2.6f, 1.3f));

    /// A torn flag. It streams in front of its pole.
    public static readonly Thing TornFlag = new(500, TornFlagShape);

    /// A lamp that burns in any weather.
    public static readonly Thing StormLamp = new(500, StormLampShape, Body.Post(0.12f, 3));
    public static readonly Thing[] All = [Lantern, GoldLantern, Column, Stall, TornFlag, StormLamp];

    /// A lantern, brightest in the middle, where the candle is.
    static void LanternShape(MeshBuilder mesh, string color, float radius)
    {
        mesh.Give = 200;
        Paint rim = Paint.Light(color, 3);
        Paint core = Paint.Light("FF9A3E", 8);
        Paint gold = Paint.Hex("D9A441");
        mesh.Block(0, -0.22f, 0, 0.02f, 0.22f, 0.02f, Palette.Iron, 0);
        (float X, float Y, float Heat)[] rings =
        [
            (0.5f, 0, 0),
            (0.8f, 0.2f, 0.25f),
            (0.97f, 0.46f, 0.8f),
            (1, 0.7f, 1),
            (0.97f, 0.94f, 0.8f),
            (0.8f, 1.2f, 0.25f),
            (0.5f, 1.4f, 0),
        ];
        var rows = new Vector3[rings.Length][];
        for (var j = 0; j < rows.Length; j++)
        {
            rows[j] = new Vector3[12];
            for (var i = 0; i < 12; i++)
            {
                var (sin, cos) = MathF.SinCos(-MathF.Tau * i / 12);
                var rib = i % 2 == 0 ? 1 : 0.95f;
                rows[j][i] =
                    new Vector3(sin * rings[j].X * rib, rings[j].Y - 1.5f, cos * rings[j].X * rib) * radius - new Vector3(0, 0.22f, 0);
            }
        }
        mesh.Skin(
            rows,
            core,
            closed: true,
            paintAt: (i, j) =>
                core with
                {
                    Rgba = rim.Mix(core, rings[j].Heat).Rgba,
                    CellWidth = (byte)(rim.CellWidth + (core.CellWidth - rim.CellWidth) * 0.5f),
                }
        );
        mesh.Cylinder(new(0, -0.24f, 0), radius * 0.5f, 0.07f, 8, gold);
        mesh.Cylinder(new(0, -0.27f - radius * 1.5f, 0), radius * 0.5f, 0.07f, 8, gold);
        mesh.Block(0, -0.62f - radius * 1.5f, 0, 0.05f, 0.36f, 0.05f, Paint.Hex("C23B2E"), 0);
    }

    static void ColumnShape(MeshBuilder mesh)
    {
        mesh.Cylinder(default, 0.19f, ColumnHeight, 9, Paint.Hex("C23B2E"));
        mesh.Cylinder(default, 0.28f, 0.35f, 9, Palette.Kerb);
        mesh.Block(0, ColumnHeight - 0.5f, 0, 0.8f, 0.25f, 0.5f, Paint.Hex("2E8B6E"));
    }

    /// A stall that is open to the front.
    static void StallShape(MeshBuilder mesh)
    {
        mesh.Block(0, 0, 0, 2.6f, 0.95f, 1.1f, Palette.Wood, 0.04f);
        mesh.Block(0, 0.95f, 0, 2.8f, 0.08f, 1.3f, Palette.DarkWood);
        string[] fruit = ["E8604C", "F2B544", "7FB04E", "F08A3C"];
        for (var i = 0; i < 4; i++)
        for (var k = 0; k < 5; k++)
            mesh.Lathe(
                new(-0.95f + i * 0.63f + (k % 3 - 1) * 0.16f, 1.02f + k / 3 * 0.1f, 0.1f + k / 3 * 0.12f),
                [new(0, 0), new(0.1f, 0.06f), new(0.1f, 0.13f), new(0, 0.19f)],
                6,
                Paint.Hex(fruit[i]),
                smooth: true
            );
        // Jars on a board behind, before a cloth with the light on it.
        mesh.Block(0, 1.03f, -0.6f, 2.5f, 1.15f, 0.04f, Paint.Light("F5A94C", 1.6f), 0);
        mesh.Block(0, 1, -0.63f, 2.54f, 1.2f, 0.03f, Palette.DarkWood, 0);
        mesh.Block(0, 1.5f, -0.45f, 2.5f, 0.05f, 0.26f, Palette.DarkWood, 0);
        for (var i = 0; i < 6; i++)
            mesh.Block(-1 + i * 0.4f, 1.55f, -0.45f, 0.2f, 0.22f + 0.14f * (i * 0.618f % 1), 0.2f, Paint.Hex(fruit[(i * 3 + 1) % 4]), 0);
        foreach (var x in new[] { -1.3f, 1.3f })
        foreach (var z in new[] { -0.6f, 0.6f })
            mesh.Block(x, 0, z, 0.07f, z < 0 ? 2.7f : 2.35f, 0.07f, Palette.DarkWood, 0);
        for (var i = 0; i < 6; i++)
        {
            float a = -1.5f + i * 0.5f;
            float b = a + 0.5f;
            var paint = i % 2 == 0 ? Paint.Hex("FFFFFF").Tinted : Palette.Cream;
            mesh.Quad(new(b, 2.3f, 0.95f), new(b, 2.8f, -0.8f), new(a, 2.8f, -0.8f), new(a, 2.3f, 0.95f), paint);
            mesh.Quad(new(a, 2.3f, 0.95f), new(a, 2.8f, -0.8f), new(b, 2.8f, -0.8f), new(b, 2.3f, 0.95f), paint.Shade(0.8f));
            mesh.Sheet(new(b, 2.1f, 0.95f), new(b, 2.3f, 0.95f), new(a, 2.3f, 0.95f), new(a, 2.1f, 0.95f), paint);
        }
        foreach (var x in new[] { -1.5f, 1.5f })
            mesh.Sheet(new(x, 2.1f, 0.95f), new(x, 2.3f, 0.95f), new(x, 2.8f, -0.8f), new(x, 2.45f, -0.8f), Paint.Hex("FFFFFF").Tinted);
        mesh.Lathe(
            new(0, 1.95f, 0.2f),
            [new(0, 0), new(0.12f, 0.06f), new(0.1f, 0.2f), new(0, 0.22f)],
            8,
            Paint.Light("FFD08A", 10),
            smooth: true
        );
    }

    static void TornFlagShape(MeshBuilder mesh)
    {
        const float top = 6.2f;
        const float high = 1.7f;
        mesh.KeepsThin = true;
        mesh.Tube([new(0, -1, 0), new(0, top * 0.6f, 0.05f), new(0, top + 0.2f, 0.28f)], 0.07f, 6, Palette.DarkWood, 0.045f);
        mesh.KeepsThin = false;
        mesh.Give = 5;
        // Strips of different lengths, each with a notch at its end.
        float[] lengths = [3.4f, 2.1f, 2.9f, 1.3f, 2.4f];
        var cloth = Paint.Hex("FFFFFF", Kind.Leaf).Tinted;
        for (var i = 0; i < lengths.Length; i++)
        {
            float y = top - high * i / lengths.Length;
            float low = top - high * (i + 1) / lengths.Length;
            const int steps = 7;
            Vector3 At(float t, float height) =>
                new(0.22f * MathF.Sin(t * 7 + i * 0.7f) * t, height - 0.28f * t * t - 0.05f * i * t, 0.25f + lengths[i] * t);
            for (var s = 0; s < steps; s++)
            {
                float a = s / (float)steps;
                float b = (s + 1f) / steps;
                float thin = s == steps - 1 ? 0.45f : 1;
                var middle = (y + low) / 2;
                mesh.Sheet(
                    At(a, low),
                    At(a, y),
                    At(b, middle + (y - middle) * thin),
                    At(b, middle + (low - middle) * thin),
                    i % 2 == 0 ? cloth : cloth.Shade(0.86f)
                );
            }
        }
        mesh.Give = 0;
    }

    static void StormLampShape(MeshBuilder mesh)
    {
        mesh.Tube([new(0, -1, 0), new(0, 2.7f, 0), new(0, 3.1f, 0.2f), new(0, 3.1f, 0.7f)], 0.06f, 6, Palette.Iron);
        mesh.Lathe(
            new(0, 2.35f, 0.7f),
            [new(0, 0), new(0.17f, 0.04f), new(0.22f, 0.25f), new(0.16f, 0.5f), new(0, 0.52f)],
            10,
            Paint.Light("FFC46A", 18),
            smooth: true
        );
        mesh.Lathe(new(0, 2.85f, 0.7f), [new(0.26f, 0), new(0.1f, 0.14f), new(0, 0.16f)], 10, Palette.Iron);
        mesh.Cylinder(new(0, 2.28f, 0.7f), 0.2f, 0.07f, 10, Palette.Iron, 0);
    }
}
