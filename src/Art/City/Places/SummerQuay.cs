namespace Art.City;

/// The summer district, with beach and docks.
public static class SummerQuay
{
    const District Here = District.Summer;

    // Sizes in metres.
    const float JettyLength = 130;
    const float FerryJetty = 46;
    public const float JettyAlong = -38;
    public const float FerryAlong = -235;
    const float Quay = 1.4f;
    static readonly Paint White = Paint.Hex("FBF7EC");
    static readonly Paint Coral = Palette.Coral;
    static readonly Paint Planks = Paint.Hex("C99B6C", Kind.Planks);
    static readonly Paint Stone = Paint.Hex("B9AD9A").Laid(Pattern.Ashlar);
    static readonly Paint Steel = Paint.Hex("3E4E59");

    /// The frame of a place on the sand. z faces the sea.
    static Frame Beach(float along, float sea)
    {
        var land = Plan.At(along, Plan.Shore);
        return new Frame(Coast.OnBeach(along, sea), -land.X, land.Y, -land.Z);
    }

    /// The same, at the height of the quays.
    static Frame Pier(float along, float sea = -1) =>
        Beach(along, sea) is var beach ? beach with { Origin = beach.Origin with { Y = 0 } } : default;

    public static readonly Spot[] Spots =
    [
        new("BigWheel", Here, BigWheel.Pier.Move(0, BigWheel.Deck, 142)) { Turn = 180 },
        new("Bandstand", Here, Beach(20, 18), Bandstand)
        {
            Stand = new(0, 0, -10),
            Turn = 180,
            Hill = Sand,
        },
        new("VeziQuay", Here, Pier(330, 0).Move(0, Quay, 0), VeziQuay)
        {
            Stand = new(0, 0, 12),
            Turn = 180,
            Room = 40,
        },
        new("FerryHut", Here, Pier(FerryAlong).Move(0, Quay, 8), FerryHut) { Room = 18 },
        new("DeckchairBeach", Here, Beach(-90, 16), DeckchairBeach) { Room = 17 },
        new("PuddleRing", Here, Beach(238, 19), PuddleRing)
        {
            Stand = new(0, 0, -10),
            Turn = 180,
            Room = 14,
            Hill = Sand,
        },
        new("PierEnd", Here, Pier(JettyAlong).Move(0, Quay, JettyLength), PierEnd)
        {
            Stand = new(0, 0, -9),
            Turn = 180,
            Room = 10,
        },
        new("HarbourGate", Here, Pier(425).Move(0, Quay, 62), HarbourGate)
        {
            Stand = new(0, 0, -12),
            Turn = 180,
            Room = 12,
        },
        Square("ColdFeet", ColdFeet, 4, 0, false, 0.5f, 22),
        Square("EncoreTheatre", EncoreTheatre, 5, 0, false, 0.4f, 36),
        Square("OpenAirStage1", Craft.Yard, 2, 0, false, 0.5f, 24),
        Square("OpenAirStage2", Craft.Yard, 7, 1, true, 0.5f, 24),
        Square("OpenAirStage3", Craft.Yard, 4, 1, true, 0.6f, 24),
        Square("HatchStern", Craft.Hatch, 0, 1, false, 0.5f, 22),
        new("Boathouse1", Here, Beach(385, 12), Boat) { Room = 12 },
        new("Boathouse2", Here, Beach(-165, 12), Boat) { Room = 12 },
        new("Boathouse3", Here, Beach(282, 14), Boat) { Room = 12 },
    ];

    static Spot Square(string id, Action<Site, Frame>? build, int column, int row, bool north, float share, float width) =>
        City.Spots.Square(id, Here, build, column, row, north, share, width);

    static float Sand(Vector2 p)
    {
        // The place along the beach, from the direction seen from the bay's centre.
        var toMiddle = new Vector2(p.X, p.Y + Plan.Radius);
        var along = MathF.Atan2(toMiddle.X, toMiddle.Y) * Plan.Radius;
        var start = Coast.OnBeach(along, 0);
        return Coast.OnBeach(along, Vector2.Distance(new(start.X, start.Z), p)).Y;
    }

