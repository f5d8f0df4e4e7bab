namespace Art.City;

public static class Traffic
{
    public static readonly Vector3[] Colors =
    [
        Tint("F4EFE4"),
        Tint("E8604C"),
        Tint("2B8C94"),
        Tint("F2B544"),
        Tint("46566B"),
        Tint("C9D3D6"),
        Tint("8C3F4D"),
        Tint("6FA8C9"),
    ];

    const float VanBonnet = 1.16f;

    /// As for `Hull`.
    static readonly Vector4[] VanStations =
    [
        new(-2.5f, 0.9f, 0.4f, 2.15f),
        new(-2.4f, 0.97f, 0.32f, 2.24f),
        new(0.9f, 0.97f, 0.32f, 2.24f),
        new(1.35f, 0.95f, 0.32f, 2.02f),
        new(1.95f, 0.94f, 0.32f, VanBonnet),
        new(2.4f, 0.9f, 0.34f, 0.98f),
        new(2.5f, 0.8f, 0.42f, 0.84f),
    ];

    public static readonly Thing Compact = Car("Compact", 4.1f, 1.5f, 0.42f);
    public static readonly Thing Estate = Car("Estate", 4.7f, 1.48f, 0.55f); // any higher, and heroes could not leap over it
    public static readonly Thing Van = new(
        560,
        VanShape,
        Solid([.. VanStations.Select(s => new Vector3(s.X, s.Y, MathF.Min(s.W, VanBonnet)))]),
        Solid([.. VanStations[..5].Select(s => new Vector3(s.X, s.Y, s.W))])
    )
    {
        Name = "Van",
    };
    public static readonly Thing Bus = new(700, BusShape, Body.Block(2.5f, 3, 11) with { Matter = Matter.Car }) { Name = "Bus" };
    public static readonly Thing[] All = [Compact, Estate, Van, Bus];

    /// The body below a line of stations: z, half width, height. The line must be convex.
    static Body Solid(ReadOnlySpan<Vector3> stations)
    {
        const float flat = 0.9f; // the share of its width up to which a roof is level
        var corners = new List<Vector3>();
        foreach (var s in stations)
            corners.AddRange([new(s.Y, 0, s.X), new(s.Y * flat, s.Z, s.X)]);
        return Body.Hull([.. corners]) with { Matter = Matter.Car };
    }

    public static Vector3 Tint(string hex)
    {
        var rgba = Paint.Hex(hex).Rgba;
        return new Vector3(rgba & 255, rgba >> 8 & 255, rgba >> 16 & 255) / 255;
    }

    public static void Park(Site site, float x, float y, float z, float yaw) =>
        site.Place(site.Luck.Pick(Compact, Estate, Compact, Van), x, y, z, yaw, 1, site.Luck.Pick(Colors));

    static readonly Paint Coat = Paint.Hex("FFFFFF", Kind.Metal).Tinted;
    static readonly Paint Glass = Paint.Hex("24323E", Kind.CarGlass).On();
    static readonly Paint Tyre = Paint.Hex("23272D");
    static readonly Paint Hub = Paint.Hex("B9C2C6");
    static readonly Paint FrontLight = Paint.Light("FFF0CC", 5).On();
    static readonly Paint BackLight = Paint.Light("FF3B2A", 3).On();
    static readonly Paint Trim = Paint.Hex("39434C");

