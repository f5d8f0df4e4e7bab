namespace Art.City;

/// Plants and things on lawns and behind houses.
public static class GardenThings
{
    static readonly Paint Wood = Paint.Hex("9A6B48").Laid(Pattern.Grain);
    static readonly Paint Dark = Paint.Hex("5A4038").Laid(Pattern.Grain);
    static readonly Paint Soil = Paint.Hex("5C4436");
    static readonly Vector3[] Blossoms = [Traffic.Tint("FFF4DC"), Traffic.Tint("F2B544"), Traffic.Tint("F2748C"), Traffic.Tint("B98BE8")];
    static readonly string[] Cloths = ["F4E9D8", "E8A0A8", "9CC9C0", "F2B544", "A9C4E6"];

    public static readonly Thing Tuft = new(60, mesh => Blades(mesh, 11, 0.34f));

    /// A piece of grass, two metres square.
    public static readonly Thing Sward = new(45, SwardShape) { IsFine = true };
    public static readonly Thing Flowers = new(95, FlowersShape);
    public static readonly Thing Bed = new(160, BedShape) { Spread = 1.7f };
    public static readonly Thing Barrel = new(180, BarrelShape, Body.Post(0.36f, 1));
    public static readonly Thing Logs = new(
        200,
        LogsShape,
        Body.Hull([
            .. new[] { -0.35f, 0.35f }.SelectMany(z => new Vector3[] { new(0.95f, 0, z), new(0.95f, 0.25f, z), new(0.54f, 0.97f, z) }),
        ])
    );
    public static readonly Thing Laundry = new(260, LaundryShape);

    /// Adds grass and flowers to a lawn, in loose groups. `ground` returns the height, or null where nothing grows.
    public static void Meadow(Site site, Vector2 from, Vector2 to, int count, Func<Vector2, float?> ground)
    {
        for (var x = from.X; x < to.X; x += 2)
        for (var z = from.Y; z < to.Y; z += 2)
            if (ground(new(x, z)) is { } height)
                site.Place(Sward, new Vector3(x, height, z), (int)(x + z) % 4 * MathF.PI / 2);
        var luck = site.Company;
        for (var i = 0; i < count; i++)
        {
            var drift = new Vector2(luck.Between(from.X, to.X), luck.Between(from.Y, to.Y));
            var blossom = luck.Pick(Blossoms);
            var blooms = luck.Chance(0.4f);
            for (var k = 0; k < 9; k++)
            {
                var p = drift + new Vector2(luck.Between(-1.6f, 1.6f), luck.Between(-1.6f, 1.6f));
                if (ground(p) is { } height)
                    site.Place(
                        blooms && k < 4 ? Flowers : Tuft,
                        new Vector3(p.X, height, p.Y),
                        luck.Next() * 6,
                        luck.Between(0.7f, 1.3f),
                        blossom
                    );
            }
        }
    }

    /// Adds garden things around a house of the village, against its walls. The frame's z faces the lane.
    public static void Yard(Site site, Frame frame, float width, float depth, Func<Vector2, float> ground)
    {
        var luck = site.Company;
        var yaw = MathF.Atan2(frame.Z.X, frame.Z.Z);
        float x = width / 2;
        float z = depth / 2;
        foreach (var side in new[] { -1, 1 })
        {
            var blossom = luck.Pick(Blossoms);
            for (var i = 0; i < 3; i++)
                Put(Flowers, side * (1.5f + i * 0.85f), z + 0.45f, luck.Next() * 6, 1.25f, blossom);
            var kind = luck.Next();
            if (kind < 0.3f)
                Put(Logs, side * (x + 0.55f), luck.Between(-1, 1), yaw + MathF.PI / 2);
            else if (kind < 0.55f)
                Put(Barrel, side * (x + 0.5f), z - 0.6f, 0);
            else if (kind < 0.8f)
                Put(Bed, side * (x + 1.4f), luck.Between(-1, 0.5f), yaw + MathF.PI / 2);
        }
        if (luck.Chance(0.4f))
            Put(Laundry, luck.Between(-0.5f, 0.5f), -z - 1.8f, yaw);

        void Put(Thing thing, float x, float z, float yaw, float size = 1, Vector3? tint = null)
        {
            var p = frame.Point(x, 0, z);
            site.Place(thing, p with { Y = ground(new(p.X, p.Z)) }, yaw, size, tint);
        }
    }

    static void SwardShape(MeshBuilder mesh)
    {
        var luck = new Luck(3);
        Paint low = Paint.Hex("5C8A3E", Kind.Leaf);
        Paint high = Paint.Hex("93BD5C", Kind.Leaf);
        mesh.Give = 60;
        for (var i = 0; i < 160; i++)
        {
            Vector3 foot = new(luck.Between(-1.1f, 1.1f), -0.02f, luck.Between(-1.1f, 1.1f));
            Vector3 rise = new(luck.Between(-0.06f, 0.06f), luck.Between(0.07f, 0.17f), luck.Between(-0.06f, 0.06f));
            var (sin, cos) = MathF.SinCos(luck.Next() * MathF.Tau);
            var aside = new Vector3(cos, 0, sin) * 0.016f;
            mesh.Blade(foot - aside, foot + aside, foot + rise, low, high);
        }
        mesh.Give = 0;
    }

