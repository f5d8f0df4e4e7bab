namespace Art.City;

/// Clay blocks stacked with thick walls, terraces, a dome or a wind tower; cloth for shade.
public static class SandHouse
{
    const float Storey = 3.3f;
    const float Bay = 3.2f;
    const float Corner = 0.4f;
    const float Parapet = 0.4f;

    /// Metres above the sand that a head reaches.
    const float Reach = 1.9f;
    const string Lime = "F6EEDC";

    /// Parapets are limed or painted, so that a house stands out against the sand. Of a buried house only the parapet is visible.
    static readonly (string Clay, string Trim)[] Coats =
    [
        ("D0935A", Lime),
        ("EADFCB", "3A9FA6"),
        ("C58352", Lime),
        ("E2B985", "5582AC"),
        ("C9826A", Lime),
    ];
    static readonly Paint Terrace = Paint.Hex("D4CEC6").Laid(Pattern.Stars);
    public static readonly Paint Glazed = Paint.Hex("E8E8E8").Laid(Pattern.Glaze);
    public static readonly Paint Banded = Paint.Hex("F2EEE6").Laid(Pattern.Frieze);
    static readonly string[] Cloth = ["2D8C8A", "E2604A", "F0E3C6", "35618A"];

    /// Builds a house. The frame is in the middle of the floor, which may be deep in the sand.
    public static void Build(Site site, Frame frame, int storeys)
    {
        var luck = site.Luck;
        var coat = luck.Pick(Coats);
        var clay = Paint.Hex(coat.Clay).Laid(Pattern.Adobe);
        var trim = Paint.Hex(coat.Trim);
        float width = luck.Between(9, 14);
        float depth = luck.Between(8, 12);
        float y = -3;
        Drift(site, frame, width, depth);
        for (var i = 0; i < storeys; i++)
        {
            var height = Storey + (i == 0 ? 3 : 0);
            Cube(site, frame.Move(0, y, 0), width, height, depth, clay, trim, i == 0 ? Kind.Slit : luck.Pick(Kind.Slit, Kind.Arch));
            y += height;
            if (i + 1 == storeys)
                break;
            float lessWidth = luck.Between(0, 4);
            float lessDepth = luck.Between(0, 3.5f);
            frame = frame.Move((luck.Chance(0.5f) ? 0.5f : -0.5f) * lessWidth, 0, (luck.Chance(0.5f) ? 0.5f : -0.5f) * lessDepth);
            width -= lessWidth;
            depth -= lessDepth;
            clay = clay.Shade(luck.Between(0.96f, 1.06f));
        }
        Top(site, frame.Move(0, y, 0), width, depth, clay);
    }

    /// Builds the sand that the wind has blown against the walls.
    static void Drift(Site site, Frame frame, float width, float depth)
    {
        var luck = site.Luck;
        var sand = Paint.Hex("DAB080", Kind.Sand);
        for (var i = 0; i < 3; i++)
        {
            var side = luck.Chance(0.7f) ? -1 : 1;
            var x = luck.Between(-0.5f, 0.5f) * width;
            var size = luck.Between(1.6f, 3.4f);
            var foot = frame.Point(x, 0, side * depth / 2);
            site.Mesh.At = frame with { Origin = foot with { Y = SandIsland.HeightAt(new Vector2(foot.X, foot.Z)) - size * 0.16f } };
            site.Mesh.At = site.Mesh.At.Scale(1, 0.42f, 0.9f);
            foreach (var along in new[] { -1, 0, 0.9f })
                site.KeepOut(along * size, 0, 0, size * (along == 0 ? 1 : 0.8f));
            Blob.Ball[] heap = [new(default, size), new(new(size * 0.9f, -0.5f, 0), size * 0.8f), new(new(-size, -0.5f, 0), size * 0.75f)];
            Blob.Add(site.Mesh, heap, 2, sand, sand, crease: 0.8f);
            site.Balls(Matter.Ground, heap);
        }
        site.Mesh.At = Frame.World;
    }

