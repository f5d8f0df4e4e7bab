namespace Art.City;

public static class Trees
{
    static readonly Paint Bark = Paint.Hex("7A5642").Laid(Pattern.Grain);

    /// The trunk is as high as the crown, so that figures can land on it.
    static Body Trunk(float height) => Body.Post(0.26f, height);

    public static readonly Thing Round = Broad(1, 2.3f, 4.6f, "26604C", "93B558");
    public static readonly Thing Wide = Broad(2, 2.9f, 4.9f, "2E6A48", "A9BE58");
    public static readonly Thing Red = Broad(3, 2.2f, 4.4f, "A8453A", "F0A04B");
    public static readonly Thing Pink = Broad(4, 2.3f, 4.2f, "C96A8B", "FBC9CF");
    public static readonly Thing Violet = Broad(5, 2.4f, 4.8f, "40417A", "8F7FC4");
    public static readonly Thing Cypress = new(1500, CypressShape, Trunk(8.4f));
    public static readonly Thing Pine = new(1500, PineShape, Trunk(10));
    public static readonly Thing Palm = new(1600, mesh => PalmShape(mesh, 1, 8.2f), Trunk(8));
    public static readonly Thing TallPalm = new(1600, mesh => PalmShape(mesh, 2, 11f), Trunk(10.8f));
    public static readonly Thing Bush = new(500, BushShape) { Spread = 1.1f };

    public static readonly Thing[] All = [Round, Wide, Red, Pink, Violet, Cypress, Pine, Palm, TallPalm, Bush];

    /// A tree with a soft crown and protruding leaves. The leaves use the crown's normals, which gives a rich outline with calm shading.
    static Thing Broad(uint seed, float radius, float middle, string low, string high) =>
        new(1600, mesh => Broad(mesh, seed, radius, middle, low, high), Trunk(middle + radius * 0.8f));

