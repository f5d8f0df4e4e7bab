namespace Art.City;

public static class SeaThings
{
    public static readonly Thing SailBoat = new(
        3500,
        SailBoatShape,
        Body.Hull(
            new(1, 0.9f, -4),
            new(1.35f, 0.88f, -2),
            new(1.25f, 0.92f, 1),
            new(0.6f, 1, 3),
            new(0.05f, 1.05f, 4.1f),
            new(0.9f, 0, -4),
            new(1.2f, 0, -2),
            new(1.1f, 0, 1),
            new(0.5f, 0, 3)
        ),
        On(1.5f, 0.5f, 2.2f, 0.85f, -0.9f)
    )
    {
        Name = "SailBoat",
    };
    public static readonly Thing MotorBoat = new(
        2500,
        MotorBoatShape,
        Body.Hull(
            new(1.05f, 0.82f, -3),
            new(1.2f, 0.87f, -1),
            new(1, 1, 1.5f),
            new(0.05f, 1.1f, 3.4f),
            new(1, 0, -3),
            new(1.1f, 0, -1),
            new(0.9f, 0, 1.5f)
        ),
        On(1.5f, 0.6f, 1.4f, 0.8f, 0.2f)
    )
    {
        Name = "MotorBoat",
    };
    public static readonly Thing Ferry = new(
        5000,
        FerryShape,
        Body.Hull(new(4.2f, 2.85f, -19), new(5, 2.8f, -14), new(5, 2.8f, 8), new(4.2f, 0, -19), new(4.7f, 0, -14), new(4.7f, 0, 8)),
        Body.Hull(new(5, 2.8f, 8), new(3.2f, 3.3f, 16), new(0.1f, 3.6f, 21), new(4.7f, 0, 8), new(3, 0, 16)),
        On(8.7f, 3.05f, 30, 2.8f, -3),
        On(7, 2.65f, 14, 5.8f, 1)
    )
    {
        Name = "Ferry",
    };
    public static readonly Thing Towel = new(350, TowelShape);
    public static readonly Thing Boulder = new(
        1200,
        BoulderShape,
        Body.Round(new(0.85f, -1.3f), new(1, 0.25f), new(0.5f, 0.85f)),
        Body.Round(new(0.53f, -0.9f), new(0.62f, 0.05f), new(0.3f, 0.42f)) with
        {
            Foot = new(0.75f, 0, 0.45f),
        }
    )
    {
        Plainest = 0.5f,
    };
    public static readonly Thing Gull = new(900, GullShape) { Name = "Gull" };
    public static readonly Thing[] All = [Gull, SailBoat, MotorBoat, Ferry, Towel, Boulder];

    /// The body of a thing on a deck, at a height and a distance ahead.
    static Body On(float width, float height, float depth, float y, float z) =>
        Body.Block(width, height, depth) with
        {
            Foot = new(0, y, z),
        };

    static readonly Paint Foam = Paint.Hex("F4FBF8", Kind.Mark);

    /// The towel's edges go down into the sand, which is nowhere level.
    static void TowelShape(MeshBuilder mesh)
    {
        const float thickness = 0.035f;
        const float below = -0.16f;
        Paint cloth = Paint.Hex("FFFFFF").Tinted;
        Vector2[] corners = [new(-0.4f, -0.9f), new(-0.4f, 0.9f), new(0.4f, 0.9f), new(0.4f, -0.9f)];
        mesh.Floor(corners, thickness, cloth);
        for (var i = 0; i < corners.Length; i++)
        {
            var a = corners[i];
            var b = corners[(i + 1) % corners.Length];
            mesh.Sheet(Foot(a), new(a.X, thickness, a.Y), new(b.X, thickness, b.Y), Foot(b), cloth);
        }

        static Vector3 Foot(Vector2 corner) => new(corner.X + MathF.Sign(corner.X) * 0.1f, below, corner.Y + MathF.Sign(corner.Y) * 0.1f);
    }

    /// Builds a hull from stern to bow: z, half width at the deck, height of the deck.
    public static void Hull(MeshBuilder mesh, ReadOnlySpan<Vector3> stations, float keel, Paint side, Paint bottom, Paint deck)
    {
        var rows = new Vector3[stations.Length][];
        for (var j = 0; j < stations.Length; j++)
            rows[j] = Rib(stations[j], keel);
        mesh.Skin(rows, side, paintAt: (i, j) => i is 0 or 6 or 1 or 5 ? side : bottom);
        for (var j = 0; j + 1 < stations.Length; j++)
            mesh.Quad(rows[j][6], rows[j + 1][6], rows[j + 1][0], rows[j][0], deck);
        var (stern, bow) = (rows[0], rows[^1]);
        mesh.Quad(stern[5], stern[6], stern[0], stern[1], side);
        mesh.Quad(stern[3], stern[5], stern[1], stern[3], bottom);
        mesh.Quad(bow[1], bow[0], bow[6], bow[5], side);
        mesh.Quad(bow[2], bow[1], bow[5], bow[4], side);
    }

