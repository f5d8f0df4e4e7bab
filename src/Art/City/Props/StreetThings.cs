namespace Art.City;

public static class StreetThings
{
    static readonly Paint Pole = Paint.Hex("2F4650");
    static readonly Paint Warm = Paint.Light("FFD08A", 9);
    static readonly Paint Wood = Paint.Hex("B97E50").Laid(Pattern.Grain);

    public static readonly Thing Lamp = new(700, LampShape, Body.Post(0.14f, 7))
    {
        Name = "Lamp",
        Seats = [new(new(0, 0, -0.3f), MathF.PI, 0.12f, Pastime.Lean)],
    };
    public static readonly Thing OldLamp = new(600, OldLampShape, Body.Post(0.16f, 4.2f));
    public static readonly Thing Bench = new(260, BenchShape, Body.Block(1.9f, 0.48f, 0.6f) with { Foot = new(0, 0, 0.11f) })
    {
        Name = "Bench",
        Seats = [new(new(-0.55f, 0, 0.14f), 0, 0.3f), new(new(0.5f, 0, 0.14f), 0, 0.36f)],
    };
    public static readonly Thing Bin = new(260, BinShape, Body.Post(0.32f, 1));
    public static readonly Thing Hydrant = new(200, HydrantShape, Body.Post(0.18f, 0.8f));
    public static readonly Thing Signal = new(420, SignalShape, Body.Post(0.14f, 5.6f));
    public static readonly Thing Planter = new(320, PlanterShape, Body.Block(1.9f, 0.6f, 0.8f));
    public static readonly Thing Bollard = new(220, BollardShape, Body.Post(0.12f, 0.9f));
    public static readonly Thing Cafe = new(320, CafeShape, Body.Post(0.4f, 0.8f), Chair(-0.78f), Chair(0.78f))
    {
        Name = "Cafe",
        Seats = [new(new(0, 0, -0.78f), 0, 0.6f), new(new(0, 0, 0.78f), MathF.PI, 0.5f)],
    };
    public static readonly Thing Parasol = new(420, ParasolShape, Body.Post(0.08f, 2.5f));
    public static readonly Thing Deckchair = new(
        260,
        DeckchairShape,
        Body.Hull(new(0.45f, 0, -0.1f), new(0.45f, 0.4f, 0), new(0.45f, 0.45f, 0.55f), new(0.45f, 0, 0.7f)),
        Body.Hull(new(0.45f, 0, -0.7f), new(0.45f, 1.15f, -0.7f), new(0.45f, 0.4f, 0), new(0.45f, 0, 0))
    );
    public static readonly Thing PostBox = new(260, PostBoxShape, Body.Block(0.62f, 1.15f, 0.5f));
    public static readonly Thing Grate = new(150, mesh => mesh.Block(0, 0, 0, 1.5f, 0.02f, 1.5f, Paint.Hex("6B5A4C"), 0));

    public static readonly Thing Cover = new(130, CoverShape);
    public static readonly Thing Puddle = new(110, PuddleShape);

    /// Fallen leaves.
    public static readonly Thing Leaves = new(70, LeavesShape);
    public static readonly Thing Banner = new(420, BannerShape);
    public static readonly Thing[] All =
    [
        Cover,
        Puddle,
        Leaves,
        Banner,
        Lamp,
        OldLamp,
        Bench,
        Bin,
        Hydrant,
        Signal,
        Planter,
        Bollard,
        Cafe,
        Parasol,
        Deckchair,
        PostBox,
        Grate,
    ];

    public static readonly Vector3 LampColor = new(1.0f, 0.60f, 0.26f);

    static Body Chair(float z) => Body.Block(0.42f, 0.48f, 0.42f) with { Foot = new(0, 0, z) };

