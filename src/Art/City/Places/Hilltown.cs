namespace Art.City;

/// The Village: descendants of navigators, brooms that were oars, a tower that must stay level.
public static class Hilltown
{
    const District Here = District.WizardsVillage;
    static readonly Paint Timber = Paint.Hex("4A3338").Laid(Pattern.Grain);
    static readonly Paint Stone = Paint.Hex("9C95A6").Laid(Pattern.Ashlar);
    static readonly Paint Violet = Paint.Hex("6A4F9C");
    static readonly Paint Glow = Paint.Light("FFB765", 7);
    static readonly Paint Star = Paint.Light("9A72FF", 9);
    static readonly Paint Brass = Paint.Hex("D9A441", Kind.Metal);
    static readonly Paint Iron = Paint.Hex("3F4550", Kind.Metal);

    /// The frame of a place on the hill, at so many degrees clockwise from north and metres from its top. z points outwards, or inwards
    /// with `inward`.
    static Frame On(float degrees, float radius, bool inward = false)
    {
        var turn = degrees * MathF.PI / 180;
        var p = Village.Middle + new Vector2(MathF.Sin(turn), MathF.Cos(turn)) * radius;
        return Frame.At(new Vector3(p.X, Village.HeightAt(p) + 0.1f, p.Y), inward ? turn + MathF.PI : turn);
    }

    static float Lane(Vector2 p) => Village.HeightAt(p) + 0.1f;

    static Frame Lawn(int column) =>
        Plan.At(
                (Plan.Avenues[column] + Plan.Avenues[column + 1]) / 2,
                (Plan.Streets[5] + Plan.Streets[6]) / 2,
                StreetBuilder.KerbHeight + 0.02f
            )
            .Turn(MathF.PI);

    public static readonly Spot[] Spots =
    [
        new("ClockTower", Here, On(165, 23)) { Hill = Lane, Room = 2 },
        new("LeftLane", Here, On(196, 84), LeftLane)
        {
            Stand = new(2, 0, 0),
            Hill = Lane,
            Room = 3,
        },
        new("KettleHouse", Here, On(150, 95, true), KettleHouse)
        {
            Hill = Lane,
            Stand = new(0, 0, 8),
            Room = 8,
        },
        new("LadderHouse", Here, On(212, 73), LadderHouse)
        {
            Hill = Lane,
            Stand = new(0, 0, 8),
            Room = 8,
        },
        new("BlanketHouse", Here, On(270, 95, true), BlanketHouse)
        {
            Hill = Lane,
            Stand = new(0, 0, 8),
            Room = 8,
        },
        new("PointTaken", Here, On(105, 50, true), PointTaken)
        {
            Hill = Lane,
            Stand = new(0, 0, 8),
            Room = 8,
        },
        new("OarAndDaughter", Here, On(228, 50, true), OarAndDaughter)
        {
            Hill = Lane,
            Stand = new(0, 0, 8),
            Room = 8,
        },
        new("CompassLawn", Here, Lawn(1), CompassLawn) { Stand = new(0, 0, 17), Room = 28 },
        new("FireflyPond", Here, Lawn(0), FireflyPond) { Stand = new(0, 0, 19), Room = 28 },
        new("ThePen", Here, Lawn(2), ThePen) { Stand = new(0, 0, 20), Room = 28 },
        new("WhiteGarden1", Here, On(40, 116), WhiteGarden) { Hill = Lane, Room = 12 },
        new("WhiteGarden2", Here, On(318, 116), WhiteGarden) { Hill = Lane, Room = 12 },
        new("WhiteGarden3", Here, On(100, 120), WhiteGarden) { Hill = Lane, Room = 12 },
    ];

    static Frame Sit(Frame at, float x, float z, float lift = 0)
    {
        var p = at.Point(x, 0, z);
        return at with { Origin = p with { Y = Village.HeightAt(new(p.X, p.Z)) + lift } };
    }

    /// The common house of the village, to which each place adds its own details. Returns the frame of its door side at the ground.
    static Frame House(Site site, Frame at)
    {
        var foot = Sit(at, 0, 0);
        WizardHouse.Build(site, foot, 8.4f, 7.6f, 2);
        return foot;
    }

