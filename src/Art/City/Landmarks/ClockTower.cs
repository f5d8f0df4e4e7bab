namespace Art.City;

/// A tower that floats a hand's breadth above its base, with light in the gap.
public static class ClockTower
{
    // Sizes in metres.
    const float Gap = 0.45f;
    const float Foot = 1.6f;
    const float Size = 1.28f; // a factor for the whole tower
    static readonly Paint Stone = Paint.Hex("A69FB5").Laid(Pattern.Ashlar);
    static readonly Paint Dark = Paint.Hex("4A3A55");
    static readonly Paint Plaster = Paint.Hex("E4D8D0");
    static readonly Paint Slate = Paint.Hex("5A548E", Kind.RoofTiles).Laid(Pattern.Slates);
    static readonly Paint Gold = Paint.Hex("E3B75C");
    static readonly Paint Spell = Paint.Light("9A62FF", 25);
    static readonly Paint Face = Paint.Light("FFE3A0", 6);

    public static void Build(Site site, Vector3 at)
    {
        var mesh = site.Mesh;
        var frame = mesh.At = Frame.At(at, 0.5f).Scale(Size);
        var middle = new Vector2(at.X, at.Z);
        for (var i = 0; i < 3; i++)
        {
            var rise = 0.42f + (i == 2 ? Foot - 1.26f : 0);
            mesh.Cylinder(new(0, i * 0.42f, 0), 12 - i * 1.3f, rise, 40, i % 2 == 0 ? Stone : Stone.Shade(0.9f), 0.08f);
            site.Solids.Add(
                Solid.Prism(Matter.Pavement, Outline.Circle(middle, (12 - i * 1.3f) * Size, 16), at.Y - 1, at.Y + (i * 0.42f + rise) * Size)
            );
        }
        mesh.Cylinder(new(0, Foot - 0.02f, 0), 7.4f, 0.06f, 40, Spell, 0);
        for (var i = 0; i < 12; i++) // signs on the lowest step
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            mesh.At = Frame.At(frame.Point(sin * 10.3f, 0.86f, cos * 10.3f), i * MathF.Tau / 12 + 0.5f);
            mesh.Block(0, 0, 0, 0.16f, 0.05f, 0.7f, Spell, 0);
            if (i % 2 == 0)
                mesh.Block(0, 0, 0, 0.6f, 0.05f, 0.16f, Spell, 0);
        }
        for (var i = 0; i < 6; i++)
            site.Lamp(frame.Point(MathF.Sin(i) * 8, 1.2f, MathF.Cos(i) * 8), new Vector3(0.55f, 0.35f, 1) * 1.2f, 15);

        // The floating part leans a little.
        var tower = frame.Move(0, Foot + Gap, 0).Tilt(0.025f);
        var y = 0f;
        mesh.At = tower;
        mesh.Lathe(default, [new(0, 0), new(6.2f, 0), new(7.2f, 0.5f), new(7.2f, 1.6f), new(6.4f, 2.0f)], 8, Stone);
        y = 2;
        y = Stage(site, tower, y, 12, 6.3f, 5.7f, Stone.Shade(1.1f), 0.10f);
        y = Stage(site, tower, y, 9, 5.9f, 5.6f, Plaster, 0.03f);
        mesh.At = tower;
        mesh.Lathe(new(0, y, 0), [new(5.6f, -0.6f), new(7.4f, 0), new(7.4f, 0.7f), new(6.6f, 0.9f)], 8, Dark);
        y += 0.9f;
        Clock(site, tower, y);
        y += 9;
        mesh.At = tower;
        mesh.Lathe(new(0, y, 0), [new(6.4f, -0.4f), new(8.2f, 0), new(8.2f, 0.5f)], 8, Dark);
        var spire = tower.Move(0, y + 0.4f, 0);
        Spire(mesh, spire);
        for (var i = 0; i < 4; i++) // four solid parts, because the spire is slimmer than a cone
            site.Solids.Add(Solid.Hull(Matter.House, spire, [.. SpireRing(i / 4f), .. SpireRing((i + 1) / 4f)]));

        // Lights that rise round the tower.
        for (var i = 0; i < 46; i++)
        {
            var turn = i * 2.4f;
            var reach = 10 + 15 * MathF.Abs(MathF.Sin(i * 3.1f));
            mesh.At = Frame.At(frame.Point(MathF.Sin(turn) * reach, 3 + i * 0.85f, MathF.Cos(turn) * reach));
            mesh.Lathe(
                default,
                [new(0, -0.3f), new(0.26f, -0.12f), new(0.26f, 0.12f), new(0, 0.3f)],
                8,
                i % 3 == 0 ? Spell : Paint.Light("FFC45E", 11),
                smooth: true
            );
        }