    static void Blades(MeshBuilder mesh, int count, float size)
    {
        mesh.Give = 120;
        var luck = new Luck((uint)count);
        Paint low = Paint.Hex("4F8A4A", Kind.Leaf);
        Paint high = Paint.Hex("A9CC5E", Kind.Leaf);
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var reach = 0.06f * MathF.Sqrt(i);
            Vector3 foot = new(sin * reach, 0, cos * reach);
            Vector3 tip = foot + new Vector3(sin * reach * 0.9f, size * luck.Between(0.6f, 1), cos * reach * 0.9f);
            Vector3 side = new(cos * 0.035f, 0, -sin * 0.035f);
            mesh.Blade(foot - side, foot + side, tip, low, high);
        }
    }

    static void FlowersShape(MeshBuilder mesh)
    {
        Blades(mesh, 8, 0.26f);
        Paint petal = Paint.Hex("FFFFFF", Kind.Leaf).Tinted;
        Paint heart = Paint.Hex("F2A03C", Kind.Leaf);
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.5f + 0.6f);
            Vector3 at = new(sin * 0.17f, 0.27f + 0.05f * (i % 3), cos * 0.17f);
            mesh.Lathe(at, [new(0, 0), new(0.075f, 0.035f), new(0, 0.045f)], 6, petal);
            mesh.Lathe(at + new Vector3(0, 0.035f, 0), [new(0.028f, 0), new(0, 0.03f)], 5, heart);
        }
    }

    /// Cabbages and a pumpkin.
    static void BedShape(MeshBuilder mesh)
    {
        mesh.Block(0, -0.3f, 0, 3, 0.46f, 1.5f, Dark, 0.05f);
        mesh.Block(0, 0.1f, 0, 2.8f, 0.1f, 1.3f, Soil, 0.02f);
        for (var i = 0; i < 8; i++)
        {
            Vector3 at = new(-1.05f + i % 4 * 0.7f, 0.3f, i < 4 ? -0.32f : 0.32f);
            if (i % 3 == 2)
                Blob.Add(
                    mesh,
                    [new(at, 0.2f), new(at + new Vector3(0.1f, -0.02f, 0), 0.17f), new(at - new Vector3(0.1f, 0.02f, 0), 0.17f)],
                    2,
                    Paint.Hex("D9692E"),
                    Paint.Hex("F29A3C"),
                    crease: 0.2f
                );
            else
                Blob.Add(
                    mesh,
                    [new(at, 0.17f), new(at + new Vector3(0.08f, -0.05f, 0.06f), 0.16f), new(at - new Vector3(0.07f, 0.05f, 0.05f), 0.16f)],
                    2,
                    Paint.Hex("3F7F4A", Kind.Leaf),
                    Paint.Hex("A5CC74", Kind.Leaf),
                    crease: 0.2f
                );
        }
    }

    static void BarrelShape(MeshBuilder mesh)
    {
        mesh.Lathe(
            default,
            [new(0.3f, -0.3f), new(0.38f, 0.45f), new(0.31f, 0.98f), new(0.27f, 0.98f), new(0.26f, 0.9f), new(0, 0.9f)],
            14,
            Wood,
            smooth: false
        );
        foreach (var y in new[] { 0.2f, 0.74f })
            mesh.Lathe(new(0, y, 0), [new(0.365f, 0), new(0.385f, 0.04f), new(0.365f, 0.09f)], 14, Palette.Iron);
    }

    static void LogsShape(MeshBuilder mesh)
    {
        for (var row = 0; row < 4; row++)
        for (var i = 0; i < 7 - row; i++)
        {
            var x = (i - (6 - row) / 2f) * 0.27f;
            // Y runs along the log.
            mesh.At = new Frame(new(x, 0.13f + row * 0.235f, -0.33f - 0.03f * (i % 2)), Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitY);
            mesh.Cylinder(default, 0.135f, 0.68f, 8, Wood.Shade(0.85f + 0.08f * ((i + row) % 3)), 0.015f);
        }
        mesh.At = Frame.World;
    }

    /// Cloths on a sagging line between two posts, moved by the wind.
    static void LaundryShape(MeshBuilder mesh)
    {
        const float half = 2.6f;
        const float height = 2.1f;
        mesh.KeepsThin = true;
        foreach (var x in new[] { -half, half })
            mesh.Block(x, -0.4f, 0, 0.12f, height + 0.5f, 0.12f, Dark, 0.02f);
        mesh.KeepsThin = false;
        float Line(float x) => height - 0.22f * (1 - x * x / (half * half));
        mesh.Tube(
            [.. Enumerable.Range(0, 9).Select(i => -half + i * half / 4).Select(x => new Vector3(x, Line(x), 0))],
            0.014f,
            4,
            Palette.Cream
        );
        for (var i = 0; i < 5; i++)
        {
            float from = -2.2f + i * 0.9f;
            float to = from + 0.72f;
            float drop = i % 2 == 0 ? 0.95f : 0.65f;
            var cloth = Paint.Hex(Cloths[i], Kind.Leaf);
            var rows = new Vector3[5][];
            for (var j = 0; j < rows.Length; j++)
                rows[j] =
                [
                    .. Enumerable
                        .Range(0, 4)
                        .Select(k => from + (to - from) * k / 3)
                        .Select(x => new Vector3(x, Line(x) - drop * (4 - j) / 4, 0.1f * MathF.Sin(x * 5 + j * 0.9f) * (4 - j) / 4)),
                ];
            foreach (var isBack in new[] { false, true }) // the free edge goes farthest with the wind
            {
                mesh.Skin(rows, cloth, paintAt: (_, j) => cloth with { CellHeight = (byte)((4 - j) * 22) });
                foreach (var row in rows)
                    Array.Reverse(row);
            }
        }
    }
}
