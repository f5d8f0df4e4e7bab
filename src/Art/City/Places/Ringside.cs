namespace Art.City;

/// The business district, with its offices.
public static class Ringside
{
    const District Here = District.Business;
    const float Kerb = StreetBuilder.KerbHeight;
    static readonly Paint Marble = Paint.Hex("F3EFE6");
    static readonly Paint FireRed = Paint.Hex("D8392B", Kind.Metal);
    static readonly Paint Amber = Palette.Amber;
    static readonly Paint Brass = Paint.Hex("D9A441", Kind.Metal);
    static readonly Paint Steel = Paint.Hex("4A5A66");

    static Frame Hall => Plan.At(172, 136, Kerb).Turn(-MathF.PI / 2);

    /// The frame of Otti's counter. It is out on the square, where the morning sun comes between the houses, with the street to the ring
    /// tower behind it.
    static Frame Window => Hall.Move(7.5f, 0, 46.5f).Turn(2.6f);

    public static readonly Spot[] Spots =
    [
        new("PostHall", Here, Hall, PostHall) { Stand = new(0, 0, 24), Room = 30 },
        new("WindowNine", Here, Window) { Stand = new(0, 0, 3.8f) },
        new("TheRing", Here, RingTower.Place.Move(0, RingTower.DeckHeight, 0)) { Stand = new(0, 0, -9.5f), Turn = 180 },
        new("LongAvenue", Here, Plan.At(123, -35, Kerb)) { Turn = -90 },
        new("PaperclipPlaza", Here, Plan.At(50, 136, Kerb), PaperclipPlaza) { Stand = new(0, 0, -12), Turn = 180 },
        new("MarbleSteps", Here, Plan.At(-44, 226, Kerb).Turn(MathF.PI), MarbleSteps) { Stand = new(0, 0, 22), Room = 30 },
        Square("StationFive", StationFive, 4, 4, false, 0.5f, 30),
        Square("GlassCourt", GlassCourt, 7, 4, true, 0.5f, 36),
        Square("Kitehouse", Kitehouse, 8, 5, false, 0.5f, 34),
        Square("RivetRow", RivetRow, 3, 3, true, 0.5f, 38),
        Square("BranchOffice1", Craft.Yard, 7, 2, true, 0.5f, 24),
        Square("BranchOffice2", Craft.Yard, 4, 7, false, 0.5f, 24),
        Square("BranchOffice3", Craft.Yard, 8, 7, false, 0.4f, 24),
        Square("HatchBow", Craft.Hatch, 9, 4, false, 0.5f, 22),
        Square("HatchMid", Craft.Hatch, 5, 6, false, 0.3f, 22),
    ];

    static Spot Square(string id, Action<Site, Frame>? build, int column, int row, bool north, float share, float width) =>
        City.Spots.Square(id, Here, build, column, row, north, share, width);

    /// Whether a kerb is the one over which players leap first when they learn to swing. No tree may hide the way to the square with the
    /// paperclip.
    public static bool IsFirstLeap(Vector3 kerb) => Vector3.Distance(kerb, new(131, kerb.Y, 137)) < 6;

    /// The post office: columns, a gable with a letter in it, and an uncollected parcel on the roof.
    static void PostHall(Site site, Frame at)
    {
        var mesh = site.Mesh;
        const float width = 46;
        const float depth = 24;
        const float floor = 1.2f;
        const float wall = 12;
        mesh.At = at;
        site.Block(Matter.Pavement, 0, -0.5f, 0, width + 3, 0.5f + floor, depth + 6, Paint.Hex("B98F78").Masonry, 0.05f);
        Craft.Stairs(site, at.Move(0, 0, depth / 2 + 3), 26, floor, 2.6f, Marble.Shade(0.95f));
        var hall = Outline.Box(at.Move(0, 0, -2), width - 2, depth - 4);
        mesh.Walls(hall, at.Origin.Y + floor, at.Origin.Y + floor + wall, new Cladding(Paint.Hex("E9D9B8"), Kind.Arch, 4.4f, wall / 2), 9);
        site.House(hall, at.Origin.Y + floor + wall + 1.6f);
        mesh.At = at;
        for (var i = 0; i < 10; i++)
        {
            var x = -width / 2 + 2 + i * (width - 4) / 9;
            mesh.Lathe(
                new(x, floor, depth / 2 + 0.6f),
                [new(0.95f, 0), new(0.95f, 0.35f), new(0.72f, 0.6f), new(0.62f, wall - 1), new(0.95f, wall - 0.5f), new(0.95f, wall)],
                16,
                Marble
            );
            site.Block(Matter.House, x, floor, depth / 2 + 0.6f, 1.2f, wall, 1.2f);
        }
        // Two blocks, so that the columns keep their part when the other is removed for a camera inside the hall.
        mesh.Block(0, floor + wall, -2.75f, width + 1, 1.6f, depth - 2.5f, Marble.Masonry, 0.1f);
        mesh.Block(0, floor + wall, 11, width + 1, 1.6f, 6, Marble.Masonry, 0.1f);
        site.Block(Matter.House, 0, floor + wall, 0, width + 1, 1.6f, depth + 4);
        Script.Write(mesh, at.Move(0, floor + wall + 0.25f, depth / 2 + 2.1f), "KORRIN POST", 1.1f, Brass, 0.09f);
        mesh.At = at;

        float low = floor + wall + 1.6f;
        float rise = 5.2f;
        float front = depth / 2 + 1.9f;
        float half = 15;
        foreach (var z in new[] { front, front - 2.4f })
        {
            Vector3 a = new(-half, low, z);
            Vector3 b = new(0, low + rise, z);
            Vector3 c = new(half, low, z);
            if (z == front)
                mesh.Triangle(c, b, a, Paint.Hex("F0B65A"));
            else
                mesh.Triangle(a, b, c, Marble);
        }
        var back = new Vector3(0, 0, 2.4f);
        Vector3[] gable = [new(-half, low, front), new(0, low + rise, front), new(half, low, front)];
        site.Solids.Add(Solid.Hull(Matter.House, at, [.. gable, .. gable.Select(corner => corner - back)]));
        foreach (var side in new[] { -1, 1 })
            mesh.Beam(
                new(side * (half + 0.6f), low + 0.1f, front - 1.1f),
                new(0, low + rise + 0.35f, front - 1.1f),
                3,
                0.5f,
                Marble,
                0.08f
            );
        // The letter.
        mesh.Block(0, low + 0.8f, front, 4.6f, 2.6f, 0.16f, Palette.Cream, 0.05f);
        foreach (var side in new[] { -1, 1 })
            mesh.Beam(new(side * 2.2f, low + 3.3f, front + 0.12f), new(0, low + 1.9f, front + 0.12f), 0.12f, 0.1f, Palette.Coral, 0);
        mesh.Block(0, low + 1.6f, front + 0.12f, 0.6f, 0.6f, 0.1f, Palette.Coral, 0.1f);

        // The parcel: a storey high, tied with amber twine.
        var parcel = at.Move(-13, low, -3).Turn(0.3f);
        mesh.At = parcel;
        site.Block(Matter.House, 0, 0, 0, 7, 5, 6, Paint.Hex("C08A5A"), 0.15f);
        mesh.Block(0, -0.02f, 0, 0.5f, 5.12f, 6.12f, Amber, 0.04f);
        mesh.Block(0, -0.02f, 0, 7.12f, 5.12f, 0.5f, Amber, 0.04f);
        foreach (var side in new[] { -1, 1 })
            mesh.Tube(
                [
                    new(0, 5.1f, 0),
                    new(side * 0.9f, 6.1f, 0.3f),
                    new(side * 1.8f, 5.9f, 0.1f),
                    new(side * 1.4f, 5.2f, -0.2f),
                    new(0, 5.1f, 0),
                ],
                0.16f,
                6,
                Amber
            );
        mesh.Block(1.9f, 5.0f, 1.8f, 1.5f, 0.06f, 1.1f, Palette.Cream, 0);

        WindowNine(site, Window);
        mesh.At = at;
        foreach (var x in new[] { -9.5f, -8.6f, 15 })
            site.Place(StreetThings.PostBox, x, 0, depth / 2 + 6.2f);
        foreach (var x in new[] { -22, 22 })
        {
            site.Place(StreetThings.Lamp, x, 0, depth / 2 + 6);
            site.Lamp(x, 5, depth / 2 + 7, StreetThings.LampColor * 2, 13);
        }
        for (var i = 0; i < 5; i++)
            site.Lamp(-16 + i * 8, 5, depth / 2 + 2, new Vector3(1, 0.7f, 0.36f) * 1.6f, 9);
        site.Lamp(0, low + 2, front + 3, new Vector3(1, 0.75f, 0.4f) * 2, 12);
    }