    /// A manhole cover with a ship's wheel on it.
    static void CoverShape(MeshBuilder mesh)
    {
        Paint iron = Paint.Hex("5A5E66");
        Paint worn = Paint.Hex("8C9199");
        mesh.Lathe(default, [new(0.44f, 0.005f), new(0.42f, 0.02f), new(0, 0.02f)], 16, iron);
        mesh.Lathe(default, [new(0.27f, 0.024f), new(0.21f, 0.024f)], 16, worn);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            Vector2 out_ = new(sin, cos);
            Vector2 aside = new Vector2(cos, -sin) * 0.025f;
            mesh.Floor([out_ * 0.05f - aside, out_ * 0.38f - aside, out_ * 0.38f + aside, out_ * 0.05f + aside], 0.024f, worn);
        }
    }

    /// A puddle in the gutter, which reflects the sky.
    static void PuddleShape(MeshBuilder mesh)
    {
        mesh.Floor(Shore(1.12f), 0.002f, Paint.Hex("6B6E76", Kind.Mark));
        mesh.Floor(Shore(1), 0.006f, Paint.Hex("7C97AC", Kind.CarGlass).On(5));

        static Vector2[] Shore(float size) =>
            [
                .. Enumerable
                    .Range(0, 18)
                    .Select(i =>
                    {
                        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
                        return new Vector2(sin * 0.3f, cos * 0.85f)
                            * size
                            * (1 + 0.2f * MathF.Sin(i * 1.05f) + 0.12f * MathF.Sin(i * 2.1f + 1));
                    }),
            ];
    }

    static void LeavesShape(MeshBuilder mesh)
    {
        var luck = new Luck(5);
        var leaf = Paint.Hex("FFFFFF", Kind.Mark).Tinted;
        for (var i = 0; i < 40; i++)
        {
            var (sin, cos) = MathF.SinCos(luck.Next() * MathF.Tau);
            var far = 0.5f + 2.1f * luck.Next() * luck.Next();
            var turn = luck.Next() * MathF.Tau;
            float size = luck.Between(0.08f, 0.14f);
            float tilt = luck.Between(0, 0.025f);
            Vector3 at = new(sin * far, 0.012f, cos * far);
            Vector3 along = new(MathF.Sin(turn) * size, tilt, MathF.Cos(turn) * size);
            Vector3 aside = new(along.Z * 0.5f, 0, -along.X * 0.5f);
            mesh.Quad(at - along with { Y = 0 }, at - aside, at + along, at + aside, i % 3 == 0 ? leaf.Shade(0.8f) : leaf);
        }
    }

    /// A lamp whose arm reaches forwards, over the road.
    static void LampShape(MeshBuilder mesh)
    {
        mesh.KeepsThin = true; // without its post and arm the head would float
        if (mesh.Shows(0.5f))
            mesh.Lathe(default, [new(0.2f, 0), new(0.2f, 0.5f), new(0.1f, 0.75f), new(0.065f, 6.2f)], 10, Pole);
        else
            mesh.Block(0, 0, 0, 0.17f, 6.2f, 0.17f, Pole, 0);
        mesh.Tube([new(0, 6.1f, 0), new(0, 6.75f, 0.14f), new(0, 7.1f, 0.6f), new(0, 7.16f, 1.3f)], 0.055f, 6, Pole);
        mesh.KeepsThin = false;
        mesh.Block(0, 7.05f, 1.55f, 0.34f, 0.14f, 0.95f, Pole, 0.05f);
        mesh.Block(0, 7.0f, 1.6f, 0.24f, 0.07f, 0.7f, Warm, 0.02f);
        mesh.Block(0, 3.4f, -0.12f, 0.05f, 0.9f, 0.05f, Pole, 0);
    }

    static void OldLampShape(MeshBuilder mesh)
    {
        mesh.Lathe(
            default,
            [
                new(0.24f, 0),
                new(0.24f, 0.18f),
                new(0.13f, 0.34f),
                new(0.13f, 0.9f),
                new(0.07f, 1.05f),
                new(0.055f, 3.3f),
                new(0.14f, 3.42f),
                new(0.16f, 3.5f),
            ],
            8,
            Paint.Hex("3A3346")
        );
        mesh.Lathe(default, [new(0.12f, 3.5f), new(0.23f, 3.95f), new(0.21f, 4.0f)], 6, Paint.Light("FFC36B", 9));
        mesh.Lathe(default, [new(0.27f, 3.97f), new(0.1f, 4.22f), new(0.03f, 4.45f), new(0, 4.47f)], 6, Paint.Hex("3A3346"));
    }

    static void BenchShape(MeshBuilder mesh)
    {
        for (var i = 0; i < 3; i++)
            mesh.Block(0, 0.43f, 0.02f + i * 0.16f, 1.9f, 0.05f, 0.13f, Wood);
        for (var i = 0; i < 2; i++)
            mesh.Block(0, 0.6f + i * 0.17f, -0.13f - i * 0.03f, 1.9f, 0.13f, 0.045f, Wood);
        foreach (var x in new[] { -0.75f, 0.75f })
        {
            mesh.Block(x, 0, 0.18f, 0.07f, 0.43f, 0.5f, Pole);
            mesh.Beam(new(x, 0.4f, -0.06f), new(x, 0.92f, -0.18f), 0.06f, 0.05f, Pole);
        }
    }

    static void BinShape(MeshBuilder mesh)
    {
        mesh.Lathe(
            default,
            [new(0.24f, 0.06f), new(0.3f, 0.85f), new(0.33f, 0.87f), new(0.33f, 0.95f), new(0.2f, 1.02f), new(0, 1.02f)],
            12,
            Paint.Hex("2B7F7C")
        );
    }

    static void HydrantShape(MeshBuilder mesh)
    {
        var red = Paint.Hex("E0503C");
        mesh.Lathe(
            default,
            [
                new(0.2f, 0),
                new(0.2f, 0.08f),
                new(0.13f, 0.1f),
                new(0.13f, 0.55f),
                new(0.17f, 0.57f),
                new(0.16f, 0.66f),
                new(0.08f, 0.76f),
                new(0, 0.8f),
            ],
            10,
            red
        );
        mesh.Block(0, 0.36f, 0, 0.46f, 0.14f, 0.14f, Palette.Cream, 0.04f);
    }

    /// Faces forward.
    static void SignalShape(MeshBuilder mesh)
    {
        mesh.Lathe(default, [new(0.16f, 0), new(0.16f, 0.3f), new(0.08f, 0.4f), new(0.07f, 5.6f), new(0, 5.65f)], 8, Pole);
        mesh.Tube([new(0, 5.4f, 0), new(0, 5.6f, 1.2f), new(0, 5.62f, 4.2f)], 0.055f, 6, Pole);
        foreach (var z in new[] { 2.2f, 4.2f })
            Head(z, 4.95f);
        void Head(float z, float y)
        {
            mesh.Block(0, y, z, 0.3f, 1.0f, 0.32f, Paint.Hex("27323A"), 0.06f);
            string[] colors = ["3DDC97", "59462A", "5A2C2A"];
            for (var i = 0; i < 3; i++)
                mesh.Block(
                    -0.16f,
                    y + 0.09f + i * 0.3f,
                    z,
                    0.05f,
                    0.22f,
                    0.22f,
                    i == 0 ? Paint.Light(colors[i], 8) : Paint.Hex(colors[i]),
                    0.08f
                );
        }
        mesh.Block(0, 2.5f, 0.16f, 0.26f, 0.5f, 0.2f, Paint.Hex("27323A"), 0.05f);
        mesh.Block(0, 2.58f, 0.27f, 0.16f, 0.16f, 0.04f, Paint.Light("FF6A4A", 6), 0.01f);
    }

    static void PlanterShape(MeshBuilder mesh)
    {
        mesh.Block(0, 0, 0, 1.9f, 0.55f, 0.8f, Paint.Hex("D9CDB8").Laid(Pattern.Bricks), 0.06f);
        mesh.Block(0, 0.5f, 0, 1.7f, 0.07f, 0.62f, Paint.Hex("5C4436"), 0.02f);
        Blob.Add(
            mesh,
            [new(new(-0.5f, 0.7f, 0), 0.36f), new(new(0.1f, 0.78f, 0.05f), 0.4f), new(new(0.6f, 0.68f, 0), 0.33f)],
            2,
            Paint.Hex("2F6B4A", Kind.Leaf),
            Paint.Hex("8DBB58", Kind.Leaf)
        );
    }

    static void BollardShape(MeshBuilder mesh) =>
        mesh.Lathe(default, [new(0.12f, 0), new(0.09f, 0.7f), new(0.12f, 0.74f), new(0.1f, 0.86f), new(0, 0.9f)], 8, Pole);

    /// A round table with two chairs.
    static void CafeShape(MeshBuilder mesh)
    {
        mesh.Cylinder(new(0, 0.72f, 0), 0.36f, 0.05f, 12, Palette.Cream);
        mesh.KeepsThin = true; // without their legs tables and chairs would float at a distance
        mesh.Cylinder(default, 0.04f, 0.72f, 6, Pole);
        mesh.KeepsThin = false;
        mesh.Cylinder(default, 0.2f, 0.04f, 10, Pole);
        foreach (var z in new[] { -0.75f, 0.75f })
        {
            mesh.Block(0, 0.42f, z, 0.42f, 0.05f, 0.42f, Paint.Hex("E0913F"));
            mesh.Block(0, 0.5f, z * 1.26f, 0.42f, 0.4f, 0.05f, Paint.Hex("E0913F"));
            mesh.KeepsThin = true;
            foreach (var x in new[] { -0.17f, 0.17f })
            foreach (var d in new[] { -0.17f, 0.17f })
                mesh.Block(x, 0, z + d, 0.035f, 0.42f, 0.035f, Pole, 0);
            mesh.KeepsThin = false;
        }
    }

    static void ParasolShape(MeshBuilder mesh)
    {
        // The pole is too thin for a visible shadow. Without a foot it would seem to hang over the sand.
        mesh.Lathe(default, [new(0.3f, -0.1f), new(0.27f, 0.06f), new(0.09f, 0.13f), new(0.06f, 0.26f)], 10, Paint.Hex("7D6F68"));
        mesh.KeepsThin = true; // without its pole the canopy would float at a distance
        mesh.Cylinder(default, 0.035f, 2.5f, 6, Palette.Cream);
        mesh.KeepsThin = false;
        Canopy(mesh, 2.55f, 1.65f, 0.5f, Paint.Hex("FFFFFF").Tinted, Palette.Cream);
    }

    static void DeckchairShape(MeshBuilder mesh)
    {
        Paint cloth = Paint.Hex("FFFFFF").Tinted;
        mesh.KeepsThin = true; // without its frame the cloth would float
        foreach (var side in new[] { -0.42f, 0.42f })
        {
            mesh.Beam(new(side, 0, 0.75f), new(side, 1.15f, -0.7f), 0.06f, 0.07f, Wood, 0);
            mesh.Beam(new(side, 0, -0.65f), new(side, 0.75f, 0.35f), 0.06f, 0.07f, Wood, 0);
        }
        mesh.KeepsThin = false;
        for (var k = 0; k < 4; k++)
        {
            float a = -0.38f + k * 0.19f;
            float b = a + 0.19f;
            var stripe = k % 2 == 0 ? cloth : Palette.Cream;
            mesh.Sheet(new(b, 0.45f, 0.5f), new(b, 0.4f, 0), new(a, 0.4f, 0), new(a, 0.45f, 0.5f), stripe);
            mesh.Sheet(new(b, 0.4f, 0), new(b, 1.12f, -0.66f), new(a, 1.12f, -0.66f), new(a, 0.4f, 0), stripe);
        }
    }

    /// A round cloth roof in wedges of two colours.
    public static void Canopy(MeshBuilder mesh, float top, float radius, float drop, Paint odd, Paint even)
    {
        const int wedges = 8;
        for (var i = 0; i < wedges; i++)
        {
            var (s0, c0) = MathF.SinCos(MathF.Tau * i / wedges);
            var (s1, c1) = MathF.SinCos(MathF.Tau * (i + 1) / wedges);
            var paint = i % 2 == 0 ? odd : even;
            Vector3 tip = new(0, top, 0);
            Vector3 a = new(s0 * radius, top - drop, c0 * radius);
            Vector3 b = new(s1 * radius, top - drop, c1 * radius);
            Vector3 low = new(0, -0.16f, 0);
            mesh.Triangle(tip, a, b, paint);
            mesh.Triangle(tip, b, a, paint.Shade(0.8f));
            mesh.Sheet(b + low, b, a, a + low, paint);
        }
    }

    /// A flag on a wall. It hangs down from its origin and reaches forwards.
    static void BannerShape(MeshBuilder mesh)
    {
        var cloth = Paint.Hex("FFFFFF").Tinted;
        mesh.Beam(new(0, 0, 0), new(0, 0.25f, 1.25f), 0.06f, 0.06f, Pole, 0);
        mesh.Beam(new(0, -3.6f, 0), new(0, -3.35f, 1.25f), 0.05f, 0.05f, Pole, 0);
        mesh.Sheet(new(0, -3.45f, 0.25f), new(0, 0.0f, 0.25f), new(0, 0.2f, 1.2f), new(0, -3.3f, 1.2f), cloth);
        foreach (var x in new[] { -0.015f, 0.015f })
            mesh.Sheet(new(x, -2.3f, 0.45f), new(x, -1.7f, 0.72f), new(x, -2.2f, 1.0f), new(x, -2.8f, 0.72f), Palette.Cream);
    }

    static void PostBoxShape(MeshBuilder mesh)
    {
        mesh.Block(0, 0, 0, 0.62f, 1.15f, 0.5f, Paint.Hex("F2B544"), 0.12f);
        mesh.Block(0, 0.82f, 0.25f, 0.4f, 0.06f, 0.03f, Palette.Iron, 0);
        mesh.Block(0, 0, 0, 0.5f, 0.08f, 0.4f, Palette.Iron, 0);
    }
}