    static void Cube(Site site, Frame frame, float width, float height, float depth, Paint clay, Paint trim, Kind windows)
    {
        var mesh = site.Mesh;
        var outline = Outline.Box(frame, width, depth);
        var low = frame.Origin.Y;
        mesh.Walls(outline, low, low + height, new Cladding(clay, windows, Bay, Storey), site.Luck.Byte(), bevel: Corner);
        mesh.Floor(outline, low + height, Terrace);
        mesh.Ring(
            Outline.Grow(outline, 0.12f),
            Outline.Grow(outline, -0.4f),
            low + height - 0.2f,
            low + height + Parapet,
            trim.Rgba == Paint.Hex(Lime).Rgba ? Banded : trim.Laid(Pattern.Bricks),
            under: true,
            bevel: 0.2f
        );
        site.House(outline, low + height, low);
        site.Parapet(outline, low + height, Parapet);
        mesh.At = frame;
        foreach (var x in new[] { -1, 1 })
        foreach (var z in new[] { -1, 1 })
            site.Block(Matter.Fitting, x * (width / 2 - 0.25f), height + 0.25f, z * (depth / 2 - 0.25f), 0.75f, 0.5f, 0.75f, trim, 0.25f);
        if (site.Luck.Chance(0.55f))
            Rug(site, frame, width, height, depth);
        site.Detail.At = mesh.At = frame;
        for (var x = -width / 2 + 0.9f; x < width / 2 - 0.5f; x += 1.35f)
            foreach (var side in new[] { -1, 1 })
            {
                var z = side * (depth / 2 + 0.2f);
                site.Detail.Block(x, height - 0.75f, z, 0.2f, 0.2f, 0.9f, Palette.DarkWood, 0);
                var end = frame.Point(x, height - 0.75f, z);
                if (end.Y < SandIsland.HeightAt(new(end.X, end.Z)) + Reach)
                    site.Block(Matter.Fitting, x, height - 0.75f, z, 0.2f, 0.2f, 0.9f);
            }
        for (var side = 0; side < outline.Length; side++)
            Dress(site, Outline.Wall(outline, side, low + height), Outline.Side(outline, side), height);
        mesh.At = site.Detail.At = Frame.World;
    }

    /// Adds the details at the level of the sand, which is now the ground floor: doors, lamps, rugs and jars between the windows. The frame
    /// is at the wall's upper edge.
    static void Dress(Site site, Frame wall, float length, float height)
    {
        var mesh = site.Detail;
        if (mesh.IsPlain && !mesh.IsSilent)
            return;
        // Uses random numbers of its own, so that the town's layout does not depend on these details.
        var luck = new Luck((uint)MathF.Abs(wall.Origin.X * 37 + wall.Origin.Z * 91));
        var bays = (int)MathF.Round((length - 2 * Corner) / Bay);
        var first = luck.Byte();
        for (var i = 1; i < bays; i++)
        {
            var top = wall.Move(Corner + (length - 2 * Corner) * i / bays, 0, 0);
            var foot = Sand(top, 0, 0);
            var room = top.Origin.Y - foot.Origin.Y;
            if (room < 0.3f || room > height + 0.3f)
                continue;
            var cloth = Paint.Hex(luck.Pick("2D8C8A", "35618A", "E2604A"));
            if (room > 2.1f && (first + i) % 2 == 0)
                Door(site, foot, Math.Min(room - 0.3f, 2.6f), cloth);
            else if (room > 1.5f)
                Hanging(mesh, foot.Move(0, Math.Min(room - 0.85f, 2.3f), 0), cloth);
            Dunes.Jar(site, Sand(top, 1.05f, 0.3f).Scale(luck.Between(0.8f, 1.25f)), luck);
            Dunes.Aloe(mesh, Sand(top, -1.15f, 0.35f).Scale(luck.Between(0.8f, 1.2f)));
        }

        static Frame Sand(Frame at, float x, float z)
        {
            var p = at.Point(x, 0, z);
            return at with { Origin = SandIsland.On(new(p.X, p.Z)) - new Vector3(0, 0.06f, 0) };
        }
    }

    static void Door(Site site, Frame foot, float height, Paint paint)
    {
        const float buried = 0.5f;
        var mesh = site.Detail;
        var sill = foot.Move(0, -buried, 0);
        WallThings.Arch(mesh, sill, 1.5f, height + buried, Paint.Hex(Lime), 1);
        WallThings.Arch(mesh, sill, 1.14f, height + buried - 0.22f, paint.Shade(0.5f), 2);
        WallThings.Arch(mesh, sill, 1, height + buried - 0.31f, paint.Laid(Pattern.Boards), 3);
        WallThings.Disc(mesh, foot.Move(0, height - 0.85f, 0), 0.17f, Paint.Light("FFB968", 2.5f), 4, 4);
        WallThings.Disc(mesh, foot.Move(0.33f, height * 0.36f, 0), 0.05f, Palette.Amber, 4, 6);
        WallThings.Lamp(site, foot.Move(0.88f, height - 0.6f, 0), 0.5f);
    }

    /// A rug with lozenges that hangs from a point of the wall.
    static void Hanging(MeshBuilder mesh, Frame from, Paint cloth)
    {
        const float fall = 1.5f;
        var hem = from.Move(0, -fall, 0);
        WallThings.Plate(mesh, hem, 1.25f, fall, Paint.Hex(Lime));
        WallThings.Plate(mesh, hem.Move(0, 0.1f, 0), 1.09f, fall - 0.2f, cloth, 2);
        for (var i = 1; i < 3; i++)
        {
            var middle = hem.Move(0, 0.6f * i - 0.15f, 0).Scale(1.5f, 1, 1);
            WallThings.Disc(mesh, middle, 0.3f, Palette.Amber, 3, 4);
            WallThings.Disc(mesh, middle, 0.15f, cloth.Shade(0.5f), 4, 4);
        }
        mesh.With(from).Block(0, 0, 0.04f, 1.5f, 0.06f, 0.06f, Palette.DarkWood, 0, Hidden.Back);
    }