    /// Otti's counter. It is removed as a whole when it hides the hero.
    static readonly Thing Counter = new(
        500,
        mesh =>
        {
            Paint teal = Palette.Teal;
            Paint dark = Paint.Hex("14545C");
            mesh.Block(0, 0, 0.8f, 5.4f, 1.1f, 1.6f, teal, 0.06f);
            for (var i = 0; i < 6; i++)
                mesh.Block(-2.2f + i * 0.88f, 0.16f, 1.62f, 0.7f, 0.74f, 0.05f, dark, 0.02f);
            mesh.Block(0, 0, 0.85f, 5.5f, 0.1f, 1.72f, Brass, 0.02f);
            mesh.Block(0, 1.1f, 0.9f, 5.8f, 0.12f, 2, Palette.Wood, 0.03f);
            foreach (var x in new[] { -2.6f, 2.6f })
                mesh.Block(x, 1.2f, 0.5f, 0.2f, 2.3f, 0.2f, teal);
            Parts.Awning(mesh, 0, 3.6f, 6, 1.7f, Amber);
            mesh.Cylinder(new(0, 4.3f, 0.5f), 0.05f, 0.5f, 8, Brass);
            mesh.Block(0, 1.1f, -0.07f, 5.4f, 2.45f, 0.1f, dark, 0.03f);
            Script.Write(mesh, Frame.World.Turn(MathF.PI).Move(0, 2, 0.16f), "NO RUSH", 0.75f, Amber, 0.07f);

            var nine = Frame.World.Move(0, 3.75f, 0.6f);
            mesh.At = new Frame(nine.Point(0, 0.85f, 0), nine.X, nine.Z, -nine.Y);
            mesh.Cylinder(default, 1.05f, 0.16f, 28, Palette.Cream, 0.04f);
            Script.Write(mesh, nine.Move(0, 0.25f, 0.24f), "9", 1.2f, Palette.Coral, 0.1f);
            mesh.At = Frame.World;
            Pigeonholes(mesh);
            Wares(mesh);
        }
    );

    /// Otti's place: lost property, tea for waiting customers, and a rail to wait at.
    static void WindowNine(Site site, Frame at)
    {
        Postmark(site, at.Move(0, 0, 2));
        site.Mesh.At = at;
        site.Place(Counter, 0, 0, 0);
        site.Block(Matter.Fitting, 0, 0, 0.8f, 5.4f, 1.1f, 1.6f);
        site.Block(Matter.Fitting, 0, 1.2f, 0, 5.2f, 2.3f, 0.2f);
        // Built as fittings, because counter and awning are no walls to run up.
        site.Block(Matter.Fitting, 0, 1.1f, 0.85f, 5.6f, 1.9f, 1.7f);
        site.Block(Matter.Fitting, 0, 2.95f, 0.85f, 6, 0.2f, 1.7f);
        Waiting(site, at);
        site.Mesh.At = at;
        site.Lamp(0, 2, 2.6f, new Vector3(1, 0.66f, 0.3f) * 2.4f, 9);
    }

    /// A postmark on the square: two rings with strokes between them, set into the stone.
    static void Postmark(Site site, Frame at)
    {
        var mesh = site.Mesh;
        var middle = new Vector2(at.Origin.X, at.Origin.Z);
        var floor = at.Origin.Y;
        Paint stone = Paint.Hex("EBD9BC", Kind.Cobble);
        Paint ink = Paint.Hex("2C7F86");
        mesh.At = Frame.World;
        mesh.Floor(Outline.Circle(middle, 8.7f, 56), floor + 0.012f, stone);
        foreach (var (outer, inner) in new[] { (8.9f, 8.6f), (7, 6.84f) })
            mesh.Ring(Outline.Circle(middle, outer, 56), Outline.Circle(middle, inner, 56), floor, floor + 0.02f, ink, inside: false);
        // A line of amber stitches that leads towards the square with the paperclip.
        mesh.At = at.Move(-3.2f, 0, 2.6f).Turn(3.64f);
        for (var z = 0f; z < 12; z += 0.85f)
            mesh.Block(0, 0, z, 0.15f, 0.026f, 0.55f, Amber, 0);
        for (var i = 0; i < 36; i++)
        {
            if (i % 9 == 0)
                continue;
            mesh.At = at.Turn(i * MathF.Tau / 36);
            mesh.Block(0, 0, 7.8f, i % 3 == 0 ? 0.5f : 0.16f, 0.02f, i % 3 == 0 ? 1.1f : 0.7f, ink, 0);
        }
    }