        // Stones that float around the tower.
        for (var i = 0; i < 9; i++)
        {
            var turn = i * 2.4f;
            var size = 0.35f + 0.5f * MathF.Abs(MathF.Sin(i * 1.7f));
            mesh.At = Frame
                .At(frame.Point(MathF.Sin(turn) * (8.6f + i % 3), 2.6f + 1.9f * (i % 4), MathF.Cos(turn) * (8.6f + i % 3)), turn)
                .Tilt(i)
                .Lean(i * 0.7f);
            mesh.Block(0, 0, 0, size * 1.5f, size, size * 1.2f, Stone.Shade(0.9f), 0.16f);
        }
        mesh.At = Frame.World;
        site.Footprints.Add((Outline.Circle(middle, 7, 8), at.Y + 34));
        void Stack(float radius, float from, float to) =>
            site.Solids.Add(
                Solid.Prism(
                    Matter.House,
                    Outline.Circle(middle, radius * Size, 8, 0.5f + MathF.Tau / 16),
                    at.Y + (Foot + Gap + from) * Size,
                    at.Y + (Foot + Gap + to) * Size
                )
            );
        Stack(7.2f, 0.2f, 1.9f);
        Stack(6.2f, 0, 23);
        Stack(7.6f, 23, 33);
    }

    /// Eight walls with windows, timber at the corners.
    static float Stage(Site site, Frame tower, float from, float height, float low, float high, Paint wall, float twist)
    {
        var mesh = site.Mesh;
        mesh.At = tower;
        for (var i = 0; i < 8; i++)
        {
            Vector3 At(int corner, float radius, float y, float turn)
            {
                var (sin, cos) = MathF.SinCos((corner + 0.5f) * MathF.Tau / 8 + turn);
                return new Vector3(sin * radius, y, cos * radius);
            }
            Vector3 a = At(i, low, from, 0);
            Vector3 b = At(i, high, from + height, twist);
            Vector3 c = At(i + 1, high, from + height, twist);
            Vector3 d = At(i + 1, low, from, 0);
            mesh.Quad(d, c, b, a, wall.Window(Kind.Leaded, 4.6f, height / 3, 77), new(1, 0), new(0, 3));
            mesh.Beam(a, b, 0.45f, 0.45f, Dark, 0.08f);
            mesh.Beam(b, c, 0.4f, 0.4f, Dark, 0.06f);
        }
        return from + height;
    }

    static void Clock(Site site, Frame tower, float y)
    {
        var mesh = site.Mesh;
        mesh.At = tower;
        const float half = 5.6f;
        const float height = 9;
        mesh.Block(0, y, 0, half * 2, height, half * 2, Plaster, 0.4f);
        foreach (var x in new[] { -1, 1 })
        foreach (var z in new[] { -1, 1 })
            mesh.Block(x * half, y, z * half, 0.9f, height, 0.9f, Dark, 0.12f);
        for (var side = 0; side < 4; side++)
        {
            var face = tower.Move(0, y + height / 2, 0).Turn(side * MathF.PI / 2).Move(0, 0, half);
            mesh.At = new Frame(face.Origin, face.X, face.Z, -face.Y); // y comes out of the dial
            mesh.Lathe(default, [new(4.1f, 0), new(4.1f, 0.4f), new(3.5f, 0.55f), new(3.4f, 0.3f)], 32, Gold);
            mesh.Cylinder(default, 3.45f, 0.25f, 32, Face, 0);
            for (var i = 0; i < 12; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                mesh.Beam(new(sin * 2.7f, 0.3f, cos * 2.7f), new(sin * 3.2f, 0.3f, cos * 3.2f), 0.22f, 0.08f, Dark, 0);
            }
            mesh.Beam(new(0, 0.38f, 0), new(1.3f, 0.38f, -1.2f), 0.34f, 0.08f, Dark, 0);
            mesh.Beam(new(0, 0.44f, 0), new(-0.5f, 0.44f, -2.8f), 0.22f, 0.08f, Dark, 0);
            mesh.Cylinder(default, 0.35f, 0.52f, 12, Gold);
        }
        site.Lamp(0, y, 9, new Vector3(1, 0.75f, 0.4f), 14);
    }

    /// The corners of the spire, at a share of its height.
    static IEnumerable<Vector3> SpireRing(float t) => Enumerable.Range(0, 8).Select(corner => SpireAt(corner, t));

    static Vector3 SpireAt(int corner, float t)
    {
        var (sin, cos) = MathF.SinCos((corner + 0.5f) * MathF.Tau / 8);
        var radius = 8.0f * MathF.Pow(1 - t, 1.45f) + 0.12f;
        var bend = 4.2f * MathF.Pow(t, 3.4f);
        return new Vector3(sin * radius + bend, 21 * t - 2.6f * MathF.Pow(t, 6), cos * radius);
    }

    /// Eight slopes that lead to a tip, which leans to one side.
    static void Spire(MeshBuilder mesh, Frame frame)
    {
        mesh.At = frame;
        const int up = 12;
        for (var side = 0; side < 8; side++)
        {
            var rows = new Vector3[up][];
            for (var j = 0; j < up; j++)
            {
                var t = j / (up - 1f);
                rows[j] = [SpireAt(side + 1, t), Vector3.Lerp(SpireAt(side + 1, t), SpireAt(side, t), 0.5f), SpireAt(side, t)];
            }
            mesh.Skin(rows, Slate, cell: new Vector2(3, 2));
            var edge = new Vector3[up];
            for (var j = 0; j < up; j++)
                edge[j] = SpireAt(side, j / (up - 1f));
            mesh.Tube(edge, 0.17f, 5, Dark, 0.08f);
        }
        mesh.Lathe(SpireAt(0, 1) with { Z = 0 }, [new(0, -0.5f), new(0.5f, 0), new(0, 0.5f)], 8, Spell);
        for (var side = 0; side < 4; side++)
        {
            var dormer = frame.Turn(side * MathF.PI / 2 + MathF.PI / 4).Move(0, 2.2f, 5.1f);
            mesh.At = dormer;
            mesh.Block(0, 0, 0, 1.7f, 2.1f, 2, Dark, 0.1f);
            mesh.Block(0, 0.4f, 1.0f, 1.0f, 1.3f, 0.12f, Face, 0.1f);
            mesh.At = dormer.Move(0, 2, 0);
            mesh.Lathe(default, [new(1.7f, 0), new(0.9f, 1.0f), new(0, 2.6f)], 4, Slate.As(Kind.Plain));
        }
    }
}