    /// Hangs a rug over the parapet.
    static void Rug(Site site, Frame frame, float width, float height, float depth)
    {
        var luck = site.Luck;
        var mesh = site.Mesh;
        var side = luck.Chance(0.5f) ? 1 : -1;
        mesh.At = side > 0 ? frame : frame.Turn(MathF.PI);
        float x = luck.Between(-0.3f, 0.3f) * width;
        float z = depth / 2 + 0.16f;
        float half = luck.Between(0.6f, 1);
        float fall = luck.Between(1.5f, 2.2f);
        float top = height + 0.43f;
        Paint cloth = Paint.Hex(luck.Pick(Cloth));
        Paint band = Paint.Hex(luck.Pick("F0E3C6", "E2604A", "F2B544"));
        for (var i = 0; i < 5; i++)
        {
            float high = top - fall * i / 5;
            float low = top - fall * (i + 1) / 5;
            mesh.Quad(
                new(x + half, low, z),
                new(x + half, high, z),
                new(x - half, high, z),
                new(x - half, low, z),
                i % 2 == 0 ? cloth : band
            );
        }
        mesh.Box(new(x - half, top - 0.02f, z - 0.6f), new(x + half, top + 0.03f, z + 0.01f), cloth, 0);
    }

    static void Top(Site site, Frame frame, float width, float depth, Paint clay)
    {
        var mesh = site.Mesh;
        var luck = site.Luck;
        mesh.At = frame;
        var kind = luck.Next();
        if (kind < 0.24f)
        {
            var r = Math.Min(width, depth) * 0.36f;
            var profile = new Vector2[9];
            for (var i = 0; i < profile.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(i / 8f * MathF.PI / 2);
                profile[i] = new Vector2(cos * r, 0.5f + sin * r * 0.92f);
            }
            mesh.Cylinder(default, r * 1.05f, 0.55f, 24, clay.Shade(1.1f));
            site.Lathe(Matter.House, default, profile, 24, luck.Chance(0.5f) ? Glazed : Paint.Hex("3A9FA6", Kind.RoofTiles), smooth: true);
            mesh.Lathe(new(0, 0.4f + r * 0.92f, 0), [new(0.1f, 0), new(0.22f, 0.3f), new(0.05f, 0.8f), new(0, 1)], 8, Palette.Amber);
        }
        else if (kind < 0.42f)
        {
            float x = width / 2 - 1.8f;
            site.Block(Matter.House, x, 0, 0, 2.4f, 5, 2.4f, clay, 0.25f);
            for (var i = -1; i <= 1; i++)
            {
                mesh.Block(x + i * 0.62f, 2.9f, 0, 0.3f, 1.6f, 2.5f, Palette.DarkWood, 0);
                mesh.Block(x, 2.9f, i * 0.62f, 2.5f, 1.6f, 0.3f, Palette.DarkWood, 0);
            }
            mesh.Block(x, 5, 0, 2.9f, 0.3f, 2.9f, clay.Shade(1.15f), 0.1f);
        }
        else if (kind < 0.75f)
        {
            // A cloth on four poles.
            var cloth = Paint.Hex(luck.Pick(Cloth), Kind.Leaf).Shade(1.35f).Laid(Pattern.Frieze);
            float w = width * 0.34f;
            float d = depth * 0.36f;
            Vector3 a = new(-w, 2.7f, -d);
            Vector3 b = new(-w, 2.3f, d);
            Vector3 c = new(w, 2.8f, d);
            Vector3 e = new(w, 2.2f, -d);
            foreach (var p in new[] { a, b, c, e })
                mesh.Block(p.X, 0, p.Z, 0.12f, p.Y, 0.12f, Palette.DarkWood, 0);
            var rows = new Vector3[5][];
            for (var j = 0; j < 5; j++)
            {
                rows[j] = new Vector3[5];
                for (var i = 0; i < 5; i++)
                {
                    float s = i / 4f;
                    float t = j / 4f;
                    rows[j][i] =
                        Vector3.Lerp(Vector3.Lerp(a, e, s), Vector3.Lerp(b, c, s), t)
                        - new Vector3(0, 0.5f * MathF.Sin(s * MathF.PI) * MathF.Sin(t * MathF.PI), 0);
                }
            }
            mesh.Skin(rows, cloth, cell: new(w / 2, d / 2));
            foreach (var row in rows)
                Array.Reverse(row);
            mesh.Skin(rows, cloth.Shade(0.85f), cell: new(w / 2, d / 2));
        }
        mesh.At = Frame.World;
    }
}