    /// Builds the hull of a boat at a jetty. It is solid up to its bow, and figures can stand on its deck.
    public static void Moored(Site site, ReadOnlySpan<Vector3> stations, float keel, Paint side, Paint bottom, Paint deck)
    {
        Hull(site.Mesh, stations, keel, side, bottom, deck);
        for (var j = 0; j + 1 < stations.Length; j++)
            site.Solids.Add(Solid.Hull(Matter.House, site.Mesh.At, [.. Rib(stations[j], keel), .. Rib(stations[j + 1], keel)]));
    }

    static Vector3[] Rib(Vector3 station, float keel)
    {
        var (z, half, high) = (station.X, station.Y, station.Z);
        return
        [
            new(half, high, z),
            new(half * 0.94f, 0.1f * high, z),
            new(half * 0.55f, keel * 0.8f, z),
            new(0, keel, z),
            new(-half * 0.55f, keel * 0.8f, z),
            new(-half * 0.94f, 0.1f * high, z),
            new(-half, high, z),
        ];
    }

    /// Two rows of foam that part behind the stern. Farther back the flecks become smaller, with more water between them.
    static void Wake(MeshBuilder mesh, float length, float width, float start)
    {
        const int flecks = 90;
        var luck = new Luck(3);
        var step = length / flecks;
        foreach (var side in new[] { -1, 1 })
            for (var i = 0; i < flecks; i++)
            {
                var far = (i + luck.Between(0.2f, 0.8f)) / flecks;
                var middle = new Vector3(
                    side * (0.3f + width * far) + luck.Between(-1, 1) * (0.3f + 0.12f * width * far),
                    0.06f,
                    start - length * far
                );
                var along = new Vector3(-side * width / length, 0, 1) * step * luck.Between(0.6f, 1.5f) * (1 - 0.6f * far);
                var aside = new Vector3(luck.Between(0.08f, 0.16f) * step, 0, 0);
                mesh.Quad(middle + along, middle + aside + along * 0.2f, middle - along, middle - aside - along * 0.1f, Foam);
            }
    }

    static void GullShape(MeshBuilder mesh)
    {
        mesh.Limb = MeshBuilder.Wings;
        Paint white = Paint.Hex("FFFFFF", Kind.Leaf);
        Paint grey = Paint.Hex("9AA7B5", Kind.Leaf);
        mesh.Lathe(default, [new(0, -0.1f), new(0.09f, 0), new(0, 0.1f)], 6, white);
        foreach (var side in new[] { -1f, 1f })
        {
            Vector3 root = new(0, 0.02f, 0.16f);
            Vector3 back = new(0, 0.02f, -0.2f);
            Vector3 bend = new(side * 0.55f, 0.24f, 0.1f);
            Vector3 bendBack = new(side * 0.55f, 0.22f, -0.16f);
            Vector3 tip = new(side * 1.25f, 0.08f, -0.22f);
            mesh.Sheet(back, root, bend, bendBack, white);
            mesh.Sheet(bendBack, bend, tip, tip, grey);
        }
        mesh.Sheet(new(-0.05f, 0, -0.2f), new(-0.14f, 0, -0.5f), new(0.14f, 0, -0.5f), new(0.05f, 0, -0.2f), white);
    }

    static void SailBoatShape(MeshBuilder mesh)
    {
        Paint white = Paint.Hex("F8F4EA");
        Hull(
            mesh,
            [new(-4, 1.0f, 0.9f), new(-2, 1.35f, 0.85f), new(1, 1.25f, 0.9f), new(3, 0.6f, 1.05f), new(4.1f, 0.05f, 1.2f)],
            -0.7f,
            white,
            Paint.Hex("E8604C"),
            Palette.Wood
        );
        mesh.Cylinder(new(0, 0.8f, 0.6f), 0.07f, 11, 6, white);
        mesh.Block(0, 0.85f, -0.9f, 1.5f, 0.5f, 2.2f, white, 0.15f);
        mesh.Beam(new(0, 2.0f, 0.5f), new(0.5f, 2.0f, -3.6f), 0.09f, 0.09f, white, 0);
        Sail(new(0, 2.15f, 0.45f), new(0, 11.3f, 0.5f), new(0.5f, 2.15f, -3.5f), Paint.Hex("FFFFFF").Tinted);
        Sail(new(0.1f, 1.5f, 3.9f), new(0, 10.2f, 0.7f), new(0.6f, 1.9f, 0.6f), Paint.Hex("FDF7E8"));

        void Sail(Vector3 tack, Vector3 head, Vector3 clew, Paint cloth)
        {
            var rows = new Vector3[7][];
            for (var j = 0; j < 7; j++)
            {
                var t = j / 6f;
                rows[j] = new Vector3[5];
                for (var i = 0; i < 5; i++)
                {
                    var s = i / 4f;
                    var p = Vector3.Lerp(Vector3.Lerp(tack, head, t), Vector3.Lerp(clew, head, t), s);
                    rows[j][i] = p + new Vector3(1.0f * MathF.Sin(s * MathF.PI) * (1 - t) * (0.4f + t), 0, 0);
                }
            }
            mesh.Skin(rows, cloth.As(Kind.Leaf));
            foreach (var row in rows)
                Array.Reverse(row);
            mesh.Skin(rows, cloth.As(Kind.Leaf));
        }
    }