    /// A sign that hangs over the lane and names the house.
    static void Sign(Site site, Frame foot, string text, Action<MeshBuilder> picture)
    {
        var mesh = site.Mesh;
        var board = foot.Move(5.6f, 3.3f, 5.4f);
        mesh.At = board;
        mesh.Block(0, -3.5f, 0, 0.22f, 5, 0.22f, Timber);
        mesh.Beam(new(0, 1.2f, 0), new(-2.4f, 1.2f, 0), 0.14f, 0.14f, Timber);
        mesh.Block(-1.3f, -0.5f, 0, 1.9f, 1.5f, 0.12f, Timber.Shade(1.3f), 0.05f);
        site.Box(Matter.House, new(-2.3f, -0.5f, -0.1f), new(-0.3f, 1, 0.1f)); // solid, so that the camera does not look through the board
        site.Detail.At = board.Move(-1.3f, 0.25f, 0.1f);
        picture(site.Detail); // in another mesh than the board: `SmallThings` would join them and remove the board without its letters
        Script.Write(site.Detail, board.Move(-1.3f, -0.38f, 0.1f), text, 1.5f / Script.Width(text, 1), Palette.Cream, 0.1f);
        site.Lamp(board.Point(-1, 0, 1), new Vector3(1, 0.6f, 0.28f) * 1.8f, 8);
    }

    /// Signposts whose arrows all point in one direction.
    static void LeftLane(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at.Move(-4, 0, 0);
        mesh.Block(0, 0, 0, 0.24f, 4.6f, 0.24f, Timber);
        site.Block(Matter.Fitting, 0, 0, 0, 0.3f, 4, 0.3f);
        string[] colors = ["6A4F9C", "2F6F73", "A5522F", "7A3F6B"];
        for (var i = 0; i < 4; i++)
        {
            mesh.At = at.Move(-4, 2.2f + i * 0.62f, 0.16f).Turn(0.1f * (i - 1.5f));
            var paint = Paint.Hex(colors[i]);
            mesh.Block(0.75f, 0, 0, 1.7f, 0.44f, 0.1f, paint, 0.02f);
            mesh.Sheet(new(1.6f, -0.12f, 0), new(1.6f, 0.56f, 0), new(2.15f, 0.22f, 0), new(2.15f, 0.22f, 0), paint);
        }
        site.Place(StreetThings.OldLamp, at.Point(-4.8f, 0, 0));
        site.Lamp(at.Point(-4, 3.4f, 0), new Vector3(1, 0.58f, 0.24f) * 2, 10);
    }

    /// A house with a whistling kettle.
    static void KettleHouse(Site site, Frame at)
    {
        var mesh = site.Mesh;
        var foot = House(site, at);
        var pot = mesh.At = foot.Move(-2.7f, 13.2f, 0).Tilt(0.08f);
        foreach (var x in new[] { -1, 1 })
            mesh.Beam(new(x, -5, 0), new(x * 0.7f, 0.1f, 0), 0.35f, 0.35f, Timber);
        mesh.Lathe(default, [new(1.2f, 0), new(1.9f, 0.4f), new(2, 1.2f), new(1.4f, 2.4f), new(0.8f, 2.7f)], 22, Iron, smooth: true);
        mesh.Lathe(new(0, 2.65f, 0), [new(0.95f, 0), new(0.7f, 0.2f), new(0.15f, 0.35f), new(0.28f, 0.65f), new(0, 0.8f)], 14, Brass);
        mesh.Tube([new(-1.7f, 0.8f, 0), new(-2.7f, 1.2f, 0), new(-3.1f, 2.3f, 0)], 0.42f, 10, Iron, 0.22f);
        mesh.Tube([new(1.3f, 2.3f, 0), new(1.1f, 3.8f, 0), new(-1.1f, 3.8f, 0), new(-1.3f, 2.3f, 0)], 0.14f, 7, Brass);
        site.Solids.Add(new(Matter.House, ShapeKind.Box, pot.Point(0, 1.2f, 0), Solid.Turned(pot), new(3.2f, 2.6f, 3.2f)));
        Craft.Steam(site, new(-3.2f, 2.3f, 0), 1.1f);
        Sign(
            site,
            foot,
            "KETTLE",
            picture => picture.Lathe(new(0, 0, 0), [new(0.25f, 0), new(0.34f, 0.2f), new(0.15f, 0.5f), new(0, 0.6f)], 10, Brass)
        );
    }