    /// Stations from back to front: z, half width, floor, roof line.
    static void Hull(MeshBuilder mesh, ReadOnlySpan<Vector4> stations, Paint paint, float round)
    {
        const int points = 16;
        var rows = new Vector3[stations.Length + 2][];
        for (var j = 0; j < stations.Length; j++)
        {
            var s = stations[j];
            var row = rows[j + 1] = new Vector3[points];
            for (var i = 0; i < points; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / points);
                float x = Square(sin, round) * s.Y;
                float y = Square(cos, round) * (s.W - s.Z) / 2 + (s.W + s.Z) / 2;
                row[i] = new Vector3(x, y, s.X);
            }
        }
        Vector3 back = new(0, (stations[0].Z + stations[0].W) / 2, stations[0].X);
        Vector3 front = new(0, (stations[^1].Z + stations[^1].W) / 2, stations[^1].X);
        rows[0] = [.. Enumerable.Repeat(back, points)];
        rows[^1] = [.. Enumerable.Repeat(front, points)];
        mesh.Skin(rows, paint, closed: true);
        static float Square(float v, float power) => MathF.Sign(v) * MathF.Pow(MathF.Abs(v), power);
    }

    /// Stations from back to front: z, half width, roof line. A shell in the body's colour, with windows set into it.
    static void Cabin(MeshBuilder mesh, Vector3[] stations)
    {
        const float floor = 0.6f;
        void Patch(float zFrom, float zTo, float from, float to, Paint paint, float proud)
        {
            const int across = 7;
            const int along = 5;
            var rows = new Vector3[along][];
            for (var j = 0; j < along; j++)
            {
                var z = zFrom + (zTo - zFrom) * j / (along - 1);
                var k = 0;
                while (k + 2 < stations.Length && stations[k + 1].X < z)
                    k++;
                var s = Vector3.Lerp(
                    stations[k],
                    stations[k + 1],
                    Math.Clamp((z - stations[k].X) / (stations[k + 1].X - stations[k].X), 0, 1)
                );
                rows[j] = new Vector3[across];
                for (var i = 0; i < across; i++)
                {
                    var (sin, cos) = MathF.SinCos((from + (to - from) * i / (across - 1)) * MathF.PI / 180);
                    float x = MathF.Sign(sin) * MathF.Pow(MathF.Abs(sin), 0.42f);
                    float y = MathF.Sign(cos) * MathF.Pow(MathF.Abs(cos), 0.42f);
                    rows[j][i] = new Vector3(x * (s.Y + proud) * (1 - 0.1f * Math.Max(y, 0)), floor + (s.Z - floor + proud) * y, z);
                }
            }
            mesh.Skin(rows, paint);
        }
        float back = stations[0].X;
        float rear = stations[1].X;
        float post = stations[2].X;
        float front = stations[3].X;
        float nose = stations[4].X;
        for (var k = 0; k < 4; k++)
            Patch(stations[k].X, stations[k + 1].X, -90, 90, Coat, 0);
        Patch(back + 0.12f, rear - 0.03f, -38, 38, Glass, 0.012f);
        Patch(front + 0.05f, nose - 0.12f, -39, 39, Glass, 0.012f);
        foreach (var side in new[] { -1, 1 })
        {
            float low = side > 0 ? 49 : -76;
            float high = side > 0 ? 76 : -49;
            Patch(rear + 0.02f, post - 0.04f, low, high, Glass, 0.014f);
            Patch(post + 0.04f, front + 0.22f, low, high, Glass, 0.014f);
        }
    }

    static void Wheels(MeshBuilder mesh, float halfWidth, float front, float back, float radius)
    {
        foreach (var x in new[] { -halfWidth, halfWidth })
        foreach (var z in new[] { front, back })
        {
            var keep = mesh.At;
            var side = MathF.Sign(x);
            mesh.At = new Frame(keep.Point(x, radius, z), keep.Y * -side, keep.X * side, keep.Z); // y out of the car
            mesh.Lathe(default, [new(radius, -0.16f), new(radius, 0.02f), new(radius * 0.8f, 0.07f), new(radius * 0.62f, 0.05f)], 14, Tyre);
            mesh.Lathe(default, [new(radius * 0.62f, 0.05f), new(radius * 0.5f, 0.02f), new(0, 0.06f)], 10, Hub);
            mesh.At = keep;
        }
    }

    static Thing Car(string name, float length, float height, float tail)
    {
        float h = length / 2;
        float w = 0.89f;
        Vector4[] hull =
        [
            new(-h, w * 0.80f, 0.36f, 0.74f),
            new(-h + 0.14f, w * 0.95f, 0.26f, 0.86f),
            new(-h + 0.7f, w, 0.22f, 0.90f),
            new(0, w, 0.22f, 0.88f),
            new(h - 1.1f, w, 0.22f, 0.84f),
            new(h - 0.35f, w * 0.96f, 0.24f, 0.74f),
            new(h - 0.06f, w * 0.85f, 0.32f, 0.62f),
        ];
        Vector3[] cabin =
        [
            new(-h + 0.2f, w * 0.86f, 0.84f),
            new(-h + 0.2f + tail, w * 0.80f, height - 0.06f),
            new(-0.35f, w * 0.80f, height),
            new(0.3f, w * 0.79f, height - 0.05f),
            new(1.2f, w * 0.88f, 0.83f),
        ];
        return new(520, mesh => CarShape(mesh, hull, cabin, h, w), Solid([.. hull.Select(s => new Vector3(s.X, s.Y, s.W))]), Solid(cabin))
        {
            Name = name,
        };
    }

    static void CarShape(MeshBuilder mesh, Vector4[] hull, Vector3[] cabin, float h, float w)
    {
        Hull(mesh, hull, Coat, 0.42f);
        Cabin(mesh, cabin);
        foreach (var side in new[] { -1, 1 })
        {
            mesh.Block(side * 0.62f, 0.56f, h - 0.2f, 0.3f, 0.13f, 0.2f, FrontLight);
            mesh.Block(side * 0.62f, 0.62f, -h + 0.1f, 0.32f, 0.12f, 0.16f, BackLight);
            mesh.Block(side * (w + 0.08f), 0.88f, 0.75f, 0.18f, 0.13f, 0.1f, Coat);
        }
        mesh.Block(0, 0.26f, 0, 1.66f, 0.16f, 2 * h - 0.12f, Trim, 0.05f);
        Wheels(mesh, w - 0.03f, h - 0.82f, -h + 0.82f, 0.33f);
    }

    static void VanShape(MeshBuilder mesh)
    {
        Hull(mesh, VanStations, Coat, 0.3f);
        mesh.At = Frame.At(new Vector3(0, 1.62f, 1.66f)).Lean(-0.6f);
        mesh.Block(0, -0.42f, 0, 1.62f, 0.84f, 0.08f, Glass, 0.03f);
        mesh.At = Frame.World;
        mesh.Block(0, 1.3f, 0.85f, 1.97f, 0.6f, 0.75f, Glass, 0.05f);
        var livery = Paint.Hex("E4E4E4").Laid(Pattern.Livery).On();
        const float aside = 0.975f;
        mesh.Quad(
            new(aside, 0.85f, -2.1f),
            new(aside, 1.8f, -2.1f),
            new(aside, 1.8f, 0.2f),
            new(aside, 0.85f, 0.2f),
            livery,
            new(0.02f),
            new(1.98f, 0.98f)
        );
        mesh.Quad(
            new(-aside, 0.85f, 0.2f),
            new(-aside, 1.8f, 0.2f),
            new(-aside, 1.8f, -2.1f),
            new(-aside, 0.85f, -2.1f),
            livery,
            new(1.98f, 0.02f),
            new(0.02f, 0.98f)
        );
        foreach (var side in new[] { -1, 1 })
        {
            mesh.Block(side * 0.68f, 0.7f, 2.38f, 0.26f, 0.16f, 0.2f, FrontLight);
            mesh.Block(side * 0.7f, 0.8f, -2.41f, 0.18f, 0.4f, 0.2f, BackLight); // deep enough to be kept in the plainer shapes
        }
        Wheels(mesh, 0.93f, 1.6f, -1.55f, 0.36f);
    }

    static void BusShape(MeshBuilder mesh)
    {
        var coral = Paint.Hex("E8604C", Kind.Metal).On();
        Hull(
            mesh,
            [
                new(-5.5f, 1.12f, 0.45f, 2.9f),
                new(-5.35f, 1.24f, 0.34f, 3.0f),
                new(5.3f, 1.24f, 0.34f, 3.0f),
                new(5.5f, 1.12f, 0.45f, 2.85f),
            ],
            Paint.Hex("F4EFE4", Kind.Metal),
            0.22f
        );
        mesh.Block(0, 0.42f, 0, 2.52f, 0.62f, 10.7f, coral, 0.06f);
        for (var i = 0; i < 6; i++)
            mesh.Block(0, 1.32f, -4.4f + i * 1.72f, 2.52f, 1.02f, 1.56f, Glass, 0.05f);
        mesh.Block(0, 1.15f, 5.42f, 2.1f, 1.3f, 0.12f, Glass, 0.04f);
        mesh.Block(0, 2.52f, 5.43f, 1.5f, 0.24f, 0.12f, Paint.Light("FFC45A", 6));
        mesh.Block(0, 2.98f, -2.2f, 1.7f, 0.26f, 3, Paint.Hex("C9D3D6"), 0.08f);
        foreach (var side in new[] { -1, 1 })
        {
            mesh.Block(side * 0.92f, 0.6f, 5.44f, 0.3f, 0.18f, 0.14f, FrontLight);
            mesh.Block(side * 0.98f, 0.9f, -5.46f, 0.16f, 0.5f, 0.12f, BackLight);
        }
        Wheels(mesh, 1.26f, 3.4f, -3.1f, 0.46f);
    }
}