    static void Broad(MeshBuilder mesh, uint seed, float radius, float middle, string low, string high)
    {
        mesh.Give = 25;
        var luck = new Luck(seed * 31);
        Paint shade = Paint.Hex(low, Kind.Leaf);
        Paint sun = Paint.Hex(high, Kind.Leaf);
        Stem(mesh, [new(0, -0.2f, 0), new(0.06f, 1.4f, 0), new(0, 3.0f, 0.1f), new(0, middle, 0)], 0.21f, 7, Bark, 0.1f);
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.1f + 0.4f);
            mesh.Tube(
                [new(0, 2.3f + i * 0.25f, 0.05f), new(sin * 0.5f, 3.1f + i * 0.2f, cos * 0.5f), new(sin * 1.2f, middle - 0.2f, cos * 1.2f)],
                0.1f,
                5,
                Bark,
                0.05f
            );
        }
        var balls = new Blob.Ball[12];
        balls[0] = new(new(0, middle + 0.2f, 0), radius * 0.78f);
        for (var i = 1; i < balls.Length; i++)
        {
            var around = i * 2.4f;
            var rise = -0.55f + 1.5f * i / balls.Length;
            var reach = radius * 0.62f * MathF.Sqrt(Math.Max(1 - rise * rise * 0.8f, 0.1f));
            balls[i] = new(
                new Vector3(MathF.Sin(around) * reach, middle + 0.3f + rise * radius * 0.62f, MathF.Cos(around) * reach),
                radius * luck.Between(0.36f, 0.52f)
            );
        }
        Blob.Add(mesh, balls, mesh.IsPlain ? 2 : 3, shade, sun, crease: 0.3f);
        Leaves(mesh, luck, balls, 700, 0.17f, shade, sun);
    }

    /// Builds a trunk, which is drawn at the same distances as its crown.
    static void Stem(MeshBuilder mesh, Vector3[] path, float radius, int sides, Paint paint, float endRadius)
    {
        mesh.KeepsThin = true;
        mesh.Tube(mesh.IsPlain && path.Length > 3 ? [path[0], path[path.Length / 2], path[^1]] : path, radius, sides, paint, endRadius);
        mesh.KeepsThin = false;
    }

    static void Leaves(MeshBuilder mesh, Luck luck, ReadOnlySpan<Blob.Ball> balls, int count, float size, Paint low, Paint high)
    {
        float bottom = float.MaxValue;
        float top = float.MinValue;
        foreach (var ball in balls)
        {
            bottom = Math.Min(bottom, ball.Centre.Y - ball.Radius);
            top = Math.Max(top, ball.Centre.Y + ball.Radius);
        }
        for (var i = 0; i < count; i++)
        {
            var ball = balls[1 + luck.Below(balls.Length - 1)];
            var n = Vector3.Normalize(new Vector3(luck.Next() - 0.5f, luck.Next() - 0.4f, luck.Next() - 0.5f));
            var p = ball.Centre + n * ball.Radius * luck.Between(0.93f, 1.06f);
            var hidden = false;
            foreach (var other in balls)
                hidden |= Vector3.Distance(p, other.Centre) < other.Radius * 0.9f;
            if (hidden)
                continue;
            var frame = Frame.Facing(p, n + new Vector3(luck.Next() - 0.5f, luck.Next() - 0.5f, luck.Next() - 0.5f) * 1.1f);
            var paint = low.Mix(high, (p.Y - bottom) / (top - bottom) + luck.Between(-0.12f, 0.2f));
            mesh.Leaf(frame, size * luck.Between(0.7f, 1.3f), n, paint);
        }
    }

    static void CypressShape(MeshBuilder mesh)
    {
        mesh.Give = 20;
        Stem(mesh, [new(0, -0.2f, 0), new(0, 2.8f, 0)], 0.16f, 6, Bark, 0.16f);
        var balls = new Blob.Ball[9];
        for (var i = 0; i < balls.Length; i++)
        {
            var t = i / 8f;
            balls[i] = new(
                new Vector3(MathF.Sin(i * 2.4f) * 0.18f, 1.5f + t * 6.4f, MathF.Cos(i * 2.4f) * 0.18f),
                1.05f * MathF.Sin(0.5f + t * 2.45f) + 0.08f
            );
        }
        Blob.Add(mesh, balls, mesh.IsPlain ? 2 : 3, Paint.Hex("1F5347", Kind.Leaf), Paint.Hex("6FA05A", Kind.Leaf), crease: 0.3f);
    }

    static void PineShape(MeshBuilder mesh)
    {
        mesh.Give = 14;
        Stem(mesh, [new(0, -0.2f, 0), new(0.1f, 4, 0), new(0, 9, 0)], 0.22f, 6, Bark, 0.05f);
        Paint low = Paint.Hex("234A55", Kind.Leaf);
        Paint high = Paint.Hex("5F9A86", Kind.Leaf);
        Paint under = Paint.Hex("7DB88E", Kind.Leaf); // no sun gets there: a dark green would be black
        for (var i = 0; i < 5; i++)
        {
            float y = 1.7f + i * 1.6f;
            float radius = 2.4f - i * 0.43f;
            const int points = 9;
            for (var s = 0; s < points; s++)
            {
                float a = MathF.Tau * s / points + i;
                float b = MathF.Tau * (s + 1) / points + i;
                float m = (a + b) / 2;
                Vector3 tip = new(0, y + 2.4f, 0);
                Vector3 p = new(MathF.Sin(a) * radius, y, MathF.Cos(a) * radius);
                Vector3 q = new(MathF.Sin(b) * radius, y, MathF.Cos(b) * radius);
                var fold = new Vector3(MathF.Sin(m) * radius * 0.72f, y + 0.42f, MathF.Cos(m) * radius * 0.72f);
                mesh.Triangle(tip, p, fold, high);
                mesh.Triangle(tip, fold, q, high.Mix(low, 0.4f));
                mesh.Triangle(p, new(0, y + 0.6f, 0), fold, under);
                mesh.Triangle(fold, new(0, y + 0.6f, 0), q, under.Mix(low, 0.3f));
            }
        }
    }

    static void PalmShape(MeshBuilder mesh, uint seed, float height)
    {
        mesh.Give = 35;
        var luck = new Luck(seed);
        var path = new Vector3[9];
        for (var i = 0; i < path.Length; i++)
        {
            var t = i / 8f;
            path[i] = new Vector3(0.9f * t * t, height * t - 0.2f, 0.25f * MathF.Sin(t * 2));
        }
        Stem(mesh, path, 0.24f, 8, Paint.Hex("A98463"), 0.14f);
        for (var i = 1; i < 16; i++)
        {
            var t = i / 16f;
            mesh.Lathe(
                new(0.9f * t * t, height * t - 0.2f, 0.25f * MathF.Sin(t * 2)),
                [new(0.25f - 0.1f * t, 0), new(0.29f - 0.1f * t, 0.1f), new(0.24f - 0.1f * t, 0.14f)],
                8,
                Paint.Hex("8F6B50")
            );
        }
        var top = path[^1];
        Paint dark = Paint.Hex("2E7A55", Kind.Leaf);
        Paint light = Paint.Hex("9CC95A", Kind.Leaf);
        var fronds = mesh.IsPlain ? 9 : 15;
        for (var f = 0; f < fronds; f++)
        {
            var around = f * 2.4f;
            var lift = 1.15f - 1.5f * f / fronds + luck.Between(-0.1f, 0.1f);
            var length = luck.Between(3.3f, 4.1f);
            var (sin, cos) = MathF.SinCos(around);
            Vector3 away = new(sin, 0, cos);
            Vector3 side = new(cos, 0, -sin);
            var steps = mesh.IsPlain ? 3 : 7;
            Vector3 At(float t) => top + away * (length * t * (1 - 0.12f * t)) + Vector3.UnitY * (lift * length * 0.42f * t - 2.5f * t * t);
            for (var s = 0; s < steps; s++)
            {
                float t0 = s / (float)steps;
                float t1 = (s + 1f) / steps;
                float w0 = Width(t0);
                float w1 = Width(t1);
                Vector3 a = At(t0);
                Vector3 b = At(t1);
                Vector3 droop = new(0, -0.34f, 0);
                var paint = dark.Mix(light, 0.35f + 0.5f * t0 + (lift > 0.3f ? 0.2f : -0.15f));
                foreach (var hand in new[] { -1f, 1f })
                {
                    // Each blade narrows to a point, so the leaf looks like a comb along the rib.
                    Vector3 p = a + side * hand * w0 + droop * w0;
                    Vector3 q = b + side * hand * w1 * 0.55f + droop * w1 * 0.6f;
                    if (hand < 0)
                    {
                        mesh.Triangle(a, p, b, paint);
                        mesh.Triangle(b, p, a, paint.Shade(0.8f));
                        mesh.Triangle(p, q, b, paint);
                        mesh.Triangle(b, q, p, paint.Shade(0.8f));
                    }
                    else
                    {
                        mesh.Triangle(a, b, p, paint.Shade(0.92f));
                        mesh.Triangle(p, b, a, paint.Shade(0.75f));
                        mesh.Triangle(b, q, p, paint.Shade(0.92f));
                        mesh.Triangle(p, q, b, paint.Shade(0.75f));
                    }
                }
            }
            static float Width(float t) => 0.62f * MathF.Sin(MathF.PI * MathF.Min(0.12f + t * 0.92f, 1));
        }
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.7f);
            Blob.Add(mesh, [new(top + new Vector3(sin * 0.22f, -0.22f, cos * 0.22f), 0.15f)], 1, Paint.Hex("8A5A36"), Paint.Hex("B97E4A"));
        }
    }

    static void BushShape(MeshBuilder mesh)
    {
        var luck = new Luck(9);
        Blob.Ball[] balls =
        [
            new(new(0, 0.4f, 0), 0.6f),
            new(new(-0.5f, 0.35f, 0.2f), 0.45f),
            new(new(0.55f, 0.4f, -0.1f), 0.5f),
            new(new(0.1f, 0.7f, 0.25f), 0.4f),
        ];
        Paint low = Paint.Hex("2C6B45", Kind.Leaf);
        Paint high = Paint.Hex("9CC257", Kind.Leaf);
        Blob.Add(mesh, balls, 2, low, high, crease: 0.3f);
        Leaves(mesh, luck, balls, 90, 0.17f, low, high);
    }
}