    static void MotorBoatShape(MeshBuilder mesh)
    {
        Hull(
            mesh,
            [new(-3, 1.05f, 0.8f), new(-1, 1.2f, 0.85f), new(1.5f, 1.0f, 1.0f), new(3.4f, 0.05f, 1.3f)],
            -0.4f,
            Paint.Hex("FFFFFF").Tinted,
            Palette.Cream,
            Palette.Wood
        );
        mesh.Block(0, 0.8f, 0.2f, 1.5f, 0.6f, 1.4f, Palette.Cream, 0.15f);
        mesh.Block(0, 1.3f, 0.5f, 1.4f, 0.45f, 0.1f, Paint.Hex("33505E", Kind.CarGlass));
        Wake(mesh, 42, 5, -2);
    }

    static void FerryShape(MeshBuilder mesh)
    {
        Paint white = Paint.Hex("F7F2E6");
        Paint coral = Paint.Hex("E8604C");
        Paint glass = Paint.Hex("33505E", Kind.CarGlass);
        Hull(
            mesh,
            [new(-19, 4.2f, 3), new(-14, 5, 2.8f), new(8, 5, 2.8f), new(16, 3.2f, 3.3f), new(21, 0.1f, 4.2f)],
            -1.5f,
            white,
            Paint.Hex("2B6C7A"),
            Palette.Wood
        );
        mesh.Block(0, 2.8f, -2, 8.4f, 2.8f, 28, white, 0.3f);
        for (var i = 0; i < 11; i++)
            mesh.Block(0, 3.6f, -14.5f + i * 2.5f, 8.5f, 1.1f, 1.7f, i % 4 == 2 ? glass : Paint.Light("E8A050", 6), 0.08f);
        mesh.Block(0, 5.6f, -3, 8.9f, 0.25f, 30, coral);
        mesh.Block(0, 5.8f, 1, 6.4f, 2.4f, 13, white, 0.3f);
        mesh.Block(0, 6.5f, 1, 6.5f, 1.0f, 12, glass, 0.08f);
        mesh.Block(0, 8.2f, 1, 7, 0.25f, 14, coral);
        mesh.Cylinder(new(0, 8, -3.5f), 1.2f, 4, 14, coral);
        mesh.Cylinder(new(0, 11, -3.5f), 1.25f, 0.8f, 14, white);
        Wake(mesh, 120, 16, -14);
    }

    /// Two rocks with flat faces, and moss on top. They reach deep into the ground, because they are on slopes.
    static void BoulderShape(MeshBuilder mesh)
    {
        const int sides = 6;
        var luck = new Luck(5);
        var stone = Paint.Hex("A89C8C").Laid(Pattern.Plaster);
        (float Radius, float Height)[] rings = [(0.85f, -1.3f), (1, 0.25f), (0.6f, 0.82f)];
        foreach (var at in new[] { Frame.World, Frame.At(new(0.75f, -0.1f, 0.45f), 1).Scale(0.62f) })
        {
            mesh.At = at;
            var rows = rings.Select((ring, j) => Enumerable.Range(0, sides).Select(i => Corner(i + j / 2f, ring)).ToArray()).ToArray();
            for (var i = 0; i < sides; i++)
            {
                var next = (i + 1) % sides;
                for (var j = 1; j < rows.Length; j++)
                {
                    mesh.Triangle(rows[j - 1][i], rows[j - 1][next], rows[j][i], stone.Shade(luck.Between(0.72f, 0.9f)));
                    mesh.Triangle(rows[j - 1][next], rows[j][next], rows[j][i], stone.Shade(luck.Between(0.85f, 1.1f)));
                }
                mesh.Triangle(rows[^1][i], rows[^1][next], new(0.1f, 0.95f, 0), i < 4 ? Palette.Grass : stone);
            }
        }
        mesh.At = Frame.World;

        Vector3 Corner(float step, (float Radius, float Height) ring)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / sides);
            var radius = ring.Radius * luck.Between(0.85f, 1.12f);
            return new(sin * radius, ring.Height + luck.Between(-0.12f, 0.12f), cos * radius);
        }
    }
}