    static void Ladder(MeshBuilder mesh, Vector3 from, Vector3 to, Paint paint)
    {
        var side = Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitY)) * 0.32f;
        mesh.Beam(from + side, to + side, 0.1f, 0.1f, paint, 0);
        mesh.Beam(from - side, to - side, 0.1f, 0.1f, paint, 0);
        var rungs = (int)(Vector3.Distance(from, to) / 0.45f);
        for (var i = 1; i < rungs; i++)
        {
            var rung = Vector3.Lerp(from, to, i / (float)rungs);
            mesh.Beam(rung + side, rung - side, 0.07f, 0.07f, paint, 0);
        }
    }

    /// A ladder that stands in the lane and leans back. It is removed as a whole when it is right before the camera.
    static readonly Thing StandingLadder = new(150, mesh => Ladder(mesh, default, new(0, 8, -1.8f), Paint.Hex("FFFFFF").Tinted))
    {
        Plainest = 0,
    };

    /// A house with many ladders.
    static void LadderHouse(Site site, Frame at)
    {
        var mesh = site.Mesh;
        var foot = House(site, at);
        mesh.At = foot;
        Stand(-3, 6.3f, 0, 0.93f, "C98A4E");
        Stand(6.9f, 1, MathF.PI / 2, 1.12f, "5E9C6B");
        Stand(-6.7f, -1, -MathF.PI / 2, 1, "C9573F");
        Ladder(mesh, new(2.4f, 2.9f, 5), new(3, 11, 4.4f), Paint.Hex("8A5A8C"));
        Ladder(mesh, new(0, 11, 2.5f), new(0, 20, -1), Paint.Hex("E0B45A"));
        Ladder(mesh, new(0.5f, 19, -1), new(3.6f, 15.6f, 0.5f), Paint.Hex("5AA7D6"));
        mesh.At = foot.Move(0, 20, -1);
        mesh.Sheet(new(0, 0, 0), new(0, 1, 0), new(1.4f, 0.7f, 0.2f), new(1.4f, 0.1f, 0.2f), Violet);
        Sign(
            site,
            foot,
            "LADDER",
            picture =>
            {
                foreach (var x in new[] { -0.16f, 0.16f })
                    picture.Block(x, -0.1f, 0, 0.05f, 0.75f, 0.05f, Brass, 0);
                for (var i = 0; i < 4; i++)
                    picture.Block(0, i * 0.17f, 0, 0.32f, 0.05f, 0.05f, Brass, 0);
            }
        );

        void Stand(float x, float z, float yaw, float size, string tint)
        {
            var p = foot.Point(x, 0, z);
            site.Place(StandingLadder, x, Village.HeightAt(new(p.X, p.Z)) - p.Y, z, yaw, size, Traffic.Tint(tint));
        }
    }

    /// A house under a patchwork blanket.
    static void BlanketHouse(Site site, Frame at)
    {
        var mesh = site.Mesh;
        var foot = House(site, at);
        string[] patches = ["E8A0A8", "F4D9A0", "9CC9C0", "B9A0D9", "F2B58C", "A9C4E6"];
        mesh.At = foot;
        const int across = 8;
        const int along = 7;
        Vector3 At(int i, int j)
        {
            float s = i / (float)across * 2 - 1;
            float t = j / (float)along * 2 - 1;
            return new(
                s * 6.1f,
                11.4f
                    - 3.4f * MathF.Pow(MathF.Abs(s), 1.5f)
                    + 0.18f * MathF.Sin(i * 2.1f + j * 1.7f)
                    - MathF.Max(0, MathF.Abs(s) - 0.72f) * 7,
                t * 5.4f
            );
        }
        for (var i = 0; i < across; i++)
        for (var j = 0; j < along; j++)
            mesh.Sheet(At(i + 1, j), At(i + 1, j + 1), At(i, j + 1), At(i, j), Paint.Hex(patches[(i * 5 + j * 3) % 6]));
        // Pillows by the door.
        foreach (var (x, z, paint) in new[] { (-3.3f, 5.2f, "F4E9D8"), (-2.6f, 5.9f, "D9CBE0"), (3.4f, 5.3f, "F4E9D8") })
        {
            mesh.At = foot.Move(x, 0.1f, z).Scale(1, 0.5f, 0.8f);
            Blob.Add(
                mesh,
                [new(new(-0.35f, 0.4f, 0), 0.5f), new(new(0.35f, 0.4f, 0), 0.5f)],
                2,
                Paint.Hex(paint).Shade(0.9f),
                Paint.Hex(paint),
                crease: 0.6f
            );
        }
        Sign(site, foot, "BLANKET", picture => picture.Block(0, 0, 0, 0.8f, 0.5f, 0.06f, Paint.Hex("E8A0A8"), 0.02f));
    }

    /// A shop for wands. The largest one supports the porch.
    static void PointTaken(Site site, Frame at)
    {
        var mesh = site.Mesh;
        site.KeepOut(0, 0, 10, 4); // nobody stands between a customer's camera and the counter
        var foot = House(site, at);
        mesh.At = foot.Move(-4.9f, 0, 5.2f).Tilt(0.12f);
        mesh.Lathe(
            default,
            [new(0.5f, 0), new(0.42f, 1), new(0.55f, 1.2f), new(0.3f, 1.5f), new(0.13f, 8.6f), new(0, 8.8f)],
            10,
            Paint.Hex("6B4530"),
            smooth: true
        );
        mesh.Lathe(new(0, 8.6f, 0), [new(0, 0), new(0.5f, 0.5f), new(0, 1.2f)], 6, Star);
        site.Block(Matter.House, 0, 0, 0, 0.7f, 8, 0.7f);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            mesh.At = foot.Move(-5.9f + sin * (0.8f + i * 0.12f), 8.2f + i * 0.28f, 5.2f + cos * (0.8f + i * 0.1f));
            mesh.Lathe(default, [new(0, -0.12f), new(0.1f, 0), new(0, 0.12f)], 5, i % 2 == 0 ? Star : Glow);
        }
        Stand(
            site,
            foot.Move(2.6f, 0, 5.4f),
            i =>
                (
                    Paint.Hex(
                        i % 3 == 0 ? "6B4530"
                        : i % 3 == 1 ? "3F4A6B"
                        : "8A5A3C"
                    ),
                    0.9f + 0.1f * (i % 4)
                )
        );
        Sign(
            site,
            foot,
            "POINT TAKEN",
            picture =>
            {
                picture.Beam(new(-0.5f, 0.05f, 0), new(0.4f, 0.45f, 0), 0.08f, 0.08f, Brass, 0);
                picture.Lathe(new(0.45f, 0.4f, 0), [new(0, 0), new(0.12f, 0.12f), new(0, 0.24f)], 5, Star);
            }
        );
        site.Lamp(foot.Point(-5, 8, 6), new Vector3(0.6f, 0.4f, 1) * 2, 12);
    }

    /// A shop for brooms, with the oars from which they were developed.
    static void OarAndDaughter(Site site, Frame at)
    {
        var mesh = site.Mesh;
        foreach (var x in new[] { 0, 8 })
            site.KeepOut(x, 0, 10, 4.5f); // nobody stands between a customer's camera and the counters
        var foot = House(site, at);
        foreach (var side in new[] { -1, 1 }) // the oars are crossed over the gable
        {
            mesh.At = foot.Move(0, 8.6f, 5.4f).Tilt(side * 0.7f);
            mesh.Beam(new(0, -4.6f, 0), new(0, 4.4f, 0), 0.24f, 0.24f, Paint.Hex("C98A4E"));
            mesh.Block(0, 3.4f, 0, 0.95f, 2.6f, 0.14f, Paint.Hex(side > 0 ? "6A4F9C" : "2F6F73"), 0.06f);
        }
        Stand(site, foot.Move(-3, 0, 5.6f), i => (Paint.Hex("B97E50"), 1.9f), bristles: true);
        mesh.At = foot.Move(4.6f, 0, 6.2f).Turn(0.7f);
        SeaThings.Hull(
            mesh,
            [new(-1.8f, 0.6f, 0.6f), new(-0.6f, 0.75f, 0.55f), new(1, 0.6f, 0.65f), new(1.9f, 0.05f, 0.9f)],
            -0.2f,
            Violet,
            Stone,
            Timber
        );
        site.Block(Matter.Fitting, 0, 0, 0, 1.3f, 0.7f, 3.4f);
        Sign(
            site,
            foot,
            "OAR AND DAUGHTER",
            picture =>
            {
                picture.Beam(new(-0.6f, 0.1f, 0), new(0.3f, 0.4f, 0), 0.06f, 0.06f, Brass, 0);
                picture.Beam(new(0.3f, 0.4f, 0), new(0.65f, 0.5f, 0), 0.22f, 0.05f, Brass, 0);
            }
        );
    }

    /// A rack by the door with sticks to choose from.
    static void Stand(Site site, Frame at, Func<int, (Paint Paint, float Length)> stick, bool bristles = false)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        site.Block(Matter.Fitting, 0, 0, 0, 2.6f, 0.8f, 0.7f, Timber, 0.04f);
        for (var i = 0; i < 8; i++)
        {
            var (paint, length) = stick(i);
            mesh.Beam(
                new(-1.1f + i * 0.31f, 0.7f, 0.1f),
                new(-1.1f + i * 0.31f + 0.05f * (i % 3 - 1), 0.8f + length, -0.15f),
                0.07f,
                0.07f,
                paint,
                0
            );
            if (bristles)
                mesh.Lathe(
                    new(-1.1f + i * 0.31f, 0.8f + length, -0.15f),
                    [new(0.06f, 0), new(0.17f, 0.25f), new(0.1f, 0.75f), new(0, 0.78f)],
                    7,
                    Paint.Hex("E0B45A")
                );
        }
    }

    /// A lawn with a compass on which north is marked twice.
    static void CompassLawn(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Craft.Drum(site, at, 0, 0, 15.5f, -0.5f, 0.05f, Paint.Hex("B9B0C4", Kind.Pavement), Matter.Pavement, 56);
        Craft.Drum(site, at, 0, 0, 14.6f, 0.05f, 0.09f, Paint.Hex("6F9C6B", Kind.Grass), Matter.Pavement, 56);
        for (var i = 0; i < 16; i++)
        {
            var length =
                i % 4 == 0 ? 13.6f
                : i % 2 == 0 ? 9.5f
                : 6;
            mesh.At = at.Move(
                    0,
                    i % 4 == 0 ? 0.125f
                        : i % 2 == 0 ? 0.115f
                        : 0.105f,
                    0
                )
                .Turn(i * MathF.Tau / 16);
            float half = i % 4 == 0 ? 1.7f : 1.2f;
            float waist = length * 0.22f;
            Paint dark = i == 8 ? Paint.Hex("C9483A") : Violet;
            Paint pale = Palette.Cream;
            mesh.Triangle(default, new(0, 0, length), new(half, 0, waist), dark);
            mesh.Triangle(new(-half, 0, waist), new(0, 0, length), default, pale);
        }
        mesh.At = at.Move(0, 0.12f, 0);
        mesh.Lathe(default, [new(1.3f, 0), new(1.1f, 0.5f), new(0.6f, 0.7f), new(0.5f, 1.3f), new(0.8f, 1.5f), new(0, 1.55f)], 16, Stone);
        site.Solids.Add(Solid.Round(Matter.House, mesh.At, new(1.3f, 0), new(1.1f, 0.5f), new(0.8f, 1.55f)));
        mesh.At = at.Move(0, 1.95f, 0).Turn(0.35f);
        mesh.Beam(new(0, 0, -1.9f), new(0, 0, 1.9f), 0.16f, 0.08f, Brass);
        mesh.Lathe(default, [new(0, -0.2f), new(0.25f, 0), new(0, 0.2f)], 8, Brass);
        for (var i = 0; i < 8; i++) // humming stones, low enough that fights on the lawn are visible over them
        {
            mesh.At = at.Turn((i + 0.5f) * MathF.Tau / 8).Move(0, 0, 17.8f);
            if (i == 0 || i == 7)
                mesh.At = mesh.At.Move(i == 0 ? 2 : -2, 0, 0);
            mesh.Lathe(
                default,
                [new(0.75f, -0.3f), new(0.66f, 0.6f), new(0.45f, 0.95f + 0.12f * (i % 3)), new(0, 1.1f + 0.12f * (i % 3))],
                6,
                Stone.Shade(0.92f + 0.05f * (i % 3))
            );
            mesh.Block(0, 0.35f, -0.64f, 0.14f, 0.4f, 0.14f, Star, 0);
            site.Block(Matter.House, 0, 0, 0, 1.2f, 1.1f, 1.2f);
        }
        site.Lamp(at.Point(0, 2, 0), new Vector3(0.6f, 0.45f, 1) * 2, 16);
        foreach (var x in new[] { -12, 12 })
            site.Lamp(at.Point(x, 2, 8), new Vector3(0.6f, 0.45f, 1) * 1.6f, 12);
    }

    /// A pond with still water, reeds, and moving lights.
    static void FireflyPond(Site site, Frame at)
    {
        const float depth = 0.38f;
        var mesh = site.Mesh;
        Vector2[] Shape(float grow)
        {
            var shore = new Vector2[40];
            for (var i = 0; i < shore.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / shore.Length);
                var reach = 1 + 0.12f * MathF.Sin(i * 0.47f) + 0.06f * MathF.Sin(i * 0.94f);
                var p = at.Point(sin * (14 * reach + grow), 0, cos * (10.5f * reach + grow));
                shore[i] = new(p.X, p.Z);
            }
            return shore;
        }
        var bank = site.Pond(
            Shape,
            at.Origin.Y,
            depth,
            new(2.6f, -0.04f),
            new(1.3f, 0.38f),
            new(0.6f, 0.47f),
            new(0, 0.4f),
            new(-1, -0.02f)
        );
        mesh.At = Frame.World;
        mesh.Skin(bank, Palette.Grass, paintAt: (i, _) => i < 2 ? Palette.Grass : Paint.Hex("6B7F5E", Kind.Grass));
        mesh.Floor(Shape(0.1f), at.Origin.Y + depth, Paint.Hex("235F78", Kind.Water));
        for (var i = 0; i < 44; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var shore = i % 3 != 0;
            var reach = shore ? 1.02f + 0.06f * (i % 4) : 0.25f + 0.6f * (i * 0.618f % 1);
            mesh.At = at.Move(sin * 14.4f * reach, shore ? 0.1f : depth + 0.02f, cos * 11 * reach);
            if (shore)
                for (var k = 0; k < 4; k++)
                {
                    mesh.Beam(
                        new(k * 0.16f, 0, 0.1f * (k % 2)),
                        new(k * 0.2f + 0.1f, 1.4f + 0.3f * ((i + k) % 3), 0.1f),
                        0.05f,
                        0.05f,
                        Paint.Hex("5E8F5A", Kind.Leaf),
                        0
                    );
                    if (k % 2 == 0)
                        mesh.Lathe(
                            new(k * 0.2f + 0.1f, 1.3f + 0.3f * ((i + k) % 3), 0.1f),
                            [new(0, 0), new(0.08f, 0.08f), new(0.08f, 0.4f), new(0, 0.46f)],
                            6,
                            Paint.Hex("7A4A34")
                        );
                }
            else
                mesh.Cylinder(default, 0.5f, 0.03f, 10, Paint.Hex("4F8F6E", Kind.Leaf), 0);
        }
        for (var i = 0; i < 60; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.39996f + 1);
            var reach = 3 + 15 * (i * 0.618f % 1);
            mesh.At = at.Move(sin * reach, 0.7f + 2.6f * (i * 0.37f % 1), cos * reach * 0.8f);
            mesh.Lathe(default, [new(0, -0.09f), new(0.075f, 0), new(0, 0.09f)], 5, Paint.Light(i % 4 == 0 ? "B8FF7A" : "FFE98A", 12));
        }
        // Stepping stones across the pond, and a bench away from the path.
        for (var i = 0; i < 7; i++)
        {
            mesh.At = at.Move(-5 + 0.8f * MathF.Sin(i * 2), depth - 0.18f, 9.6f - i * 3.1f);
            mesh.Lathe(default, [new(0.95f, -0.3f), new(0.9f, 0.22f), new(0.7f, 0.3f), new(0, 0.3f)], 9, Stone);
            site.Block(Matter.Pavement, 0, -0.5f, 0, 1.5f, 0.8f, 1.5f);
        }
        mesh.At = at;
        site.Place(StreetThings.Bench, 9, 0, 14.5f, MathF.PI);
        foreach (var (x, z) in new[] { (-17f, -6f), (16, -9), (18, 7), (-18, 8) })
            site.Place(Trees.Violet, x, 0, z, x, 1.3f);
        for (var i = 0; i < 5; i++)
            site.Lamp(at.Point(MathF.Sin(i * 1.3f) * 9, 1.2f, MathF.Cos(i * 1.3f) * 7), new Vector3(0.75f, 0.9f, 0.4f) * 0.8f, 11);
    }

    /// An enclosure for pets: six stalls, a trough and a gate.
    static void ThePen(Site site, Frame at)
    {
        var mesh = site.Mesh;
        const float x = 15;
        const float back = -13;
        const float front = 13;
        Craft.Fence(site, at, new(-x, 0, back), new(x, 0, back), Timber);
        Craft.Fence(site, at, new(-x, 0, back), new(-x, 0, front), Timber);
        Craft.Fence(site, at, new(x, 0, back), new(x, 0, front), Timber);
        Craft.Fence(site, at, new(-x, 0, front), new(-2.2f, 0, front), Timber);
        Craft.Fence(site, at, new(2.2f, 0, front), new(x, 0, front), Timber);
        mesh.At = at;
        foreach (var side in new[] { -1, 1 })
            site.Block(Matter.House, side * 2.2f, 0, front, 0.35f, 3.4f, 0.35f, Timber, 0.05f);
        mesh.Beam(new(-2.6f, 3.5f, front), new(2.6f, 3.5f, front), 0.3f, 0.3f, Timber);
        Craft.Board(site, at.Move(0, 3.7f, front), "THE PEN", 0.7f, Paint.Hex("6B4530"), Palette.Cream, 0.2f);
        string[] roofs = ["6A4F9C", "2F6F73", "A5522F"];
        for (var i = 0; i < 6; i++)
        {
            var stall = mesh.At = at.Move(-12 + i * 4.8f, 0, -10);
            foreach (var side in new[] { -1.9f, 1.9f })
                site.Block(Matter.Fitting, side, 0, 0, 0.2f, 2.3f, 3.4f, Paint.Hex("B98A5E"), 0.03f);
            site.Block(Matter.Fitting, 0, 0, -1.7f, 3.9f, 2.3f, 0.2f, Paint.Hex("A97B52"), 0.03f);
            Blob.Add(
                mesh,
                [new(new(-0.5f, 0.1f, 0.1f), 0.75f), new(new(0.6f, 0.05f, 0.3f), 0.7f)],
                2,
                Paint.Hex("D9B45A"),
                Paint.Hex("F0D98A"),
                crease: 0.5f
            );
            Craft.Gable(site, stall.Move(0, 2.1f, 0), 4.8f, 1.6f, 4.2f, Paint.Hex(roofs[i % 3]));
        }
        mesh.At = at.Move(7, 0, 5).Turn(0.3f);
        site.Block(Matter.Fitting, 0, 0, 0, 4, 0.75f, 1.2f, Paint.Hex("8A6A4E"), 0.05f);
        mesh.Block(0, 0.68f, 0, 3.7f, 0.1f, 0.9f, Palette.Water, 0);
        // The trough has a roof, so that figures cannot stand in it.
        foreach (var end in new[] { -1.9f, 1.9f })
            mesh.Block(end, 0, 0, 0.14f, 2.6f, 0.14f, Timber, 0.02f);
        site.Block(Matter.House, 0, 0.75f, 0, 4.6f, 1.55f, 1.6f); // also keeps the camera away from the posts
        Craft.Gable(site, mesh.At.Move(0, 2.3f, 0).Turn(MathF.PI / 2), 2.1f, 0.6f, 4.6f, Paint.Hex("A5522F"), thickness: 0.12f);
        // A little hill, a ring, a ball with tooth marks.
        mesh.At = at.Move(-7, 0, 3);
        mesh.Lathe(new(0, -0.1f, 0), [new(3.6f, 0), new(2.6f, 0.9f), new(1.2f, 1.5f), new(0, 1.6f)], 20, Palette.Grass, smooth: true);
        site.Solids.Add(
            Solid.Hull(
                Matter.Ground,
                mesh.At,
                [
                    .. Outline.Circle(default, 3.5f, 10).Select(p => new Vector3(p.X, -0.1f, p.Y)),
                    .. Outline.Circle(default, 1.2f, 8).Select(p => new Vector3(p.X, 1.4f, p.Y)),
                ]
            )
        );
        Craft.Ball(mesh, new(4.5f, 0.5f, 1.5f), 0.5f, Paint.Hex("E8604C"), Paint.Hex("F7A38C"), 3);
        site.Balls(Matter.Fitting, new Blob.Ball(new(4.5f, 0.5f, 1.5f), 0.5f));
        var ring = new Vector3[25];
        for (var i = 0; i < ring.Length; i++)
            ring[i] = new Vector3(MathF.Sin(i * MathF.Tau / 24) * 1.3f, 2.2f + MathF.Cos(i * MathF.Tau / 24) * 1.3f, 5);
        mesh.Tube(ring, 0.13f, 7, Violet);
        mesh.Block(0, 0, 5, 0.16f, 0.95f, 0.16f, Timber);
        mesh.At = at;
        foreach (var side in new[] { -1, 1 })
        {
            site.Place(StreetThings.OldLamp, side * 4, 0, front + 1);
            site.Lamp(side * 4, 3.4f, front + 1, new Vector3(1, 0.58f, 0.24f) * 2, 11);
            site.Place(Trees.Wide, side * 19, 0, -8, side, 1.2f);
        }
    }

    /// A garden of white flowers, which glow at night.
    static void WhiteGarden(Site site, Frame at)
    {
        var mesh = site.Mesh;
        for (var i = 0; i < 64; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            var reach = 7.5f + 3.5f * (i * 0.618f % 1);
            mesh.At = Sit(at, sin * reach, cos * reach);
            mesh.Block(0, 0, 0, 0.05f, 0.5f, 0.05f, Paint.Hex("5E8F6A", Kind.Leaf), 0);
            mesh.Lathe(
                new(0, 0.45f, 0),
                [new(0.03f, 0), new(0.2f, 0.1f), new(0.12f, 0.2f), new(0, 0.14f)],
                6,
                Paint.Hex("FBFBFF", Kind.Leaf)
            );
        }
        foreach (var turn in new[] { 0.8f, 2.9f, 5 })
        {
            var p = Sit(at, MathF.Sin(turn) * 10, MathF.Cos(turn) * 10);
            site.Place(Trees.Bush, p.Origin, turn, 1.3f);
            site.Place(StreetThings.OldLamp, Sit(at, MathF.Sin(turn + 0.5f) * 9, MathF.Cos(turn + 0.5f) * 9).Origin);
            site.Lamp(p.Point(0, 3, 0), new Vector3(0.85f, 0.85f, 1) * 1.6f, 11);
        }
    }
}