    /// Pigeonholes with warm light between the boards, and wrapped things in nearly all of them.
    static void Pigeonholes(MeshBuilder mesh)
    {
        const int columns = 8;
        const int rows = 4;
        const float width = 5f / columns;
        const float height = 2.2f / rows;
        string[] papers = ["C98F5B", "E8604C", "EFE6D3", "2B8C94", "D9A441", "B5573C", "8FB7C9", "E9B7A0"];
        mesh.Block(0, 1.2f, 0.02f, 5, 2.2f, 0.06f, Paint.Light("FFB95A", 2.6f), 0);
        for (var i = 0; i <= columns; i++)
            mesh.Block(-2.5f + i * width, 1.2f, 0.2f, 0.05f, 2.2f, 0.34f, Palette.DarkWood, 0);
        for (var i = 0; i <= rows; i++)
            mesh.Block(0, 1.2f + i * height - 0.02f, 0.2f, 5, 0.05f, 0.34f, Palette.Wood, 0);
        for (var column = 0; column < columns; column++)
        for (var row = 0; row < rows; row++)
        {
            var luck = (column * 5 + row * 3) * 0.618f % 1;
            if (luck > 0.88f)
                continue;
            float x = -2.5f + (column + 0.5f) * width;
            float y = 1.22f + row * height;
            float tall = height * (0.4f + 0.45f * luck);
            float wide = width * (0.5f + 0.35f * (luck * 7 % 1));
            var paper = Paint.Hex(papers[(column * 3 + row * 5) % papers.Length]);
            mesh.Block(x, y, 0.22f, wide, tall, 0.26f, paper, 0.015f);
            mesh.Block(x, y, 0.225f, 0.035f, tall + 0.008f, 0.27f, Palette.Cream, 0);
        }
    }

    /// The things on the counter: tea, buns, oranges, letters, a bell and lost property.
    static void Wares(MeshBuilder mesh)
    {
        const float top = 1.22f;
        mesh.Lathe(
            new(-1.95f, top, 0.85f),
            [
                new(0.2f, 0),
                new(0.16f, 0.06f),
                new(0.25f, 0.16f),
                new(0.27f, 0.42f),
                new(0.2f, 0.56f),
                new(0.07f, 0.62f),
                new(0.05f, 0.72f),
                new(0, 0.74f),
            ],
            16,
            Brass,
            smooth: true
        );
        mesh.Beam(new(-1.95f, top + 0.2f, 1.08f), new(-1.95f, top + 0.18f, 1.25f), 0.05f, 0.05f, Brass, 0);
        for (var i = 0; i < 4; i++)
            Cup(-1.5f + i * 0.21f, 1.45f + 0.08f * (i % 2));
        Tray(-0.35f, "E0A35A", 0.085f, 7);
        Tray(0.55f, "F08A3C", 0.095f, 6);
        mesh.Lathe(new(1.15f, top, 1.5f), [new(0.13f, 0), new(0.11f, 0.08f), new(0.03f, 0.13f), new(0, 0.17f)], 10, Brass);
        for (var i = 0; i < 7; i++)
            mesh.Block(
                1.62f + 0.03f * (i % 3),
                top + i * 0.05f,
                1.2f,
                0.5f,
                0.045f,
                0.34f,
                i % 2 == 0 ? Palette.Cream : Paint.Hex("E8C79A"),
                0
            );
        Parcel(2.2f, top, 0.9f, 0.6f, 0.42f, "C98F5B");
        Parcel(2.24f, top + 0.42f, 0.9f, 0.42f, 0.28f, "E8604C");
        // The parcels in front of the counter.
        Parcel(-2.5f, 0, 2.15f, 0.7f, 0.55f, "C98F5B");
        Parcel(-2.42f, 0.55f, 2.15f, 0.5f, 0.36f, "2B8C94");
        Parcel(-3.25f, 0, 1.7f, 0.62f, 0.8f, "D9A441");
        foreach (var x in new[] { -2.3f, -0.8f, 0.8f, 2.3f })
            mesh.Lathe(
                new(x, 2.5f, 1.35f),
                [new(0, 0), new(0.09f, 0.05f), new(0.1f, 0.13f), new(0.04f, 0.2f), new(0, 0.2f)],
                8,
                Paint.Light("FFD08A", 7),
                smooth: true
            );

        void Cup(float x, float z) =>
            mesh.Lathe(
                new(x, top, z),
                [new(0.09f, 0), new(0.095f, 0.012f), new(0.045f, 0.02f), new(0.07f, 0.11f), new(0.06f, 0.11f), new(0, 0.08f)],
                10,
                Palette.Cream
            );

        void Tray(float x, string color, float size, int count)
        {
            mesh.Block(x, top, 1.25f, 0.72f, 0.1f, 0.62f, Palette.DarkWood, 0.02f);
            for (var i = 0; i < count * 2; i++)
            {
                var layer = i / count;
                var place = i % count;
                mesh.Lathe(
                    new(x - 0.24f + place % 4 * 0.16f, top + 0.07f + layer * size * 1.2f, 1.08f + place / 4 * 0.2f + layer * 0.06f),
                    [new(0, 0), new(size, size * 0.6f), new(size, size * 1.1f), new(0, size * 1.8f)],
                    7,
                    Paint.Hex(color),
                    smooth: true
                );
            }
        }

        void Parcel(float x, float y, float z, float wide, float tall, string color)
        {
            mesh.Block(x, y, z, wide, tall, wide * 0.8f, Paint.Hex(color), 0.03f);
            mesh.Block(x, y - 0.004f, z, 0.05f, tall + 0.012f, wide * 0.8f + 0.012f, Palette.Cream, 0);
            mesh.Block(x, y - 0.004f, z, wide + 0.012f, tall + 0.012f, 0.05f, Palette.Cream, 0);
        }
    }