    /// Boards on piles; x from west to east, z from land to sea.
    static void Deck(Site site, Frame at, float west, float east, float from, float to)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        site.Box(Matter.Pavement, new(west, -1.2f, from), new(east, 0, to));
        mesh.Box(new(west, -0.5f, from), new(east, -0.02f, to), Palette.DarkWood, 0);
        mesh.Floor([new(west, from), new(west, to), new(east, to), new(east, from)], 0, Planks);
        for (var z = from + 3; z < to; z += 8)
            foreach (var x in new[] { west + 0.4f, east - 0.4f })
            {
                mesh.Cylinder(new(x, -8, z), 0.28f, 8.9f, 8, Palette.DarkWood);
                site.Block(Matter.Fitting, x, 0, z, 0.5f, 0.9f, 0.5f);
            }
    }

    /// A bandstand: a round roof in wedges over a round floor, with notes in its rail.
    static void Bandstand(Site site, Frame at)
    {
        var mesh = site.Mesh;
        at = at with { Origin = at.Origin with { Y = Math.Max(at.Origin.Y, -0.5f) } };
        Craft.Drum(site, at, 0, 0, 6.6f, -1.5f, 0.6f, Stone.Shade(1.1f), Matter.Pavement, 8);
        Craft.Drum(site, at, 0, 0, 5.8f, 0.6f, 0.95f, Planks, Matter.Pavement, 32);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 8);
            mesh.At = at.Move(0, 0.95f, 0);
            mesh.Lathe(new(sin * 5.2f, 0, cos * 5.2f), [new(0.22f, 0), new(0.14f, 0.3f), new(0.12f, 4), new(0.3f, 4.3f)], 10, White);
            site.Block(Matter.House, sin * 5.2f, 0, cos * 5.2f, 0.35f, 4.3f, 0.35f);
        }
        for (var i = 0; i < 8; i++) // each rail has its own frame, so that a pillar can be removed without it
        {
            if (i is 3)
                continue; // the gap for the way up, which looks to the town
            var (sin, cos) = MathF.SinCos((i + 1) * MathF.Tau / 8);
            Vector3 middle = new(sin * 4.8f, 0, cos * 4.8f);
            Vector3 along = new(cos, 0, -sin);
            var (a, b) = (middle - along * 1.6f, middle + along * 1.6f);
            var (side, top) = (Vector3.UnitY * 1.1f, Vector3.UnitY * 1.25f);
            site.Rail(a, b, 1.25f);
            mesh.Tube([a, a + side, a + top + along * 0.15f, b + top - along * 0.15f, b + side, b], 0.05f, 6, White);
            for (var line = 0; line < 5; line++)
                mesh.Beam(a + new Vector3(0, 0.35f + line * 0.16f, 0), b + new Vector3(0, 0.35f + line * 0.16f, 0), 0.05f, 0.05f, Coral, 0);
            for (var k = 0; k < 4; k++) // notes on five lines
            {
                var p = Vector3.Lerp(a, b, 0.2f + k * 0.2f) + new Vector3(0, 0.4f + (i * 3 + k * 5) % 5 * 0.14f, 0);
                Craft.Ball(mesh, p, 0.11f, Palette.Iron, Palette.Iron, 1);
                mesh.Beam(p, p + new Vector3(0, 0.55f, 0), 0.035f, 0.035f, Palette.Iron, 0);
            }
        }
        Craft.Tent(site, at.Move(0, 0.95f, 0), 7.3f, 6.6f, 2.9f, 6.4f, Coral, White);
        site.Lathe(Matter.Fitting, new(0, 7.2f, 0), [new(0.4f, 0), new(0.2f, 0.4f), new(0.34f, 0.7f), new(0, 1.2f)], 10, Palette.Amber);
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 16);
            mesh.Lathe(new(sin * 6.4f, 4.1f, cos * 6.4f), [new(0, 0), new(0.12f, 0.12f), new(0, 0.24f)], 6, Paint.Light("FFD98F", 9));
        }
        Keyboard(site, at, 0.95f + 4.42f);
        // Steps towards the town, music stands, and a tuba.
        Craft.Stairs(site, at.Move(0, 0, -5.4f).Turn(MathF.PI), 3, 0.95f, 2.2f, Stone);
        mesh.At = at.Move(0, 0.95f, 0);
        for (var i = 0; i < 5; i++)
        {
            mesh.At = at.Move(MathF.Sin(i * 0.6f - 1.2f) * 3, 0.95f, MathF.Cos(i * 0.6f - 1.2f) * 3).Turn(i * 0.6f - 1.2f);
            mesh.Block(0, 0, 0, 0.05f, 1.1f, 0.05f, Palette.Iron, 0);
            mesh.Beam(new(0, 1.05f, 0.1f), new(0, 1.4f, -0.1f), 0.55f, 0.04f, White, 0);
            site.Block(Matter.Fitting, 0, 0, 0, 0.4f, 1.4f, 0.2f);
        }
        mesh.At = at.Move(-1.5f, 0.95f, 1).Tilt(0.2f);
        site.Lathe(
            Matter.Fitting,
            default,
            [new(0.3f, 0), new(0.34f, 0.3f), new(0.2f, 0.7f), new(0.24f, 1.1f), new(0.6f, 1.5f), new(0.52f, 1.5f), new(0.1f, 1.1f)],
            14,
            Paint.Hex("E0A93F", Kind.Metal),
            smooth: true
        );
        mesh.At = at;
        site.Lamp(0, 3, 0, new Vector3(1, 0.72f, 0.4f) * 2.6f, 14);
    }

    /// Builds stairs of piano keys that wind up beside the bandstand to the edge of its roof.
    static void Keyboard(Site site, Frame at, float height)
    {
        // Metres from the bandstand's middle, and degrees clockwise from the sea: the foot, the landing and its end.
        const float inner = 6.5f;
        const float outer = 9.1f;
        const float eaves = 5.6f;
        const float foot = 206;
        const float landing = 281;
        const float end = 305;
        const int keys = 28;
        const int ramps = 8;
        const float depth = 0.8f; // of the stairs' foot in the sand
        const string octave = "##.###."; // where a black key follows a white one
        var mesh = site.Mesh;
        for (var i = 0; i < keys; i++)
        {
            var from = Blend(foot, landing, i / (float)keys);
            var to = i == keys - 1 ? end : Blend(foot, landing, (i + 1f) / keys);
            var top = height * (i + 1) / keys;
            Key(from, to, inner, outer, -depth, top, White.Shade(i % 2 == 0 ? 1 : 0.9f));
            if (octave[i % octave.Length] == '#' && i < keys - 1)
                Key(to - 0.9f, to + 0.1f, inner, 7.9f, top, top + 0.06f, Palette.Iron);
        }
        for (var i = 0; i < ramps; i++)
            Walk(
                Blend(foot, landing, i / (float)ramps),
                Blend(foot, landing, (i + 1f) / ramps),
                inner,
                -depth,
                height * i / ramps,
                height * (i + 1) / ramps
            );
        Walk(landing, end, inner, -depth, height, height);
        // The landing reaches in over the edge of the roof.
        Key(landing, end, eaves, inner, height - 0.2f, height, White);
        Walk(landing, end, eaves, height - 0.2f, height, height);

        static float Blend(float a, float b, float share) => a + (b - a) * share;

        Vector3 Point(float angle, float radius, float y)
        {
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            return new(sin * radius, y, cos * radius);
        }

        void Key(float from, float to, float near, float far, float low, float high, Paint paint)
        {
            Vector3 up = new(0, high - low, 0);
            var (a, b, c, d) = (Point(from, near, low), Point(from, far, low), Point(to, far, low), Point(to, near, low));
            mesh.At = at;
            mesh.Quad(a + up, b + up, c + up, d + up, paint);
            mesh.Quad(b, c, c + up, b + up, paint);
            mesh.Quad(a, b, b + up, a + up, paint.Shade(0.85f));
            mesh.Quad(c, d, d + up, c + up, paint.Shade(0.85f));
            mesh.Quad(d, a, a + up, d + up, paint);
        }

        void Walk(float from, float to, float near, float bottom, float low, float high) =>
            site.Solids.Add(
                Solid.Hull(
                    Matter.Pavement,
                    at,
                    [
                        Point(from, near, bottom),
                        Point(from, outer, bottom),
                        Point(to, near, bottom),
                        Point(to, outer, bottom),
                        Point(from, near, low),
                        Point(from, outer, low),
                        Point(to, near, high),
                        Point(to, outer, high),
                    ]
                )
            );
    }

    const float RopeRoom = 1.2f; // metres by which a bollard is higher for two turns of the rope

    /// Mushroom-shaped bollards, one with a rope.
    static readonly Thing Bollard = new(900, mesh => BollardShape(mesh, 0, Paint.Hex("37444E"))) { Plainest = 0.5f };
    static readonly Thing RopedBollard = new(
        900,
        mesh =>
        {
            BollardShape(mesh, RopeRoom, Paint.Hex("5E7385"));
            mesh.Rope(RopeRound(), 0.5f, Paint.Hex("D9A85C"));
        }
    )
    {
        Plainest = 0.5f,
    };

    static void BollardShape(MeshBuilder mesh, float room, Paint paint) =>
        mesh.Lathe(
            default,
            [
                new(1.3f, 0),
                new(1, 0.5f),
                new(0.9f, 1.6f + room),
                new(1.5f, 1.9f + room),
                new(1.5f, 2.3f + room),
                new(0.9f, 2.7f + room),
                new(0, 2.8f + room),
            ],
            20,
            paint
        );

    /// The line of the rope: twice around the bollard's waist, and over the edge into the sea.
    static Vector3[] RopeRound()
    {
        const float radius = 1.45f;
        const float leaves = 2 * MathF.Tau - 1.1f; // radians at which it points out to sea
        var rope = new Vector3[90];
        for (var i = 0; i < rope.Length; i++)
        {
            var way = i * 0.4f;
            var angle = MathF.Min(way / radius, leaves);
            var (sin, cos) = MathF.SinCos(angle);
            var free = MathF.Max(0, way - leaves * radius);
            rope[i] =
                new Vector3(sin, 0, cos) * radius
                + new Vector3(cos, 0, -sin) * free
                + Vector3.UnitY * (0.5f + 1.9f * angle / leaves - 0.03f * free * free);
        }
        return rope;
    }

    /// Stone, cranes, crates, and a rope as thick as a bus.
    static void VeziQuay(Site site, Frame at)
    {
        var mesh = site.Mesh;
        const float west = -30;
        const float east = 30;
        const float end = 62;
        mesh.At = at;
        site.Box(Matter.Pavement, new(west, -8, -2), new(east, 0, end));
        mesh.Box(new(west, -8, -2), new(east, -0.02f, end), Stone.Masonry, 0.15f);
        mesh.Floor(
            [new(west + 0.8f, -2), new(west + 0.8f, end - 0.8f), new(east - 0.8f, end - 0.8f), new(east - 0.8f, -2)],
            0,
            Paint.Hex("C9BEAA", Kind.Pavement)
        );
        site.Land([Flat(at, west, -2), Flat(at, west, end), Flat(at, east, end), Flat(at, east, -2)]);
        Berths(mesh, at, west, east, end);
        Craft.Stairs(site, at.Move(0, -1.25f, -2).Turn(MathF.PI), 14, 1.25f, 4, Stone);

        foreach (var x in new[] { -24, -8, 8, 24 })
        {
            mesh.At = at.Move(x, 0, end - 4);
            site.Place(x == 8 ? RopedBollard : Bollard, 0, 0, 0);
            site.Block(Matter.House, 0, 0, 0, 2, 2.6f + (x == 8 ? RopeRoom : 0), 2);
        }
        mesh.At = at;
        site.Solids.Add(Solid.Round(Matter.House, at.Move(8, 0, end - 4), new(1.9f, 0), new(1.9f, 2.8f)));
        Crane(site, at.Move(-19, 0, 40).Turn(0.25f), Palette.Amber);
        Crane(site, at.Move(19, 0, 30).Turn(-0.2f), Paint.Hex("2B8C94"));
        string[] colors = ["C9573F", "2B7F8C", "E0A33A", "5E7F5B", "8A5A6C"];
        for (var i = 0; i < 13; i++)
        {
            float x = -24 + i % 5 * 12 + (i / 5) * 1.4f;
            float z = 8 + i / 5 * 8;
            if (Math.Abs(x) < 7 || i == 7)
                continue;
            for (var level = 0; level <= (i * 7) % 3; level++)
            {
                mesh.At = at.Move(x, level * 2.6f, z).Turn(0.06f * (i * 5 % 3 - 1));
                var paint = Paint.Hex(colors[(i + level * 2) % 5]);
                site.Block(Matter.House, 0, 0, 0, 6.1f, 2.55f, 2.5f, paint, 0.06f);
                for (var k = 0; k < 9; k++)
                    mesh.Block(-2.6f + k * 0.65f, 0.2f, 0, 0.25f, 2.15f, 2.6f, paint.Shade(0.88f), 0, Hidden.Above | Hidden.Below);
            }
        }
        mesh.At = at;
        for (var z = 6f; z < end; z += 14)
            foreach (var x in new[] { west + 2, east - 2 })
            {
                site.Place(StreetThings.Lamp, x, 0, z, x < 0 ? MathF.PI / 2 : -MathF.PI / 2);
                site.Lamp(x * 0.9f, 5.5f, z, StreetThings.LampColor * 2, 14);
            }
    }

    static Vector2 Flat(Frame at, float x, float z) => at.Point(x, 0, z) is var p ? new(p.X, p.Z) : default;

    static void Crane(Site site, Frame at, Paint paint)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        foreach (var x in new[] { -4f, 4 })
        foreach (var z in new[] { -3.5f, 3.5f })
        {
            site.Beam(Matter.House, new(x, 0, z), new(x * 0.7f, 13, z * 0.7f), 0.8f, paint);
            site.Block(Matter.House, x, 0, z, 1.3f, 0.8f, 1.8f, Steel);
        }
        site.Block(Matter.House, 0, 12.6f, 0, 7.4f, 1, 7, paint, 0.1f);
        site.Block(Matter.House, 0, 13.6f, -1.5f, 4.2f, 3.6f, 5.4f, White, 0.15f);
        mesh.Block(0, 14.6f, 1.3f, 4.3f, 1.5f, 0.3f, Paint.Hex("33505E", Kind.CarGlass), 0.05f);
        foreach (var x in new[] { -1, 1 })
            site.Beam(Matter.House, new(x, 14, 1), new(x * 0.4f, 27, 22), 0.55f, paint);
        for (var i = 1; i < 9; i++)
            mesh.Beam(
                Vector3.Lerp(new(-1, 14, 1), new(-0.4f, 27, 22), i / 9f),
                Vector3.Lerp(new(1, 14, 1), new(0.4f, 27, 22), (i + 0.7f) / 9f),
                0.16f,
                0.16f,
                paint,
                0
            );
        // A board between the two beams, on which climbing figures walk.
        mesh.Beam(new(0, 14.25f, 1), new(0, 27.25f, 22), 1.2f, 0.1f, Palette.Wood, 0);
        site.Beam(Matter.House, new(0, 14.25f, 1), new(0, 27.25f, 22), 1.2f, 0.1f);
        mesh.Beam(new(0, 17.2f, -2.5f), new(0, 23, -3.5f), 0.5f, 0.5f, paint);
        mesh.Tube([new(0, 23, -3.5f), new(0, 27, 22)], 0.07f, 4, Steel);
        mesh.Tube([new(0, 27, 22), new(0, 9, 22)], 0.07f, 4, Steel);
        site.Block(Matter.House, 0, 7.6f, 22, 2.4f, 1.6f, 2.4f, Palette.Wood, 0.08f);
    }

    /// The ticket hut of the ferry.
    static void FerryHut(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Deck(site, at, -5, 5, -9, 4);
        Deck(site, at, -2.4f, 2.4f, 4, FerryJetty);
        Craft.Stairs(site, at.Move(0, -1.3f, -9).Turn(MathF.PI), 4, 1.3f, 3, Palette.Wood);
        var hut = at.Move(-2.6f, 0, -4);
        mesh.At = hut;
        site.Block(Matter.House, 0, 0, 0, 3.8f, 2.9f, 4, Paint.Hex("2B8C94"), 0.05f);
        mesh.Block(1.95f, 1, 0, 0.16f, 1.2f, 1.9f, Paint.Light("FFD08A", 3), 0.03f);
        site.Block(Matter.Fitting, 2.2f, 0.9f, 0, 0.7f, 0.1f, 2.2f, Palette.Wood);
        // Tickets in three colours, a bell, and a cup of tea.
        foreach (var z in new[] { -0.98f, 0.3f, 0.98f })
            mesh.Block(2.04f, 1, z, 0.08f, 1.2f, 0.09f, White, 0);
        mesh.Block(2.05f, 1.75f, 0, 0.14f, 0.05f, 1.9f, White, 0);
        for (var i = 0; i < 3; i++)
            mesh.Cylinder(
                new(2.3f, 1, -0.75f + i * 0.32f),
                0.13f,
                0.2f,
                10,
                i == 0 ? Coral
                    : i == 1 ? Palette.Amber
                    : Palette.Teal
            );
        mesh.Lathe(new(2.3f, 1, 0.4f), [new(0.13f, 0), new(0.1f, 0.1f), new(0, 0.15f)], 10, Palette.Amber);
        mesh.Cylinder(new(2.3f, 1, 0.8f), 0.08f, 0.16f, 8, White);
        site.Lamp(3.2f, 2, 0, new Vector3(1, 0.66f, 0.34f) * 2, 7);
        foreach (var z in new[] { -1, 1 })
            mesh.Beam(new(-2.2f, 2.9f, z * 1.1f), new(2.2f, 2.9f, z * 1.1f), 2.5f, 0.14f, Coral);
        Craft.Gable(site, hut.Move(0, 2.9f, 0), 4.8f, 1.4f, 4.8f, Coral, Paint.Hex("2B8C94"));
        Craft.Board(site, hut.Move(2.6f, 3.2f, 0).Turn(MathF.PI / 2), "FERRY", 0.7f, White, Paint.Hex("1F5C66"), 0.2f);
        // The ferry, small and round.
        var boat = mesh.At = at.Move(6.2f, Surroundings.SeaLevel - Quay + 0.1f, FerryJetty - 10);
        SeaThings.Moored(
            site,
            [new(-6, 2.1f, 1.7f), new(-3.5f, 2.8f, 1.5f), new(2, 2.8f, 1.6f), new(5, 1.8f, 2), new(7, 0.1f, 2.5f)],
            -0.8f,
            White,
            Coral,
            Palette.Wood
        );
        site.Block(Matter.House, 0, 1.5f, -1.2f, 3.4f, 2.3f, 4.4f, White, 0.15f);
        mesh.Block(0, 2.5f, -1.2f, 3.5f, 0.9f, 3.9f, Paint.Hex("33505E", Kind.CarGlass), 0.05f);
        mesh.Block(0, 3.8f, -1.2f, 3.9f, 0.2f, 5, Coral, 0.05f);
        mesh.Cylinder(new(0, 4, -2.4f), 0.45f, 1.6f, 12, Palette.Amber);
        Craft.Wheel(mesh, boat.Move(0, 2.4f, 1.4f), 0.5f, Palette.Wood, Palette.Amber);
        mesh.At = at;
        for (var z = 7f; z < FerryJetty; z += 10)
        {
            site.Place(StreetThings.OldLamp, -2, 0, z);
            site.Lamp(-1.5f, 3.5f, z, new Vector3(1, 0.58f, 0.25f) * 2, 10);
        }
    }

    static void DeckchairBeach(Site site, Frame at)
    {
        var mesh = site.Mesh;
        string[] cloth = ["E8604C", "2B8C94", "F2B544", "F28BA0", "5AA7D6"];
        for (var row = 0; row < 3; row++)
        for (var i = 0; i < 8; i++)
        {
            float x = -14 + i * 4 + row % 2 * 1.3f;
            float z = -11 + row * 7;
            if (Math.Abs(x) < 3)
                continue;
            var foot = at.Point(x, 0, z);
            mesh.At = (at with { Origin = foot with { Y = Sand(new(foot.X, foot.Z)) } }).Turn(0.25f * MathF.Sin(i * 3 + row));
            site.Place(StreetThings.Deckchair, 0, 0, 0, tint: Traffic.Tint(cloth[(i + row * 2) % 5]));
            if (i % 3 == 1)
                site.Place(StreetThings.Parasol, 1.3f, 0, -0.3f, 0, 1.1f, Traffic.Tint(cloth[(i + row) % 5]));
        }
        // A high chair for the beach guard.
        var seat = at.Point(13, 0, 5);
        mesh.At = at with { Origin = seat with { Y = Sand(new(seat.X, seat.Z)) } };
        foreach (var x in new[] { -0.8f, 0.8f })
        foreach (var z in new[] { -0.8f, 0.8f })
            mesh.Beam(new(x * 1.3f, -0.3f, z * 1.3f), new(x, 3, z), 0.16f, 0.16f, White);
        site.Block(Matter.House, 0, 2.9f, 0, 2, 0.16f, 2, White);
        mesh.Block(0, 3, -0.85f, 2, 1.4f, 0.14f, Coral);
        Craft.Tent(site, mesh.At, 5.9f, 1.6f, 0.5f, 1.6f, Coral, White);
        mesh.Block(0, 3, -0.9f, 0.08f, 2.9f, 0.08f, White, 0);
    }

    /// A ring in which pets splash each other.
    static void PuddleRing(Site site, Frame at)
    {
        var mesh = site.Mesh;
        at = at with { Origin = at.Origin with { Y = Math.Max(at.Origin.Y, -0.4f) } };
        var blue = Paint.Hex("4FB3D9", Kind.Water);
        mesh.At = at;
        // A paddling pool in two colours. Its rim is built as ground, so that the camera looks over it, and the rim is never removed
        // without the water.
        for (var i = 0; i < 24; i++)
        {
            var paint = (i % 2 == 0 ? Coral : White).As(Kind.Cobble).Laid(Pattern.Plaster);
            mesh.Tube([At(i), At(i + 0.05f), At(i + 0.95f), At(i + 1)], 0.5f, 10, paint); // four points, for straight ends
            site.Beam(Matter.Pavement, At(i), At(i + 1), 0.7f);
        }
        mesh.Cylinder(new(0, -0.6f, 0), 5.8f, 0.95f, 32, blue, 0);
        site.Basin(5.8f, 0.35f);
        site.Solids.Add(
            Solid.Prism(Matter.Ground, Outline.Circle(new(at.Origin.X, at.Origin.Z), 5.8f, 12), at.Origin.Y - 1, at.Origin.Y + 0.2f)
        );
        // Benches in two steps towards the sea.
        for (var i = -3; i <= 3; i++)
        for (var step = 0; step < 2; step++)
        {
            mesh.At = at.Turn(i * 0.34f).Move(0, 0, 8.4f + step * 1.2f);
            site.Block(
                Matter.Fitting,
                0,
                -0.6f,
                0,
                2.8f + step * 0.4f,
                1.05f + step * 0.5f,
                1.1f,
                i % 2 == 0 ? Paint.Hex("F2B544") : Paint.Hex("2B8C94"),
                0.06f
            );
        }
        foreach (var side in new[] { -1, 1 })
        {
            mesh.At = at.Move(side * 7.6f, 0, -1.5f);
            mesh.Block(0, -0.5f, 0, 0.14f, 4.6f, 0.14f, White);
            mesh.Sheet(
                new(0, 3.1f, 0),
                new(0, 4, 0),
                new(side * 1.5f, 3.8f, 0.2f),
                new(side * 1.5f, 2.9f, 0.2f),
                side > 0 ? Coral : Paint.Hex("2B8C94")
            );
        }
        mesh.At = at;
        site.Lamp(0, 3, 0, new Vector3(0.6f, 0.85f, 1) * 2, 13);

        static Vector3 At(float step) => MathF.SinCos(step * MathF.Tau / 24) is var (sin, cos) ? new(sin * 6, 0.25f, cos * 6) : default;
    }

    /// The end of the pier, with the ship's figurehead and a telescope.
    static void PierEnd(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Deck(site, at, -2.6f, 2.6f, -JettyLength, -14);
        Deck(site, at, -8, 8, -14, 6);
        Craft.Stairs(site, at.Move(0, -1.3f, -JettyLength).Turn(MathF.PI), 4, 1.3f, 3, Palette.Wood);
        for (var z = -JettyLength + 6; z < -16; z += 11)
        {
            mesh.At = at;
            site.Place(StreetThings.OldLamp, z % 2 == 0 ? 2.3f : -2.3f, 0, z);
            site.Lamp(1.5f, 3.4f, z, new Vector3(1, 0.58f, 0.25f) * 2, 10);
        }
        Craft.Fence(site, at, new(-7.8f, 0, -14), new(-7.8f, 0, 6), White);
        Craft.Fence(site, at, new(7.8f, 0, -14), new(7.8f, 0, -7), White); // followed by a gap for the loads of the crane
        Craft.Fence(site, at, new(7.8f, 0, 1), new(7.8f, 0, 6), White);
        Craft.Fence(site, at, new(-7.8f, 0, 6), new(-3, 0, 6), White);
        Craft.Fence(site, at, new(3, 0, 6), new(7.8f, 0, 6), White);

        Paint wood = Paint.Hex("9A5B3C");
        Paint gold = Paint.Hex("E0A93F");
        Paint green = Paint.Hex("2F7F72");
        mesh.At = at.Move(0, 0, 3.5f);
        site.Lathe(Matter.House, default, [new(1.7f, 0), new(1.5f, 0.7f), new(1.1f, 1)], 10, Stone);
        mesh.Tube([new(0, 0.6f, 0), new(0, 2.2f, -0.6f), new(0, 4.2f, -0.2f), new(0, 5.8f, 1), new(0, 6.5f, 2.2f)], 1.0f, 12, green, 0.75f);
        for (var i = 0; i < 7; i++)
            mesh.Lathe(
                new(0, 1.4f + i * 0.62f, MathF.Max(0, i - 3) * 0.35f - 0.3f),
                [new(1.02f - i * 0.03f, 0), new(1.1f - i * 0.03f, 0.14f), new(1.0f - i * 0.03f, 0.28f)],
                12,
                gold
            );
        site.Block(Matter.House, 0, 0, -0.2f, 2, 6, 2.8f);
        var head = at.Move(0, 6.7f, 6.2f);
        mesh.At = head;
        Blob.Add(
            mesh,
            [new(default, 1.05f), new(new(0, -0.15f, 1.1f), 0.78f), new(new(0, -0.2f, 2), 0.6f)],
            3,
            green,
            Paint.Hex("5FB79A"),
            crease: 0.4f
        );
        mesh.Beam(new(0, -0.75f, 0.5f), new(0, -0.95f, 2.3f), 0.9f, 0.3f, wood, 0.1f);
        foreach (var side in new[] { -1, 1 })
        {
            Craft.Ball(mesh, new(side * 0.6f, 0.55f, 0.75f), 0.26f, gold, Paint.Hex("FFF0B8"));
            mesh.Block(side * 0.72f, 0.66f, 0.92f, 0.1f, 0.08f, 0.16f, Palette.Iron, 0.02f); // nearly closed eyes
            mesh.Tube([new(side * 0.5f, 0.7f, -0.3f), new(side * 1, 1.5f, -1), new(side * 0.8f, 2.3f, -1.3f)], 0.2f, 8, gold, 0.04f);
            mesh.Sheet(
                new(side * 0.9f, 0, -0.4f),
                new(side * 1.9f, 1, -1.4f),
                new(side * 2.1f, 0, -1.6f),
                new(side * 1, -0.6f, -0.7f),
                gold
            );
            Craft.Ball(mesh, new(side * 0.26f, 0.12f, 2.5f), 0.1f, wood, wood, 1);
        }
        site.Solids.Add(new(Matter.House, ShapeKind.Box, head.Point(0, 0, 0.8f), Solid.Turned(head), new(1.8f, 1.8f, 3.6f)));
        // Telescope.
        mesh.At = at.Move(5.5f, 0, 3.6f).Turn(0.5f);
        mesh.Cylinder(default, 0.14f, 1.25f, 10, Steel);
        mesh.Beam(new(0, 1.25f, -0.7f), new(0, 1.6f, 0.9f), 0.34f, 0.34f, Paint.Hex("C9923F", Kind.Metal), 0.08f);
        site.Block(Matter.Fitting, 0, 0, 0, 0.5f, 1.5f, 0.5f);
        mesh.At = at;
        foreach (var x in new[] { -5.5f, 5.5f })
            site.Place(StreetThings.Bench, x, 0, -8, x < 0 ? MathF.PI / 2 : -MathF.PI / 2);
        site.Lamp(0, 4, 2, new Vector3(1, 0.7f, 0.4f) * 2.4f, 14);
    }

    /// Paints markings on the ground: for crates, for the cranes' tracks, and for areas to be kept free.
    static void Berths(MeshBuilder mesh, Frame at, float west, float east, float end)
    {
        Paint white = Palette.Mark;
        Paint yellow = Paint.Hex("F0B545", Kind.Mark);
        Paint rail = Paint.Hex("59636B", Kind.Mark);
        mesh.At = at;
        foreach (var x in new[] { -5.2f, -4, 4, 5.2f })
            Strip(x, 2, 0.12f, end - 12, rail);
        foreach (var x in new[] { west + 3.4f, east - 3.6f })
            Strip(x, 0, 0.25f, end - 6, yellow);
        for (var x = west + 4.5f; x < east - 4; x += 1.6f)
            Strip(x, end - 7, 0.8f, 0.3f, yellow);
        for (var i = 0; i < 6; i++)
        {
            float x = i % 2 == 0 ? -16 : 16;
            float z = 6 + i / 2 * 16;
            foreach (var side in new[] { -1, 1 })
            {
                Strip(x + side * 8, z, 0.14f, 13, white);
                Strip(x, side < 0 ? z : z + 12.9f, 16, 0.14f, white);
            }
            Script.Paint(mesh, at.Move(x, 0.014f, z + 0.8f).Turn(MathF.PI).Move(0, 0, -2.2f), $"{i + 1}", 2.2f, white, 0.16f);
            mesh.At = at;
        }
        Script.Paint(mesh, at.Move(0, 0.014f, 3).Turn(MathF.PI).Move(0, 0, -1.6f), "MIND THE ROPE", 0.75f, yellow, 0.14f);
        mesh.At = at;

        void Strip(float x, float z, float width, float length, Paint paint) =>
            mesh.Floor(
                [new(x - width / 2, z), new(x - width / 2, z + length), new(x + width / 2, z + length), new(x + width / 2, z)],
                0.012f,
                paint
            );
    }

    /// Two towers and a chain across deep water.
    static void HarbourGate(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        site.Box(Matter.Pavement, new(-5, -9, -66), new(5, 0, 8));
        mesh.Box(new(-5, -9, -66), new(5, -0.02f, 8), Stone.Masonry, 0.2f);
        mesh.Floor([new(-4.5f, -66), new(-4.5f, 7.5f), new(4.5f, 7.5f), new(4.5f, -66)], 0, Paint.Hex("C9BEAA", Kind.Pavement));
        site.Land([Flat(at, -5, -66), Flat(at, -5, 8), Flat(at, 5, 8), Flat(at, 5, -66)]);
        Craft.Stairs(site, at.Move(0, -1.3f, -62).Turn(MathF.PI), 6, 1.3f, 3, Stone);
        foreach (var x in new[] { 0f, 34 })
        {
            var tower = at.Move(x, 0, 3);
            if (x > 0)
                Craft.Drum(site, tower, 0, 0, 6, -9, 0, Stone, Matter.Pavement, 20);
            Craft.Drum(site, tower, 0, 0, 3.6f, 0, 13, Paint.Hex("D9C9AC"), Matter.House, 16);
            Craft.Drum(site, tower, 0, 0, 4.3f, 13, 14.4f, Paint.Hex("C2AE8E"), Matter.House, 16);
            mesh.At = tower;
            for (var i = 0; i < 8; i++)
            {
                mesh.At = tower.Turn(i * MathF.Tau / 8).Move(0, 14.4f, 3.8f);
                site.Block(Matter.House, 0, 0, 0, 1.5f, 1, 0.7f, Paint.Hex("D9C9AC"), 0.06f);
            }
            mesh.At = tower;
            site.Lathe(
                Matter.House,
                new(0, 14.4f, 0),
                [new(2.4f, 0), new(2.4f, 2.4f), new(3, 2.4f), new(0, 5.8f)],
                12,
                Paint.Hex("2B7F8C")
            );
            // Red to port, green to starboard.
            mesh.Lathe(new(0, 20.2f, 0), [new(0, 0), new(0.45f, 0.5f), new(0, 1)], 8, Paint.Light(x > 0 ? "5FF0A0" : "FF5A4A", 14));
            site.Lamp(0, 10, 5, x > 0 ? new Vector3(0.3f, 1, 0.6f) * 2 : new Vector3(1, 0.3f, 0.25f) * 2, 15);
        }
        mesh.At = at;
        for (var i = 0; i < 26; i++) // links, one lying, one standing
        {
            var t = (i + 0.5f) / 26;
            mesh.At = at.Move(3 + 28 * t, 7 - 7.6f * 4 * t * (1 - t), 3).Lean(i % 2 * MathF.PI / 2);
            mesh.Tube(
                [
                    new(-0.75f, 0.35f, 0),
                    new(0.75f, 0.35f, 0),
                    new(1, 0, 0),
                    new(0.75f, -0.35f, 0),
                    new(-0.75f, -0.35f, 0),
                    new(-1, 0, 0),
                    new(-0.75f, 0.35f, 0),
                ],
                0.15f,
                6,
                Steel
            );
        }
        mesh.At = at;
        for (var z = -56f; z < -6; z += 12)
        {
            site.Place(StreetThings.Bollard, -4.2f, 0, z, 0, 1.5f);
            site.Place(StreetThings.OldLamp, 4.2f, 0, z);
            site.Lamp(3, 3.5f, z, new Vector3(1, 0.58f, 0.25f) * 2, 10);
        }
    }

    /// An ice cream shop: a cone as high as a house, and tables in tubs of water.
    static void ColdFeet(Site site, Frame at)
    {
        var mesh = site.Mesh;
        string[] flavours = ["F08FA8", "8FD9C0", "B5573C", "F2D06B", "8E6FB5"];
        var stand = at.Move(0, 0, -5);
        Craft.Drum(site, stand, 0, 0, 4.2f, 0, 2.9f, Paint.Hex("F7C9CF"), Matter.House, 20);
        mesh.At = stand;
        for (var i = -2; i <= 2; i++)
        {
            mesh.At = stand.Turn(i * 0.42f).Move(0, 0, 4.2f);
            mesh.Block(0, 1.05f, 0, 1.6f, 1.35f, 0.16f, Paint.Light("FFE6C2", 2.2f), 0.03f);
            site.Block(Matter.Fitting, 0, 0.9f, 0.25f, 1.8f, 0.12f, 0.6f, White);
            // Each window has its own four flavours, and cones for them.
            for (var k = 0; k < 4; k++)
            {
                var x = -0.6f + k * 0.4f;
                Paint flavour = Paint.Hex(flavours[(i + 2 + k) % 5]);
                mesh.Cylinder(new(x, 1.02f, 0.25f), 0.16f, 0.2f, 10, Palette.Wood, 0);
                Craft.Ball(mesh, new(x, 1.24f, 0.25f), 0.15f, flavour, flavour, 1);
                mesh.Lathe(new(x, 1.75f, 0.14f), [new(0.02f, 0), new(0.12f, 0.36f), new(0, 0.4f)], 8, Paint.Hex("E0A55C"));
            }
            mesh.Block(0, 1.7f, 0.14f, 1.6f, 0.05f, 0.2f, White, 0);
        }
        Craft.Tent(site, stand, 3.9f, 5.2f, 1.1f, 4.2f, Paint.Hex("5FC4C0"), White);
        // Cone, three scoops, a wafer, a cherry.
        mesh.Lathe(new(0, 3.6f, 0), [new(0.4f, 0), new(2.1f, 5), new(2.3f, 5.1f), new(2.2f, 5.5f)], 18, Paint.Hex("E0A55C"));
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            var (sin2, cos2) = MathF.SinCos((i + 2) * MathF.Tau / 9);
            var (sin3, cos3) = MathF.SinCos((i - 2) * MathF.Tau / 9);
            mesh.Beam(new(sin * 0.45f, 3.6f, cos * 0.45f), new(sin2 * 2.16f, 8.6f, cos2 * 2.16f), 0.12f, 0.1f, Paint.Hex("C98A42"), 0);
            mesh.Beam(new(sin * 0.45f, 3.6f, cos * 0.45f), new(sin3 * 2.16f, 8.6f, cos3 * 2.16f), 0.12f, 0.1f, Paint.Hex("C98A42"), 0);
        }
        Blob.Ball[] scoops = [new(new(-0.9f, 9.7f, 0.5f), 1.45f), new(new(1, 9.8f, 0.3f), 1.4f), new(new(0, 11.2f, 0.1f), 1.4f)];
        Blob.Add(mesh, [scoops[0]], 3, Paint.Hex("F08FA8"), Paint.Hex("FBC3CF"));
        Blob.Add(mesh, [scoops[1]], 3, Paint.Hex("8FD9C0"), Paint.Hex("D0F5E6"));
        Blob.Add(mesh, [scoops[2]], 3, Paint.Hex("F4E3B8"), Paint.Hex("FFF9E6"));
        Craft.Ball(mesh, new(0.2f, 12.75f, 0.2f), 0.38f, Paint.Hex("B5202E"), Paint.Hex("F0546A"));
        mesh.Beam(new(-0.9f, 10.8f, -0.4f), new(-2.2f, 13.4f, -0.8f), 0.7f, 0.14f, Paint.Hex("D99A4E"));
        site.Solids.Add(Solid.Round(Matter.House, stand, new(0.4f, 3.6f), new(2.2f, 8.7f), new(2.2f, 9.1f)));
        site.Balls(Matter.House, scoops);
        Craft.Board(site, stand.Move(0, 3.1f, 5.3f), "COLD FEET", 0.75f, Paint.Hex("2B8C94"), White, 0.2f);
        foreach (var (x, z) in new[] { (-6.5f, 3f), (6.2f, 2f), (-2.5f, 8), (4, 8.6f) })
        {
            mesh.At = at.Move(x, 0, z);
            mesh.Lathe(
                default,
                [new(1.7f, 0), new(1.9f, 0.16f), new(1.9f, 0.3f), new(1.7f, 0.42f), new(1.5f, 0.3f)],
                20,
                x > 0 ? Coral : Paint.Hex("F2B544")
            );
            mesh.Cylinder(new(0, 0.05f, 0), 1.6f, 0.2f, 20, Palette.Water, 0);
            site.Basin(1.6f, 0.25f);
            site.Place(StreetThings.Cafe, 0, 0.05f, 0, x);
        }
        site.Lamp(at.Point(0, 3, 2), new Vector3(1, 0.75f, 0.6f) * 2.4f, 13);
    }

    /// A theatre in which the show goes on after the doors are closed.
    static void EncoreTheatre(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Paint red = Paint.Hex("C23A36");
        Paint cream = Paint.Hex("F3E3C4");
        Paint gold = Paint.Hex("E0AE4A");
        var house = at.Move(0, 0, -5);
        var walls = Outline.Box(house, 30, 17);
        float ground = at.Origin.Y;
        mesh.Walls(walls, ground, ground + 13, new Cladding(cream, Kind.Plain, 99, 13), 2);
        Parts.FlatRoof(site, walls, ground + 13, cream, gold);
        WallPaintings.Add(site, walls, 0b1101, ground, ground + 13); // on all walls but the front
        mesh.At = house;
        // A curved front like a drawn curtain.
        for (var i = 0; i < 15; i++)
        {
            var x = -14 + i * 2f;
            var paint = i % 2 == 0 ? red : cream;
            mesh.Lathe(new(x, 4.6f, 8.5f), [new(1, 0), new(1, 7.4f), new(0.8f, 7.8f), new(0, 7.9f)], 10, paint);
        }
        site.Box(Matter.House, new(-15, 4.6f, 7.6f), new(15, 12.2f, 9.3f));
        mesh.Box(new(-15.2f, 12.2f, 7.6f), new(15.2f, 13.4f, 9.9f), gold, 0.15f);
        // Two theatre masks, both laughing.
        foreach (var side in new[] { -1, 1 })
        {
            var mask = house.Move(side * 2.6f, 15.4f, 9).Tilt(side * 0.16f);
            mesh.At = new Frame(mask.Origin, mask.X, mask.Z, -mask.Y);
            mesh.Lathe(
                default,
                [new(0, -0.1f), new(2.2f, 0), new(2.1f, 0.4f), new(1.5f, 0.75f), new(0, 0.95f)],
                24,
                side > 0 ? cream : red,
                smooth: true
            );
            mesh.At = mask;
            foreach (var eye in new[] { -0.75f, 0.75f })
                mesh.Block(eye, 0.3f, 0.85f, 0.62f, 0.3f, 0.3f, Palette.Iron, 0.1f);
            mesh.Tube(
                [
                    new(-1.1f, -0.45f, 0.72f),
                    new(-0.6f, -1.05f, 0.82f),
                    new(0, -1.25f, 0.85f),
                    new(0.6f, -1.05f, 0.82f),
                    new(1.1f, -0.45f, 0.72f),
                ],
                0.17f,
                6,
                Palette.Iron
            );
        }
        // Marquee with bulbs, doors, steps.
        mesh.At = house;
        site.Box(Matter.House, new(-11, 4.3f, 8.4f), new(11, 5.9f, 13.4f));
        mesh.Box(new(-11, 4.3f, 8.4f), new(11, 5.9f, 13.4f), red, 0.1f);
        mesh.Box(new(-10.6f, 4.6f, 13.3f), new(10.6f, 5.6f, 13.5f), cream, 0.02f);
        Script.Write(mesh, house.Move(0, 4.72f, 13.62f), "ENCORE ENCORE ENCORE", 0.72f, red, 0.1f);
        mesh.At = house;
        for (var x = -10.8f; x <= 10.9f; x += 0.9f)
            foreach (var y in new[] { 4.42f, 5.72f })
                mesh.Lathe(new(x, y, 13.5f), [new(0, -0.1f), new(0.11f, 0), new(0, 0.1f)], 6, Paint.Light("FFD58A", 10));
        for (var x = -10.2f; x < 10.3f; x += 1.7f)
            mesh.Block(x, 4.24f, 10.9f, 0.7f, 0.06f, 4.2f, Paint.Light("FFE0A8", 4), 0);
        site.Block(Matter.Pavement, 0, -0.3f, 10, 20, 0.55f, 5.5f, Paint.Hex("B9483F"), 0.04f);
        for (var i = 0; i < 5; i++)
        {
            mesh.Block(-6.8f + i * 3.4f, 0.25f, 8.55f, 2.7f, 3.5f, 0.2f, red.Shade(0.7f), 0.03f);
            mesh.Block(-6.8f + i * 3.4f, 0.9f, 8.66f, 2, 2.4f, 0.14f, Paint.Light("B784D6", 2.4f), 0);
            Encore(On(-6.8f + i * 3.4f, 3.3f, 8.74f, 2, 2.4f), i);
            mesh.At = house;
            mesh.Block(-6.8f + i * 3.4f, 1.7f, 8.85f, 2.3f, 0.16f, 0.12f, gold, 0); // the doors are barred from outside
        }
        foreach (var x in new[] { -12.4f, 12.4f })
            Playbill(On(x, 4.3f, 8.53f, 2.7f, 3.7f), x > 0);
        mesh.At = house;
        foreach (var x in new[] { -10, 10 })
            mesh.Cylinder(new(x, 0, 13), 0.22f, 4.3f, 12, gold);
        mesh.At = house;
        foreach (var x in new[] { -7f, 0, 7 })
            site.Lamp(x, 2.6f, 11.5f, new Vector3(1, 0.7f, 0.4f) * 2.4f, 11);
        mesh.At = at;
        foreach (var x in new[] { -12.5f, 12.5f })
            site.Place(StreetThings.Planter, x, 0, 10);

        MuralBrush On(float x, float top, float z, float width, float height)
        {
            var wall = house.Move(x, top, z);
            return new(mesh, new(wall.Origin, -wall.X, wall.Z, wall.Y), width, height / width);
        }
    }

    /// The dancing audience, seen through the glass doors.
    static void Encore(MuralBrush glass, int door)
    {
        const string shade = "3A2250";
        var way = door % 2 == 0 ? 1 : -1;
        var isGowned = door % 3 != 1;
        glass.Shape("FFE9B8", 1, At(-0.3f, 0), At(-0.14f, 0), At(0.5f, -1.2f), At(-0.42f, -1.2f)); // the spotlight
        glass.Disc(way * -0.05f, -0.3f, 0.058f, shade, 2, 10);
        glass.Shape(shade, 2, At(-0.12f, -0.39f), At(0.06f, -0.36f), At(0.06f, -0.6f), At(-0.03f, -0.61f));
        if (isGowned)
            glass.Shape("C23A36", 3, At(-0.03f, -0.59f), At(0.06f, -0.58f), At(0.3f, -0.7f), At(0.12f, -0.88f), At(-0.17f, -0.9f));
        else
            glass.Shape(shade, 2, At(-0.14f, -0.28f), At(0.02f, -0.24f), At(-0.04f, -0.15f), At(-0.13f, -0.17f)); // his hat
        Limb(At(0.04f, -0.39f), At(0.16f, -0.28f), At(0.13f, -0.12f), 0.024f);
        Limb(At(-0.1f, -0.41f), At(-0.23f, -0.47f), At(-0.39f, door < 2 ? -0.38f : -0.56f), 0.024f);
        Limb(At(0, -0.59f), At(-0.02f, -0.89f), At(-0.06f, -1.19f), 0.042f);
        Limb(At(0.02f, -0.6f), At(0.25f, -0.7f), At(0.44f, isGowned ? -0.56f : -0.92f), 0.042f);

        Vector2 At(float x, float y) => new(x * way, y);

        void Limb(Vector2 root, Vector2 joint, Vector2 end, float half)
        {
            var across = Vector2.Normalize(new(root.Y - end.Y, end.X - root.X)) * half;
            glass.Shape(shade, 2, root - across, root + across, joint + across * 0.8f, joint - across * 0.8f);
            glass.Shape(shade, 2, joint - across * 0.8f, joint + across * 0.8f, end + across * 0.4f, end - across * 0.4f);
        }
    }

    static void Playbill(MuralBrush bill, bool isNew)
    {
        var (ground, light, strong) = isNew ? ("1F6F78", "FBF1DC", "F2B544") : ("C23A36", "FBF1DC", "F2B544");
        bill.Ground(ground, "3A2230");
        for (var i = 0; i < 12; i++)
            bill.Ray(new(0, -0.62f), i * MathF.Tau / 12, 0.1f, strong, 2);
        bill.Disc(0, -0.62f, 0.27f, light, 3);
        foreach (var x in new[] { -0.1f, 0.1f })
            bill.Disc(x, -0.56f, 0.035f, "3A2230", 4, 10);
        bill.Shape("3A2230", 4, new(-0.15f, -0.67f), new(0.15f, -0.67f), new(0.07f, -0.78f), new(-0.07f, -0.78f));
        bill.Write(isNew ? "AGAIN" : "ENCORE", 0, -0.24f, 0.13f, light, 4);
        bill.Write(isNew ? "AND AGAIN" : "TONIGHT", 0, -1.18f, 0.1f, light, 4);
    }

    static readonly Thing RowingBoat = new(900, RowingBoatShape) { Plainest = 0.5f };

    /// The frame of a boat that lies on the beach, from the frame of the sand below it.
    static Frame Leaning(Frame sand) => sand.Move(0, 0.3f, 0).Tilt(0.3f);

    static void RowingBoatShape(MeshBuilder mesh)
    {
        mesh.At = Leaning(Frame.World);
        Vector3[] edge = [new(-3, 0.9f, 0.7f), new(-1, 1.2f, 0.65f), new(1.6f, 1.0f, 0.75f), new(3.2f, 0.05f, 1)];
        SeaThings.Hull(mesh, edge, -0.5f, Paint.Hex("2B8C94"), White, Palette.DarkWood);
        foreach (var side in new[] { -1, 1 })
            mesh.Tube([.. edge.Select(p => new Vector3(side * p.Y, p.Z + 0.1f, p.X))], 0.11f, 6, White);
        mesh.Block(0, 0.7f, -2.95f, 1.8f, 0.2f, 0.14f, White);
        foreach (var z in new[] { -1.7f, 0.6f })
            mesh.Block(0, 0.74f, z, 2.1f, 0.07f, 0.45f, Palette.Wood);
        foreach (var x in new[] { -0.35f, 0.3f }) // the oars lie across the benches
        {
            mesh.Beam(new(x, 0.86f, -2.5f), new(x * 0.4f, 0.86f, 1.4f), 0.08f, 0.08f, Palette.Wood);
            mesh.Beam(new(x * 0.4f, 0.86f, 1.4f), new(x * 0.3f, 0.86f, 2.1f), 0.2f, 0.05f, Coral);
        }
        mesh.At = Frame.World;
    }

    /// A boat on its side and a roof of planks.
    static void Boat(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = OnSand(7, -4).Turn(0.6f);
        site.Place(RowingBoat, 0, 0, 0);
        mesh.At = Leaning(mesh.At);
        site.Box(Matter.House, new(-1, -0.5f, -2.8f), new(1, 0.7f, 2.6f));
        mesh.At = OnSand(-7, -5);
        for (var i = 0; i < 3; i++)
            mesh.Beam(new(-1.4f, 0.1f + i * 0.35f, 0.2f * i), new(1.8f, 0.2f + i * 0.3f, -0.3f * i), 0.3f, 0.3f, Palette.DarkWood);
        site.Block(Matter.Fitting, 0, 0, 0, 3, 1, 1);

        Frame OnSand(float x, float z)
        {
            var foot = at.Point(x, 0, z);
            return at with { Origin = foot with { Y = Sand(new(foot.X, foot.Z)) } };
        }
    }
}
