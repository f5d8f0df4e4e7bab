namespace Art.City;

/// Sea, boats, far shores and clouds.
public static class Surroundings
{
    public const float SeaLevel = -2.2f;
    public const int CloudCount = 24;
    const float Edge = 820; // metres from the middle of the playable area to its borders
    const float Thick = 5; // half the thickness of the borders' solid bodies in metres
    const float Wading = 0.55f; // metres

    public static void Build(Site site)
    {
        var mesh = site.Mesh;
        Sea(mesh);
        site.Box(Matter.Seabed, new(-Edge, SeaLevel - 6, -Edge - 100), new(Edge, SeaLevel - Wading, Edge - 100));
        foreach (var side in new[] { -1, 1 })
        {
            site.Box(Matter.Barrier, new(side * Edge - Thick, -10, -Edge - 100), new(side * Edge + Thick, 400, Edge - 100));
            site.Box(Matter.Barrier, new(-Edge, -10, side * Edge - 100 - Thick), new(Edge, 400, side * Edge - 100 + Thick));
        }

        Ridge(mesh, 2300, 90, 3, Paint.Hex("6F9A62"), -0.42f, 0.42f);
        Ridge(mesh, 3300, 260, 5, Paint.Hex("5E8F7C"), -0.36f, 0.37f);
        Ridge(mesh, 5200, 620, 8, Paint.Hex("6C87A8"), -0.34f, 0.30f);
        FarTown(mesh, site.Luck);
    }

    /// Metres from a place over the sea to the border of the playable area.
    public static float ToEnd(Vector3 at) => Edge - Thick - MathF.Max(MathF.Abs(at.X), MathF.Abs(at.Z + 100));

    /// Builds the sea. Near the town it is made of small squares, because one huge triangle below the camera would lose its depth.
    static void Sea(MeshBuilder mesh)
    {
        float[] lines = [-8500, -5200, -3400, -2300, -1600, -1100, -750, -500, -250, 0, 250, 500, 750, 1100, 1600, 2300, 3400, 5200, 8500];
        var water = Paint.Hex("1478A0", Kind.Water);
        for (var i = 0; i + 1 < lines.Length; i++)
        for (var j = 0; j + 1 < lines.Length; j++)
        {
            float west = lines[i];
            float east = lines[i + 1];
            float south = lines[j];
            float north = lines[j + 1];
            var inland = west >= -250 && east <= 250 && south >= -250 && north <= 500;
            if (!inland)
                mesh.Floor([new(west, south), new(west, north), new(east, north), new(east, south)], SeaLevel, water);
        }
    }

    /// Hills around the north. `from` and `to` are shares of the full circle, clockwise; 0 is north.
    static void Ridge(MeshBuilder mesh, float radius, float height, uint seed, Paint paint, float from, float to)
    {
        const int steps = 151;
        const int rows = 7;
        var grid = new Vector3[rows][];
        for (var j = 0; j < rows; j++)
        {
            grid[j] = new Vector3[steps];
            for (var i = 0; i < steps; i++)
            {
                var turn = from + (to - from) * i / (steps - 1);
                var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
                var ends = MathF.Min(1, MathF.Min(i, steps - 1 - i) / 14f);
                var rough =
                    0.5f
                    + 0.27f * MathF.Sin(turn * 31 + seed)
                    + 0.2f * MathF.Sin(turn * 67 + seed * 2.3f)
                    + 0.1f * MathF.Sin(turn * 141 + seed * 5.1f);
                var t = j / (rows - 1f);
                var slope = MathF.Pow(t, 1.25f);
                var crag = 1 + 0.06f * MathF.Sin(i * 1.9f + j * 2.7f) * t;
                var r = radius + t * height * 2.1f;
                grid[j][i] = new Vector3(sin * r, SeaLevel - 4 + Math.Max(rough, 0.08f) * height * slope * ends * crag, cos * r);
            }
        }
        mesh.Skin(grid, paint, paintAt: (i, j) => paint.Mix(Paint.Hex("C9D3B0"), j == rows - 1 ? 0.25f : 0));
    }

    /// Gulls in loose flocks over the shore and the roofs.
    internal static IEnumerable<Fleet.Course> Gulls(Luck luck)
    {
        for (var flock = 0; flock < 34; flock++)
        {
            var isOverSea = flock % 2 == 0;
            var p = Plan.At(
                luck.Between(-460, 460),
                isOverSea ? luck.Between(-520, -330) : luck.Between(-300, 480),
                isOverSea ? luck.Between(8, 40) : luck.Between(40, 95)
            ).Origin;
            var speed = luck.Pick(-7, 7);
            var start = luck.Next();
            var radius = luck.Between(18, 42);
            for (var i = luck.Below(6) + 2; i >= 0; i--)
                yield return new(
                    SeaThings.Gull,
                    p + new Vector3(luck.Between(-9, 9), luck.Between(-4, 4), luck.Between(-9, 9)),
                    new(radius, radius * 0.8f),
                    speed,
                    start + luck.Between(0, 0.12f),
                    luck.Between(0.9f, 1.5f),
                    Vector3.One
                );
        }
    }