    /// A brass rail with waiting customers.
    static void Waiting(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        for (var i = 0; i < 4; i++)
        {
            var x = 4 + i * 1.3f;
            mesh.Lathe(
                new(x, 0.02f, 1.2f),
                [new(0.17f, 0), new(0.15f, 0.05f), new(0.03f, 0.08f), new(0.03f, 0.95f), new(0.06f, 1), new(0, 1.06f)],
                10,
                Brass
            );
            if (i < 3)
                mesh.Tube([new(x, 0.92f, 1.2f), new(x + 0.65f, 0.72f, 1.2f), new(x + 1.3f, 0.92f, 1.2f)], 0.03f, 6, Palette.Coral);
        }
        site.Rail(new(4, 0, 1.2f), new(7.9f, 0, 1.2f), 1);
        // One customer at the rail, two who talk, and two who just stand about.
        (Thing Body, float X, float Z, float Yaw, string Coat, Pastime Pastime)[] queue =
        [
            (People.Idler, 3.7f, 1.9f, -MathF.PI / 2, "F2B544", Pastime.Stand),
            (People.Stroller, 5.1f, 1.8f, 1.3f, "E8604C", Pastime.Chat),
            (People.Dreamer, 5.95f, 2.05f, 1.3f - MathF.PI, "E9E0CE", Pastime.Chat),
            (People.Strider, 8.1f, 2.9f, 0.75f, "8A5A8C", Pastime.Chat),
            (People.Idler, 8.75f, 3.65f, 0.75f - MathF.PI, "2B8C94", Pastime.Chat),
        ];
        foreach (var (body, x, z, yaw, coat, pastime) in queue)
            People.AddRegular(site, body, new(x, 0, z), yaw, coat, pastime);
        People.AddRegular(site, People.Stroller, new(-1.5f, 0, 2.6f), MathF.PI, "E9E0CE");
    }