    static void FarTown(MeshBuilder mesh, Luck luck)
    {
        string[] colors = ["B9C3CE", "C6C9CC", "CDBFB4", "A9BACA"];
        for (var i = 0; i < 620; i++)
        {
            var cluster = i % 3;
            var off = luck.Next() + luck.Next() - 1;
            var turn =
                (
                    cluster == 0 ? 0.55f
                    : cluster == 1 ? -0.75f
                    : 1.35f
                )
                + off * 0.45f;
            var radius = luck.Between(2315, 2400);
            var height = luck.Between(8, 26) + (70 * MathF.Pow(luck.Next(), 6) + 25 * luck.Next()) * MathF.Exp(-off * off * 14);
            var (sin, cos) = MathF.SinCos(turn);
            mesh.At = Frame.At(new Vector3(sin * radius, -3, cos * radius), turn);
            mesh.Block(0, 0, 0, luck.Between(12, 26), height + 6, 16, Paint.Hex(luck.Pick(colors)), 0, Hidden.Below | Hidden.Front);
        }
        mesh.At = Frame.World;
    }

    internal static IEnumerable<Fleet.Course> Boats(Luck luck)
    {
        Vector3[] sails = [Traffic.Tint("FFFFFF"), Traffic.Tint("F28B6C"), Traffic.Tint("F7D27A"), Traffic.Tint("8FD0CC")];
        // Boats in front of the beach, where they are in the usual views.
        foreach (var (along, out_, sail) in new[] { (4f, -520f, 0), (-84, -452, 1), (30, -455, 2), (-110, -505, 3) })
            yield return new(SeaThings.SailBoat, Plan.At(along, out_, SeaLevel).Origin, new(15, 9), 1.3f, luck.Next(), 1.25f, sails[sail]);
        for (var i = 0; i < 44; i++)
        {
            var turn = luck.Between(2.2f, 4.2f); // towards the south
            var radius = luck.Between(560, 1500);
            var p = new Vector3(MathF.Sin(turn) * radius, SeaLevel, MathF.Cos(turn) * radius);
            var isFast = luck.Chance(0.25f);
            var round = isFast
                ? new Vector2(luck.Between(70, 120), luck.Between(50, 80))
                : new Vector2(luck.Between(20, 60), luck.Between(12, 40));
            var room = Vector2.Distance(new(p.X, p.Z), Plan.IslandMiddle) - Plan.IslandRadius - 40;
            if (Math.Min(room, Vector2.Distance(new(p.X, p.Z), Plan.ToWorld(70, -560)) - 150) < round.X)
                continue;
            if (isFast)
                yield return new(
                    SeaThings.MotorBoat,
                    p,
                    round,
                    luck.Pick(-8, 8, 9),
                    luck.Next(),
                    1.3f,
                    luck.Pick(Traffic.Tint("E8604C"), Traffic.Tint("2B8C94"), Traffic.Tint("FFFFFF"))
                );
            else
                yield return new(
                    SeaThings.SailBoat,
                    p,
                    round,
                    luck.Between(1.2f, 2.4f),
                    luck.Next(),
                    luck.Between(1, 1.5f),
                    luck.Pick(sails)
                );
        }
        yield return new(SeaThings.Ferry, new(330, SeaLevel, -800), new(260, 60), 4, 0.1f, 1.2f, Vector3.One);
        yield return new(SeaThings.Ferry, new(-760, SeaLevel, -250), new(60, 220), -4, 0.6f, 1.2f, Vector3.One);
    }

    /// A cloud with a flat base: large balls in the middle, smaller ones towards the ends and on top.
    public static void Cloud(Site site, int number)
    {
        var luck = new Luck((uint)number + 40);
        var turn = number * 2.39996f + 0.4f;
        var far = 2900 + 4600 * luck.Next();
        float height = far * luck.Between(0.09f, 0.2f) + 120;
        float size = far * luck.Between(0.045f, 0.095f);
        var (sin, cos) = MathF.SinCos(turn);
        var frame = Frame.At(new Vector3(sin * far, height, cos * far), turn).Scale(size);
        var peak = luck.Between(-0.8f, 0.8f);
        var balls = new Blob.Ball[22];
        for (var k = 0; k < balls.Length; k++)
        {
            var x = luck.Between(-2.5f, 2.5f);
            var bulk = MathF.Exp(-(x - peak) * (x - peak) * 0.55f);
            var r = (0.22f + 0.42f * bulk) * luck.Between(0.75f, 1.2f);
            balls[k] = new(new Vector3(x, luck.Next() * 1.15f * bulk + r * 0.3f, luck.Between(-0.35f, 0.35f)), r);
        }
        SoftShape.Add(
            site.Mesh,
            frame,
            new(-3.4f, -0.3f, -1.5f),
            new(3.4f, 2.2f, 1.5f),
            0.19f,
            p => SoftShape.Balls(p, balls, 0.16f, 0),
            Paint.Hex("A7BAE2", Kind.Cloud),
            Paint.Hex("FFFFFF", Kind.Cloud)
        );
    }
}