    /// A giant paperclip of one bent wire, as high as a house.
    static void PaperclipPlaza(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Sheet(site, at.Turn(0.2f));
        Craft.Drum(site, at, 0, 0, 4.6f, 0, 0.45f, Palette.Kerb, Matter.Pavement, 36);
        Craft.Drum(site, at, 0, 0, 3.4f, 0.45f, 0.9f, Marble, Matter.Pavement, 36);
        var clip = at.Move(0, 0.9f, 0).Turn(0.5f).Tilt(0.16f).Scale(1.55f);
        mesh.At = clip;
        var path = new List<Vector3>();
        void Straight(float x, float from, float to)
        {
            for (var i = 0; i <= 4; i++)
                path.Add(new(x, from + (to - from) * i / 4, 0.18f * path.Count / 30));
        }
        void Bow(float x, float y, float radius, int way, int turn) // `way` is 1 over the top, -1 round the bottom
        {
            for (var i = 1; i < 10; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * i / 10);
                path.Add(new(x - turn * cos * radius, y + way * sin * radius, 0.18f * path.Count / 30));
            }
        }
        Straight(-1.5f, 3.2f, 8.2f);
        Bow(0, 8.2f, 1.5f, 1, 1);
        Straight(1.5f, 8.2f, 1.6f);
        Bow(-0.35f, 1.6f, 1.85f, -1, -1);
        Straight(-2.2f, 1.6f, 9.1f);
        Bow(0, 9.1f, 2.2f, 1, 1);
        Straight(2.2f, 9.1f, 3);
        mesh.Tube([.. path], 0.27f, 10, Paint.Hex("E8604C", Kind.Metal));
        // The solid sides stand on the lowest bend. Figures that walk around the paperclip would otherwise collide with them in the air.
        foreach (var x in new[] { -2.2f, 1.85f })
            site.Block(Matter.House, x, 1.3f, 0, 0.7f, 8.2f, 0.7f);
        site.Beam(Matter.House, new(-2.2f, 1.6f, 0), new(-1.3f, 0, 0), 0.6f);
        site.Beam(Matter.House, new(1.5f, 1.6f, 0), new(0.6f, 0, 0), 0.6f);
        Vector3[] bow = [new(-2.2f, 9.1f, 0), new(-1.56f, 10.66f, 0), new(0, 11.3f, 0), new(1.56f, 10.66f, 0), new(2.2f, 9.1f, 0)];
        for (var i = 1; i < bow.Length; i++)
            site.Beam(Matter.House, bow[i - 1], bow[i], 0.6f);
        // Benches in the shape of sheets of paper.
        for (var i = 0; i < 4; i++)
        {
            var turn = i * MathF.PI / 2 + 0.8f;
            mesh.At = Frame.At(at.Point(MathF.Sin(turn) * 9.5f, 0, MathF.Cos(turn) * 9.5f), turn + 0.5f);
            site.Block(Matter.Fitting, 0, 0.34f, 0, 3, 0.12f, 1.5f, Palette.Cream, 0.03f);
            mesh.Beam(new(1.45f, 0.4f, 0), new(1.95f, 0.95f, 0), 1.5f, 0.1f, Palette.Cream);
            site.Block(Matter.Fitting, 1.7f, 0.34f, 0, 0.5f, 0.6f, 1.5f);
            mesh.Block(-0.9f, 0, 0, 0.2f, 0.35f, 1, Steel);
            mesh.Block(0.9f, 0, 0, 0.2f, 0.35f, 1, Steel);
            for (var line = 0; line < 3; line++)
                mesh.Block(-0.2f, 0.465f, -0.4f + line * 0.4f, 2, 0.012f, 0.07f, Paint.Hex("7FA3C4"), 0);
        }
        mesh.At = at;
        site.Lamp(0, 3, 4, new Vector3(1, 0.5f, 0.35f) * 2, 14);
        foreach (var x in new[] { -19, 19 })
        foreach (var z in new[] { -14, 0, 14 })
        {
            site.Place(StreetThings.OldLamp, x, 0, z);
            site.Lamp(x * 0.9f, 3.2f, z * 0.9f, StreetThings.LampColor * 2.4f, 17);
        }
    }

    /// The sheet of paper below the paperclip: as large as the square, lined, with a margin and a folded corner, set into the stone.
    static void Sheet(Site site, Frame at)
    {
        const float width = 46;
        const float depth = 34;
        const float fold = 6;
        const float row = 2.2f;
        const float margin = 7;
        const float paper = 0.012f; // metres above the stone
        const float ink = 0.022f; // metres above the stone
        var mesh = site.Mesh;
        Vector2 On(float x, float z)
        {
            var p = at.Point(x, 0, z);
            return new(p.X, p.Z);
        }
        mesh.At = Frame.World;
        Vector2 cornerAside = On(width / 2 - fold, depth / 2);
        Vector2 cornerBelow = On(width / 2, depth / 2 - fold);
        mesh.Floor(
            [On(-width / 2, -depth / 2), On(-width / 2, depth / 2), cornerAside, cornerBelow, On(width / 2, -depth / 2)],
            at.Origin.Y + paper,
            Paint.Hex("F0DFC0", Kind.Pavement)
        );
        mesh.Floor(
            [cornerAside, cornerBelow, On(width / 2 - fold, depth / 2 - fold)],
            at.Origin.Y + ink,
            Paint.Hex("D9BE92", Kind.Pavement)
        );
        mesh.At = at;
        for (var z = -depth / 2 + 2 * row; z < depth / 2 - 1; z += row)
        {
            var end = width / 2 - (z > depth / 2 - fold ? fold : 0);
            mesh.Block((end - width / 2) / 2, 0, z, end + width / 2, ink, 0.13f, Paint.Hex("4F9CA6"), 0);
        }
        mesh.Block(-width / 2 + margin, 0, 0, 0.18f, ink + 0.002f, depth, Paint.Hex("E8604C"), 0);
        foreach (var (line, text) in new[] { (13, "THINGS TO DO"), (11, "1 FIND MY STREET"), (3, "2 LUNCH"), (1, "3 FIND LUNCH") })
            Script.Paint(
                mesh,
                at.Move(margin / 2, ink + 0.004f, -depth / 2 + (line + 1) * row + 0.35f),
                text,
                1.5f,
                Paint.Hex("35567E", Kind.Mark),
                0.1f
            );
    }

    /// White steps up a green mound, with marbles on them.
    static void MarbleSteps(Site site, Frame at)
    {
        var mesh = site.Mesh;
        const float height = 5;
        const float width = 22;
        const float run = 15;
        const float rail = 1.1f;
        Craft.Stairs(site, at, width, height, run, Marble, rail);
        mesh.At = at;
        site.Hide(new(-16, -0.1f, -14), new(16, height, 0));
        mesh.Box(new(-16, -0.1f, -14), new(16, height, 0), Marble.Shade(0.9f), 0.08f);
        site.Box(Matter.Pavement, new(-16, -0.5f, -14), new(16, height, 0));
        mesh.Floor(
            [new(-15.6f, -13.6f), new(-15.6f, -0.4f), new(15.6f, -0.4f), new(15.6f, -13.6f)],
            height + 0.01f,
            Paint.Hex("E4DCCB", Kind.Pavement)
        );
        foreach (var side in new[] { -1, 1 })
        {
            Balustrade(site, side, width / 2, height, run + 0.4f, rail);
            site.Lathe(
                Matter.House,
                new(side * (width / 2 + 0.6f), 0, run + 1),
                [new(0.95f, 0), new(0.95f, 1.7f), new(0.6f, 1.9f), new(0, 2)],
                4,
                Marble
            );
            Craft.Ball(
                mesh,
                new(side * (width / 2 + 0.6f), 2.8f, run + 1),
                0.85f,
                Paint.Hex(side > 0 ? "2E8B6E" : "C9483A"),
                Paint.Hex(side > 0 ? "7FD0A8" : "F2907C"),
                3
            );
            Craft.Hills(
                site,
                at,
                Paint.Hex("5E8F45", Kind.Grass),
                Palette.Grass,
                new(side * 20.5f, 2.4f, -7, 10),
                new(side * 19, 1.5f, 2.5f, 7)
            );
            site.Place(Trees.Cypress, side * 14, height, -11.5f);
            site.Place(StreetThings.Bench, side * 8, height, -11, 0);
        }
        // A ring of columns on top.
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + 0.39f);
            mesh.Lathe(new(sin * 4, height, -7 + cos * 4), [new(0.5f, 0), new(0.36f, 0.3f), new(0.3f, 4.4f), new(0.5f, 4.7f)], 12, Marble);
            site.Block(Matter.House, sin * 4, height, -7 + cos * 4, 0.6f, 4.7f, 0.6f);
        }
        Vector2[] dome = [new(3.4f, 0), new(4.8f, 0), new(4.8f, 0.6f), new(4.2f, 0.8f), new(3.6f, 2), new(2, 3.2f), new(0, 3.7f)];
        mesh.Lathe(new(0, height + 4.7f, -7), [default, .. dome], 28, Paint.Hex("4FA3A0"));
        site.Solids.Add(
            Solid.Hull(
                Matter.House,
                at.Move(0, height + 4.7f, -7),
                [
                    .. dome[1..^1].SelectMany(edge => Outline.Circle(default, edge.X, 10).Select(p => new Vector3(p.X, edge.Y, p.Y))),
                    new(0, 3.7f, 0),
                ]
            )
        );
        site.Lamp(0, 2.5f, run + 2, StreetThings.LampColor * 2, 16);
        site.Lamp(0, height + 2, -7, new Vector3(1, 0.8f, 0.5f) * 2, 12);
    }

    /// A wall along stairs, under a heavy rail. Its stones are short enough to be removed as a whole when they hide the hero.
    static void Balustrade(Site site, int side, float from, float height, float run, float rail)
    {
        const int stones = 3;
        var mesh = site.Mesh;
        var middle = side * (from + rail / 2 - 0.1f); // the steps end within it
        Vector3 foot = new(middle, 0.5f, run);
        Vector3 top = new(middle, height + 0.5f, 0);
        for (var i = 0; i < stones; i++)
            mesh.Beam(Vector3.Lerp(foot, top, i / (float)stones), Vector3.Lerp(foot, top, (i + 1f) / stones), rail, rail, Marble, 0.1f);
        var face = side * (from + rail - 0.15f);
        Vector3[] wall = [new(face, -0.1f, 0), new(face, height + 0.2f, 0), new(face, 0.2f, run), new(face, -0.1f, run)];
        if (side < 0)
            Array.Reverse(wall);
        mesh.Quad(wall[0], wall[1], wall[2], wall[3], Marble.Shade(0.95f));
        site.Beam(Matter.House, foot, top, rail);
    }

    /// The fire engine. It is removed as a whole when it is right before the camera or around it.
    static readonly Thing FireEngine = new(
        700,
        FireEngineShape,
        Body.Block(2.3f, 2.1f, 6) with
        {
            Matter = Matter.Car,
            Foot = new(0, 0.55f, -0.3f),
        },
        Body.Block(2.3f, 1.95f, 1.6f) with
        {
            Matter = Matter.Car,
            Foot = new(0, 0.55f, 2.5f),
        }
    );

    static void FireEngineShape(MeshBuilder mesh)
    {
        Paint glass = Paint.Hex("5F93A8", Kind.CarGlass);
        var middle = mesh.At = Frame.World.Move(0, 0, 0.9f);
        mesh.Block(0, 0.55f, -1.2f, 2.3f, 2.1f, 6, FireRed, 0.2f);
        mesh.Block(0, 0.55f, 1.6f, 2.3f, 1.95f, 1.6f, FireRed, 0.12f);
        mesh.Block(0, 1.3f, -0.9f, 2.34f, 0.14f, 6.64f, Palette.Cream, 0);
        mesh.Block(0, 0.42f, 2.4f, 2.44f, 0.26f, 0.3f, Palette.Cream, 0);
        mesh.Block(0, 0.74f, 2.4f, 1.1f, 0.5f, 0.06f, Palette.Iron, 0);
        foreach (var y in new[] { 0.86f, 1.05f })
            mesh.Block(0, y, 2.42f, 1.1f, 0.07f, 0.08f, Brass, 0);
        foreach (var side in new[] { -1, 1 })
        {
            mesh.Block(side * 0.53f, 1.58f, 2.4f, 0.94f, 0.68f, 0.04f, glass, 0);
            mesh.Block(side * 1.15f, 1.58f, 1.7f, 0.04f, 0.68f, 1, glass, 0);
            mesh.Block(side * 0.82f, 0.86f, 2.4f, 0.32f, 0.26f, 0.1f, Paint.Light("FFE2A8", 6), 0);
            mesh.Block(side * 0.7f, 2.5f, 2.1f, 0.4f, 0.22f, 0.26f, Paint.Light("6FB7FF", 9), 0);
        }
        foreach (var x in new[] { -0.6f, 0.6f })
            mesh.Beam(new(x, 2.9f, -4.4f), new(x, 3.1f, 1.4f), 0.1f, 0.16f, Palette.Cream, 0);
        for (var i = 0; i < 8; i++)
            mesh.Block(0, 2.92f + i * 0.025f, -4.1f + i * 0.72f, 1.2f, 0.06f, 0.08f, Palette.Cream, 0);
        foreach (var x in new[] { -1.05f, 1.05f })
        foreach (var z in new[] { -3f, 1.3f })
        {
            mesh.At = middle.Move(x, 0.5f, z).Tilt(MathF.PI / 2);
            mesh.Cylinder(new(0, -0.16f, 0), 0.5f, 0.32f, 12, Paint.Hex("23272D"));
        }
    }

    /// The fire station: two red gates, one engine, a tower for drying hoses, a bell.
    static void StationFive(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Paint brick = Paint.Hex("B4493A");
        Paint cream = Palette.Cream;
        var house = at.Move(0, 0, -8);
        var walls = Outline.Box(house, 22, 10);
        mesh.Raise(walls, at.Origin.Y, at.Origin.Y + 5.2f, brick.Masonry, brick);
        mesh.Walls(walls, at.Origin.Y + 5.2f, at.Origin.Y + 9, new Cladding(brick, Kind.Arch, 3.1f, 3.8f), 5);
        Parts.FlatRoof(site, walls, at.Origin.Y + 9, brick, cream);
        mesh.Ring(Outline.Grow(walls, 0.2f), walls, at.Origin.Y + 5, at.Origin.Y + 5.4f, cream, under: true, inside: false);
        mesh.At = house;
        foreach (var x in new[] { -5.4f, 0.6f, 6.6f })
        {
            mesh.Block(x, 0, 5, 5, 4.5f, 0.3f, cream, 0.05f);
            mesh.Block(x, 0, 5.08f, 4.4f, 4.2f, 0.25f, x == 0.6f ? Paint.Hex("2A2F36") : FireRed, 0.03f);
            if (x != 0.6f)
                for (var i = 0; i < 4; i++)
                    mesh.Block(x - 1.5f + i, 2.6f, 5.16f, 0.75f, 1, 0.16f, Paint.Light("FFD08A", 2.5f), 0);
        }
        Craft.Board(site, house.Move(0.6f, 5.7f, 5.25f), "STATION 5", 0.9f, FireRed, Paint.Light("FFE2A8", 5));
        // The engine, with its front outside.
        mesh.At = house;
        site.Place(FireEngine, 0.6f, 0, 7.7f);
        // Tower and bell.
        var tower = Outline.Box(at.Move(-12, 0, -10), 4.4f, 4.4f);
        mesh.Walls(tower, at.Origin.Y, at.Origin.Y + 17, new Cladding(brick.Shade(0.92f), Kind.Slit, 4, 4.2f), 3);
        site.House(tower, at.Origin.Y + 17);
        mesh.At = at.Move(-12, 17, -10);
        foreach (var x in new[] { -1.8f, 1.8f })
        foreach (var z in new[] { -1.8f, 1.8f })
            mesh.Block(x, 0, z, 0.4f, 2.6f, 0.4f, cream);
        mesh.Lathe(new(0, 2.6f, 0), [default, new(3.5f, 0), new(3.5f, 0.3f), new(0, 2.6f)], 4, Paint.Hex("2F7F86"));
        mesh.Lathe(new(0, 0.7f, 0), [new(0.9f, 0), new(0.62f, 0.5f), new(0.5f, 1.1f), new(0, 1.4f)], 16, Brass);
        // Brass dummies to practise on.
        for (var i = 0; i < 3; i++)
        {
            mesh.At = at.Move(9 + i * 1.9f, 0, 5 - i * 1.5f);
            mesh.Lathe(
                default,
                [new(0.5f, 0), new(0.5f, 0.12f), new(0.08f, 0.2f), new(0.08f, 0.7f), new(0.3f, 0.85f), new(0.36f, 1.3f), new(0.1f, 1.5f)],
                12,
                Brass,
                smooth: true
            );
            Craft.Ball(mesh, new(0, 1.68f, 0), 0.2f, Brass, Brass);
            mesh.Beam(new(-0.62f, 1.25f, 0), new(0.62f, 1.25f, 0), 0.1f, 0.1f, Brass);
            site.Block(Matter.Fitting, 0, 0, 0, 0.6f, 1.8f, 0.6f);
        }
        mesh.At = at;
        foreach (var x in new[] { -12.5f, 12.5f })
            site.Place(StreetThings.Hydrant, x, 0, 11);
        site.Lamp(0.6f, 3, 4, new Vector3(1, 0.55f, 0.35f) * 2.4f, 14);
    }

    /// A brass star on the floor. Light that follows its lines passes every tip. The mirrors at the tips face the middle.
    static void GlassCourt(Site site, Frame at)
    {
        var mesh = site.Mesh;
        const float reach = 8;
        const float middle = -1;
        Craft.Drum(site, at, 0, middle, 11.5f, 0, 0.12f, Paint.Hex("506288", Kind.Pavement), Matter.Pavement, 48);
        mesh.At = at.Move(0, 0.12f, middle);
        mesh.Lathe(default, [new(11.3f, 0), new(11.3f, 0.03f), new(10.9f, 0.03f), new(10.9f, 0)], 48, Brass);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 9);
            var (sin2, cos2) = MathF.SinCos(MathF.Tau * (i + 4.5f) / 9);
            mesh.Beam(new(sin * reach, 0.015f, cos * reach), new(sin2 * reach, 0.015f, cos2 * reach), 0.09f, 0.03f, Brass, 0);
            mesh.Lathe(new(sin * reach, 0, cos * reach), [new(1.15f, 0), new(1.1f, 0.05f), new(0, 0.05f)], 24, Steel);
        }
        mesh.Lathe(default, [new(1.1f, 0), new(1.05f, 0.05f), new(0, 0.05f)], 9, Brass);
        // Tall mirrors behind the star.
        foreach (var (i, tall) in new[] { (3, 5.2f), (4, 6.4f), (5, 4.7f) })
        {
            var turn = MathF.Tau * (i + 0.5f) / 9;
            mesh.At = at.Move(MathF.Sin(turn) * 10.6f, 0.12f, middle + MathF.Cos(turn) * 10.6f).Turn(turn + MathF.PI);
            mesh.Block(0, 0, 0, 3.1f, 0.3f, 0.9f, Steel);
            site.Block(Matter.House, 0, 0.3f, 0, 2.7f, tall, 0.2f, Brass, 0.03f);
            foreach (var face in new[] { mesh.At.Move(0, 0, 0.11f), mesh.At.Turn(MathF.PI).Move(0, 0, 0.11f) })
                Reflection(mesh, face.Move(0, tall + 0.18f, 0), 2.45f, tall - 0.24f, i);
        }
        mesh.At = at;
        foreach (var x in new[] { -9, 9 })
            site.Lamp(x, 3, 2, StreetThings.LampColor * 1.6f, 10);
    }

    /// The picture in a tall mirror, from its upper edge down: sky, roofs and the court, with a gleam across it.
    static void Reflection(MeshBuilder mesh, Frame edge, float width, float height, int mirror)
    {
        var glass = new MuralBrush(mesh, new(edge.Origin, -edge.X, edge.Z, edge.Y), width, height / width);
        var street = -glass.Height * 0.84f;
        glass.Ground("62B8E2", "62B8E2");
        Band(-glass.Height * 0.3f, "8FD0EA", 2);
        Band(-glass.Height * 0.55f, "C4E6EC", 3);
        glass.Disc(0.2f - mirror % 2 * 0.35f, -glass.Height * 0.24f, 0.12f, "FFF4DF", 3);
        for (var i = 0; i < 5; i++)
        {
            var x = -0.5f + i * 0.2f;
            var roof = street + 0.35f + 0.9f * ((i + mirror) * 0.618f % 1);
            glass.Shape(i % 2 == 0 ? "5B88A6" : "7FA9BF", 4, new(x, street), new(x, roof), new(x + 0.2f, roof), new(x + 0.2f, street));
        }
        Band(street, "C9BFAE", 4);
        Gleam(-0.28f, 0.16f);
        Gleam(-0.04f, 0.06f);

        void Band(float top, string ink, byte layer) =>
            glass.Shape(ink, layer, new(-0.5f, -glass.Height), new(-0.5f, top), new(0.5f, top), new(0.5f, -glass.Height));

        void Gleam(float x, float wide) =>
            glass.Shape("F4FCFE", 5, new(x, -1.5f), new(x + 0.5f, -0.5f), new(x + 0.5f + wide, -0.5f), new(x + wide, -1.5f));
    }

    /// A place for test flights: a hall under two leaning sails, a ramp, and kites.
    static void Kitehouse(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Paint coral = Paint.Hex("F07A5E");
        Paint white = Paint.Hex("F7F3E8");
        var hall = at.Move(0, 0, -6);
        var walls = Outline.Box(hall, 20, 13);
        mesh.Walls(walls, at.Origin.Y, at.Origin.Y + 6, new Cladding(white, Kind.Lobby, 4, 6), 8);
        site.House(walls, at.Origin.Y + 6);
        mesh.At = hall;
        mesh.Box(new(-10.4f, 6, -6.9f), new(10.4f, 6.35f, 6.9f), white, 0.08f);
        site.Box(Matter.House, new(-10.4f, 6, -6.9f), new(10.4f, 6.35f, 6.9f));
        // A ramp over the edge, as a start for flying.
        mesh.Beam(new(3.5f, 6.35f, -4), new(3.5f, 8.6f, 10), 5, 0.35f, coral, 0.06f);
        site.Solids.Add(
            Solid.Hull(
                Matter.House,
                hall,
                [
                    new(1, 6.3f, -4),
                    new(6, 6.3f, -4),
                    new(1, 8.75f, 10),
                    new(6, 8.75f, 10),
                    new(1, 8, 10),
                    new(6, 8, 10),
                    new(1, 6, -4),
                    new(6, 6, -4),
                ]
            )
        );
        for (var i = 0; i < 5; i++)
            mesh.Beam(new(3.5f, 6.75f + i * 0.37f, -2.2f + i * 2.3f), new(3.5f, 6.98f + i * 0.37f, -0.8f + i * 2.3f), 0.5f, 0.1f, white, 0);
        foreach (var x in new[] { 1.5f, 5.5f })
            mesh.Beam(new(x, 0, 9.4f), new(x, 8.2f, 9.4f), 0.3f, 0.3f, Steel);
        site.Block(Matter.House, 3.5f, 0, 9.4f, 4.3f, 8, 0.4f);
        // Two sails as a roof.
        foreach (var (x, tall, lean, paint) in new[] { (-7f, 10.5f, 0.22f, coral), (-3f, 7.5f, 0.34f, white) })
        {
            mesh.At = hall.Move(x, 6.3f, -2).Turn(0.35f).Tilt(lean);
            Vector3 top = new(0, tall, 0);
            Vector3 left = new(-3.2f, tall * 0.62f, 0);
            Vector3 right = new(3.2f, tall * 0.62f, 0);
            Vector3 foot = default;
            Vector3 belly = new(0, tall * 0.55f, -0.9f);
            foreach (var (a, b) in new[] { (left, top), (top, right), (right, foot), (foot, left) })
            {
                mesh.Triangle(a, b, belly, paint);
                mesh.Triangle(b, a, belly, paint.Shade(0.9f));
                mesh.Beam(a, b, 0.16f, 0.16f, Steel, 0);
            }
            mesh.Beam(foot, top, 0.2f, 0.2f, Steel, 0);
        }
        Craft.Board(site, hall.Move(-4.5f, 4.2f, 6.75f), "KITEHOUSE", 0.85f, coral, Palette.Cream);
        string[] colors = ["F2B544", "2B8C94", "E8604C", "8A5A8C", "5AA7D6"];
        for (var i = 0; i < 5; i++) // kites on their lines
        {
            Vector3 hold = new(-10 + i * 1.3f, 6.4f, 4 - i);
            Vector3 high = new(-15 + i * 7, 21 + 3.5f * MathF.Sin(i * 2), -1 - i * 2);
            mesh.At = hall;
            mesh.Tube([hold, Vector3.Lerp(hold, high, 0.5f) - new Vector3(0, 1.2f, 0), high], 0.025f, 4, Palette.Cream);
            mesh.At = hall.Move(high.X, high.Y, high.Z).Turn(0.4f * i - 0.8f).Lean(-0.5f);
            var paint = Paint.Hex(colors[i]);
            mesh.Sheet(new(0, -1.9f, 0), new(-1.1f, 0.3f, 0), new(0, 1.3f, 0), new(1.1f, 0.3f, 0), paint);
            for (var k = 0; k < 4; k++)
                mesh.Sheet(
                    new(-0.3f, -2.5f - k * 0.8f, 0),
                    new(0, -2.3f - k * 0.8f, 0),
                    new(0.3f, -2.5f - k * 0.8f, 0),
                    new(0, -2.7f - k * 0.8f, 0),
                    Palette.Cream
                );
        }
        site.Lamp(hall.Point(0, 3, 9), StreetThings.LampColor * 2, 14);
    }

    /// A building site: a crane, a steel frame, and a stall with bacon.
    static void RivetRow(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Paint yellow = Paint.Hex("F2B134");
        Paint rust = Paint.Hex("B5573C");
        Paint board = Palette.Wood;
        const float bay = 5;
        const float storey = 4.2f;
        var frame = at.Move(-6, 0, -6);
        mesh.At = frame;
        for (var i = 0; i < 4; i++)
        for (var k = 0; k < 3; k++)
        {
            var floors = 5 - (i + k) / 2;
            mesh.Block(-7.5f + i * bay, 0, -5 + k * bay, 0.45f, floors * storey, 0.45f, rust, 0);
            site.Block(Matter.House, -7.5f + i * bay, 0, -5 + k * bay, 0.5f, floors * storey, 0.5f);
            for (var floor = 1; floor <= floors; floor++)
            {
                if (i < 3 && floor <= 5 - (i + 1 + k) / 2)
                    site.Beam(
                        Matter.House,
                        new(-7.5f + i * bay, floor * storey, -5 + k * bay),
                        new(-2.5f + i * bay, floor * storey, -5 + k * bay),
                        0.4f,
                        rust
                    );
                if (k < 2 && floor <= 5 - (i + k + 1) / 2)
                    site.Beam(
                        Matter.House,
                        new(-7.5f + i * bay, floor * storey, -5 + k * bay),
                        new(-7.5f + i * bay, floor * storey, k * bay),
                        0.4f,
                        rust
                    );
                if (i < 3 && k < 2 && floor <= 5 - (i + k + 2) / 2 && (i + k + floor) % 3 > 0)
                    site.Block(Matter.House, -5 + i * bay, floor * storey + 0.16f, -2.5f + k * bay, bay, 0.12f, bay, board, 0);
            }
        }
        // The crane swings a beam over the street.
        mesh.At = at.Move(12, 0, -8);
        site.Block(Matter.House, 0, 0, 0, 3, 0.8f, 3, Palette.Kerb);
        const float mast = 30;
        foreach (var x in new[] { -0.8f, 0.8f })
        foreach (var z in new[] { -0.8f, 0.8f })
            mesh.Block(x, 0.8f, z, 0.2f, mast, 0.2f, yellow, 0);
        for (var y = 1.5f; y < mast; y += 2)
            foreach (var side in new[] { -0.8f, 0.8f })
            {
                mesh.Beam(new(-0.8f, y, side), new(0.8f, y + 2, side), 0.1f, 0.1f, yellow, 0);
                mesh.Beam(new(side, y, 0.8f), new(side, y + 2, -0.8f), 0.1f, 0.1f, yellow, 0);
            }
        site.Block(Matter.House, 0, 0.8f, 0, 1.8f, mast, 1.8f);
        var arm = at.Move(12, mast + 0.8f, -8).Turn(0.5f);
        mesh.At = arm;
        mesh.Block(0, 0, 0, 2.2f, 2.2f, 2.2f, yellow, 0.1f);
        // The solid top of the beam, on which figures can walk.
        site.Beam(Matter.House, new(0, 2.4f, -9), new(0, 2.4f, 25), 1);
        mesh.Beam(new(0, 2.85f, -9), new(0, 2.85f, 25), 0.9f, 0.08f, board, 0);
        foreach (var x in new[] { -0.45f, 0.45f })
            mesh.Beam(new(x, 2.8f, -9), new(x, 2.8f, 25), 0.18f, 0.18f, yellow, 0);
        mesh.Beam(new(0, 2, -9), new(0, 2, 25), 0.18f, 0.18f, yellow, 0);
        for (var z = -9f; z < 24; z += 2)
            foreach (var x in new[] { -0.45f, 0.45f })
                mesh.Beam(new(x, 2.8f, z), new(0, 2, z + 1), 0.09f, 0.09f, yellow, 0);
        site.Block(Matter.House, 0, 0.6f, -8, 2.2f, 2, 2.4f, Palette.Kerb, 0.1f);
        foreach (var x in new[] { -2.4f, 2.4f })
            mesh.Tube([new(x, -15.4f, 21), new(0, -12, 21), new(0, 2.2f, 21)], 0.05f, 4, Palette.Iron);
        site.Beam(Matter.House, new(-4, -15.5f, 21), new(4, -15.5f, 21), 0.5f, rust);
        // The stall with bacon.
        mesh.At = at.Move(8, 0, 6);
        site.Place(Festive.Stall, 0, 0, 0, 0, 1.2f, Traffic.Tint("E8604C"));
        Craft.Board(site, at.Move(8, 3.4f, 5), "BACON", 0.8f, Paint.Hex("5A2F33"), Paint.Light("FF9A7A", 7));
        for (var i = 0; i < 6; i++)
        {
            mesh.At = at.Move(-14 + i % 3 * 0.7f, 0.1f + i / 3 * 0.45f, 7).Turn(0.05f * i);
            mesh.Block(0, 0, 0, 0.4f, 0.4f, 6, rust, 0);
        }
        mesh.At = at.Move(-13.3f, 0, 7);
        site.Block(Matter.Fitting, 0, 0, 0, 2, 0.9f, 6);
        site.Lamp(8, 3, 8, new Vector3(1, 0.6f, 0.35f) * 2, 12);
    }
}
