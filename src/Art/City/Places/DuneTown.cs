namespace Art.City;

/// Sand Island: weavers, well-keepers, diggers.
public static class DuneTown
{
    const District Here = District.SandIsland;
    static readonly Paint Clay = Paint.Hex("D8A268").Laid(Pattern.Adobe);
    static readonly Paint Pale = Paint.Hex("E8CDA0").Laid(Pattern.Ashlar);
    static readonly Paint Sand = Paint.Hex("DAB080", Kind.Sand);
    static readonly Paint Wood = Palette.Wood;
    static readonly Paint Teal = Paint.Hex("2D8C8A");
    static readonly Paint Coral = Paint.Hex("E2604A");

    static Frame On(float east, float north, float yaw = 0)
    {
        var p = Plan.IslandMiddle + new Vector2(east, north);
        return Frame.At(new Vector3(p.X, SandIsland.HeightAt(p), p.Y), yaw);
    }

    public static readonly Spot[] Spots =
    [
        new("TheDinghy", Here, On(26, -70)) { Turn = 45 },
        new("FerrySteps", Here, On(4, 149), FerrySteps)
        {
            Stand = new(0, 0, -5),
            Hill = SandIsland.HeightAt,
            Turn = 180,
            Room = 16,
        },
        new("DigSeven", Here, On(-72, 62, MathF.PI), DigSeven)
        {
            Stand = new(0, 0, 14),
            Hill = SandIsland.HeightAt,
            Room = 18,
        },
        new("SieveYard", Here, On(66, 74, MathF.PI), SieveYard)
        {
            Stand = new(0, 0, 9),
            Hill = SandIsland.HeightAt,
            Room = 15,
        },
        new("BlueDomes", Here, On(-38, 22, MathF.PI), BlueDomes)
        {
            Stand = new(0, 0, 13),
            Hill = SandIsland.HeightAt,
            Room = 17,
        },
        new("Windcatcher", Here, On(-98, -6, MathF.PI / 2), Windcatcher)
        {
            Stand = new(0, 0, 9),
            Hill = SandIsland.HeightAt,
            Room = 12,
        },
        new("LostHead", Here, On(16, 62, MathF.PI), LostHead)
        {
            Stand = new(0, 0, 11),
            Hill = SandIsland.HeightAt,
            Room = 14,
        },
        new("BuriedStairs", Here, On(104, 20, -MathF.PI / 2), BuriedStairs)
        {
            Stand = new(0, 0, 10),
            Hill = SandIsland.HeightAt,
            Room = 14,
        },
        new("AnchorWell", Here, On(-14, -30, MathF.PI), AnchorWell)
        {
            Stand = new(0, 0, 6),
            Hill = SandIsland.HeightAt,
            Room = 11,
        },
        new("DuneMarket", Here, On(2, -90)) { Hill = SandIsland.HeightAt, Room = 4 },
        new("DiggingSite1", Here, On(-40, 96)) { Hill = SandIsland.HeightAt, Room = 13 },
        new("DiggingSite2", Here, On(-66, -60)) { Hill = SandIsland.HeightAt, Room = 13 },
        new("DiggingSite3", Here, On(40, 30)) { Hill = SandIsland.HeightAt, Room = 13 },
    ];

    /// The frame, moved along its floor and placed on the sand there.
    static Frame Sit(Frame at, float x, float z, float sink = 0)
    {
        var p = at.Point(x, 0, z);
        return at with { Origin = p with { Y = SandIsland.HeightAt(new(p.X, p.Z)) - sink } };
    }

    /// A flat, round floor of packed sand.
    static void Floor(Site site, Frame at, float radius, Paint paint) =>
        Craft.Drum(site, at, 0, 0, radius, -1.5f, 0.12f, paint, Matter.Pavement, 32);

    /// Old stone steps into the water, and a newer jetty.
    static void FerrySteps(Site site, Frame at)
    {
        var mesh = site.Mesh;
        const float deck = 0.2f; // its height in the world, in metres
        var sea = at with { Origin = at.Origin with { Y = deck } };
        mesh.At = sea;
        site.Box(Matter.Pavement, new(-2.4f, -1, 2), new(2.4f, 0, 46));
        mesh.Box(new(-2.4f, -0.4f, 2), new(2.4f, -0.02f, 46), Palette.DarkWood, 0);
        mesh.Floor([new(-2.4f, 2), new(-2.4f, 46), new(2.4f, 46), new(2.4f, 2)], 0, Paint.Hex("C99B6C", Kind.Planks));
        for (var z = 8f; z < 46; z += 7)
            foreach (var x in new[] { -2.3f, 2.3f })
            {
                mesh.Cylinder(new(x, -7, z), 0.26f, 8, 8, Palette.DarkWood);
                site.Block(Matter.Fitting, x, 0, z, 0.5f, 1, 0.5f);
            }
        if (at.Origin.Y > deck)
        {
            var stone = Paint.Hex("D3B083", Kind.Pavement);
            var height = at.Origin.Y - deck + 0.1f;
            Craft.Stairs(site, sea.Move(0, 0, 2), 9, height, 5, stone);
            mesh.At = sea;
            site.Box(Matter.Pavement, new(-4.5f, -1, 0.4f), new(4.5f, height, 2));
            mesh.Box(new(-4.5f, -1, 0.4f), new(4.5f, height, 2), stone, 0.05f);
        }
        foreach (var x in new[] { -6f, 6 })
        {
            mesh.At = Sit(at, x, 0, 0.5f);
            mesh.Lathe(default, [new(0.9f, 0), new(0.7f, 3.6f), new(0.95f, 3.9f), new(0.6f, 4.2f), new(0, 5)], 10, Clay);
            site.Block(Matter.House, 0, 0, 0, 1.5f, 4.6f, 1.5f);
            mesh.Sheet(new(0, 3, 0.2f), new(0, 6.5f, 0.2f), new(0.1f, 6.3f, 1.9f), new(0.1f, 3.6f, 1.6f), x < 0 ? Teal : Coral);
        }
        mesh.At = sea.Move(5, Surroundings.SeaLevel - deck + 0.1f, 38);
        SeaThings.Moored(
            site,
            [new(-3.4f, 1.1f, 0.8f), new(-1, 1.4f, 0.75f), new(1.8f, 1.2f, 0.9f), new(3.8f, 0.05f, 1.3f)],
            -0.5f,
            Coral,
            Palette.Cream,
            Wood
        );
        SandIsland.Lamp(site, sea.Point(0, 3, 10), StreetThings.LampColor * 2, 13);
    }

    /// An excavation, divided into squares by strings.
    static void DigSeven(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Floor(site, at, 12.5f, Sand);
        var pit = mesh.At = at.Move(0, 0.12f, 0);
        for (var i = 0; i <= 4; i++)
            foreach (var turned in new[] { false, true })
            {
                float a = -8 + i * 4;
                Vector3 from = turned ? new(-8, 0.35f, a) : new(a, 0.35f, -8);
                Vector3 to = turned ? new(8, 0.35f, a) : new(a, 0.35f, 8);
                mesh.Beam(from, to, 0.05f, 0.05f, Palette.Cream, 0);
                foreach (var p in new[] { from, to })
                    mesh.Beam(p with { Y = -0.1f }, p with { Y = 0.6f }, 0.1f, 0.1f, Coral, 0);
            }
        // The finds so far: a bell, a row of portholes, the edge of a deck.
        mesh.At = pit.Move(-2, -0.1f, -2).Tilt(0.5f);
        mesh.Lathe(
            default,
            [new(1.5f, 0), new(1.2f, 0.6f), new(0.9f, 1.6f), new(0.3f, 2.2f), new(0, 2.3f)],
            18,
            Paint.Hex("C9923F", Kind.Metal),
            smooth: true
        );
        site.Block(Matter.House, 0, 0, 0, 2, 2, 2);
        for (var i = 0; i < 4; i++)
        {
            var hole = pit.Move(2.4f + i * 1.7f, 0.25f + i * 0.12f, 3.5f).Lean(-0.9f);
            mesh.At = new Frame(hole.Origin, hole.X, hole.Z, -hole.Y);
            site.Lathe(
                Matter.Fitting,
                default,
                [new(0.7f, 0), new(0.7f, 0.16f), new(0.5f, 0.2f), new(0.48f, 0.06f), new(0, 0.06f)],
                16,
                Paint.Hex("C9923F", Kind.Metal)
            );
        }
        mesh.At = pit;
        mesh.Beam(new(-7, 0, 5), new(-0.5f, 0.5f, 5.6f), 1.6f, 0.3f, Paint.Hex("8A5A3C"));
        // The brush, the tent, the flag.
        mesh.At = pit.Move(5, 0, -5).Turn(0.5f).Tilt(-0.5f);
        mesh.Block(0, 1.1f, 0, 0.35f, 3, 0.2f, Wood, 0.08f);
        mesh.Block(0, 0.7f, 0, 1.1f, 0.5f, 0.3f, Paint.Hex("C9923F", Kind.Metal));
        site.Block(Matter.Fitting, 0, -0.1f, 0, 1.1f, 1.3f, 0.3f);
        mesh.Block(0, -0.1f, 0, 1.1f, 0.85f, 0.28f, Pale.Laid(Pattern.Grain), 0.05f);
        var tent = Sit(at, -9, -10);
        mesh.At = tent;
        foreach (var side in new[] { -1, 1 })
        {
            mesh.Sheet(
                new(side * 2.8f, 0, -3),
                new(0, 3.6f, -3),
                new(0, 3.6f, 3),
                new(side * 2.8f, 0, 3),
                SandHouse.Banded.Shade(side > 0 ? 1 : 0.94f)
            );
            mesh.Beam(new(side * 2.8f, 0, 3), new(0, 3.7f, 3), 0.12f, 0.12f, Wood);
        }
        mesh.Beam(new(0, 3.6f, -3.3f), new(0, 3.6f, 3.3f), 0.12f, 0.12f, Wood);
        site.Block(Matter.Fitting, 0, 0, 0, 3, 2.6f, 6);
        mesh.At = pit.Move(8, 0, 8);
        mesh.Block(0, 0, 0, 0.12f, 4.6f, 0.12f, Wood);
        mesh.Sheet(new(0, 3, 0), new(0, 4.5f, 0), new(-2.2f, 4.4f, 0.1f), new(-2.2f, 2.9f, 0.1f), Teal);
        Script.Write(site.Detail, pit.Move(6.9f, 3.3f, 8.12f), "7", 0.9f, Palette.Cream, 0.1f);
        SandIsland.Lamp(site, pit.Point(0, 2.5f, 0), new Vector3(1, 0.65f, 0.35f) * 2.2f, 14);
    }

    /// A yard with sieves as large as cartwheels.
    static void SieveYard(Site site, Frame at)
    {
        var mesh = site.Mesh;
        for (var i = 0; i < 3; i++)
        {
            var foot = mesh.At = Sit(at, -7 + i * 7, -3 - i % 2 * 3);
            for (var leg = 0; leg < 3; leg++)
            {
                var (sin, cos) = MathF.SinCos(leg * MathF.Tau / 3 + i);
                site.Beam(Matter.Fitting, new(sin * 2.2f, -0.4f, cos * 2.2f), new(0, 5.2f, 0), 0.2f, Wood);
            }
            mesh.Beam(new(0, 5.2f, 0), new(0, 3.2f, 0), 0.06f, 0.06f, Palette.Iron, 0);
            mesh.At = foot.Move(0, 2.7f, 0).Tilt(0.18f * (i - 1)).Lean(0.12f);
            mesh.Lathe(
                default,
                [new(1.7f, 0), new(1.75f, 0.5f), new(1.62f, 0.5f), new(1.6f, 0.06f), new(0, 0.02f)],
                24,
                Paint.Hex("E0A33A")
            );
            for (var k = -4; k <= 4; k++)
            {
                var reach = MathF.Sqrt(2.5f - k * k * 0.14f);
                mesh.Beam(new(k * 0.37f, 0.1f, -reach), new(k * 0.37f, 0.1f, reach), 0.04f, 0.04f, Palette.Iron, 0);
                mesh.Beam(new(-reach, 0.1f, k * 0.37f), new(reach, 0.1f, k * 0.37f), 0.04f, 0.04f, Palette.Iron, 0);
            }
            mesh.At = foot;
            mesh.Lathe(new(0, -0.3f, 0), [new(2.1f, 0), new(1.3f, 0.7f), new(0.35f, 1.5f), new(0, 1.6f)], 18, Sand, smooth: true);
            site.Block(Matter.House, 0, 0, 0, 1.8f, 1.1f, 1.8f);
        }
        // The finds, each with a little flag.
        string[] finds = ["E2604A", "2D8C8A", "F2B544", "8A5A6C"];
        for (var i = 0; i < 9; i++)
        {
            mesh.At = Sit(at, -8 + i * 2, 4 + i % 2 * 1.5f).Turn(i * 1.3f);
            if (i % 3 == 0)
                site.Block(Matter.Fitting, 0, 0, 0, 1, 0.75f, 0.7f, Paint.Hex(finds[i % 4]), 0.08f);
            else if (i % 3 == 1)
                site.Lathe(
                    Matter.Fitting,
                    default,
                    [new(0.2f, 0), new(0.42f, 0.4f), new(0.2f, 0.85f), new(0.3f, 1)],
                    12,
                    Clay,
                    smooth: true
                );
            else
                site.Beam(Matter.Fitting, new(-0.6f, 0.1f, 0), new(0.6f, 0.5f, 0), 0.25f, Wood);
            mesh.Block(0.3f, 0, 0.3f, 0.04f, 1.7f, 0.04f, Wood, 0);
            mesh.Sheet(new(0.3f, 1.3f, 0.3f), new(0.3f, 1.7f, 0.3f), new(0.85f, 1.5f, 0.3f), new(0.85f, 1.5f, 0.3f), Paint.Hex("4FA36A"));
        }
        SandIsland.Lamp(site, at.Point(0, 3, 0), StreetThings.LampColor * 2, 14);
    }

    /// Three domes, one inside the shade of the other.
    static void BlueDomes(Site site, Frame at)
    {
        var mesh = site.Mesh;
        // Painted as the walls of a house, so that a wall before the camera is not removed without its door.
        var wall = Pale.Masonry;
        var glazed = SandHouse.Glazed.As(Kind.Cobble).Laid(Pattern.Glaze);
        var banded = SandHouse.Banded.As(Kind.Cobble).Laid(Pattern.Frieze);
        foreach (var (x, z, radius, low) in new[] { (0f, -3f, 5.6f, 5.6f), (-7.4f, 1.5f, 3.5f, 3.4f), (7f, 0.5f, 4f, 4.2f) })
        {
            var foot = Sit(at, x, z, 1.5f);
            Craft.Drum(site, foot, 0, 0, radius, 0, low + 1.5f, wall, Matter.House, 24);
            mesh.At = foot.Move(0, low + 1.5f, 0);
            mesh.Lathe(default, [new(radius + 0.3f, -0.6f), new(radius + 0.35f, 0), new(radius * 0.96f, 0.1f)], 24, banded);
            mesh.Lathe(new(0, -low - 1.5f, 0), [new(radius + 0.04f, 0), new(radius + 0.04f, 2.6f)], 24, glazed);
            var profile = new Vector2[9];
            for (var i = 0; i < profile.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(i / 8f * MathF.PI / 2);
                profile[i] = new(cos * radius * 0.96f, sin * radius * 1.02f);
            }
            mesh.Lathe(default, profile, 28, glazed, smooth: true);
            mesh.Lathe(new(0, radius, 0), [new(0.16f, 0), new(0.4f, 0.4f), new(0.1f, 1), new(0, 1.6f)], 8, Palette.Amber);
            site.Solids.Add(
                Solid.Hull(
                    Matter.House,
                    mesh.At,
                    [
                        .. Outline.Circle(default, radius * 0.96f, 10).Select(p => new Vector3(p.X, 0, p.Y)),
                        .. Outline.Circle(default, radius * 0.7f, 8).Select(p => new Vector3(p.X, radius * 0.7f, p.Y)),
                        new(0, radius, 0),
                    ]
                )
            );
            for (var i = 0; i < 7; i++)
            {
                var turn = (i - 3) * 0.5f;
                mesh.At = foot.Turn(turn).Move(0, 1.6f, radius - 0.02f);
                mesh.Block(
                    0,
                    i == 3 ? 0 : 1.2f,
                    0,
                    i == 3 ? 1.7f : 0.7f,
                    i == 3 ? 2.7f : 1.3f,
                    0.16f,
                    i == 3 ? Teal.As(Kind.Planks) : Paint.Light("B8602C", 4),
                    0.06f
                );
            }
        }
        SandIsland.Lamp(site, at.Point(0, 3, 5), new Vector3(1, 0.65f, 0.35f) * 2.2f, 14);
    }

    /// A tower that catches the wind and lets it out at the bottom, cooled.
    static void Windcatcher(Site site, Frame at)
    {
        var mesh = site.Mesh;
        var foot = Sit(at, 0, -2, 1.5f);
        var walls = Outline.Box(foot, 6.4f, 6.4f);
        float low = foot.Origin.Y;
        mesh.Walls(walls, low, low + 12, new Cladding(Clay, Kind.Slit, 3.2f, 4), 7, bevel: 0.4f);
        site.House(walls, low + 12, low);
        mesh.At = foot.Move(0, 12, 0);
        site.Block(Matter.House, 0, 0, 0, 7, 0.6f, 7, Clay.Shade(1.1f), 0.15f);
        for (var i = 0; i < 5; i++)
        {
            mesh.Block(-2.8f + i * 1.4f, 0.6f, 0, 0.4f, 6, 5.8f, Clay, 0.08f);
            mesh.Block(0, 0.6f, -2.8f + i * 1.4f, 5.8f, 6, 0.4f, Clay, 0.08f);
        }
        site.Block(Matter.House, 0, 0.6f, 0, 5.9f, 6, 5.9f);
        site.Block(Matter.House, 0, 6.6f, 0, 7, 0.7f, 7, Clay.Shade(1.1f), 0.15f);
        // Four sails that turn into the wind.
        for (var i = 0; i < 4; i++)
        {
            mesh.At = foot.Move(0, 19.3f, 0).Turn(i * MathF.PI / 2 + 0.4f);
            mesh.Beam(default, new(0, 1.2f, 5.2f), 0.16f, 0.16f, Wood);
            mesh.Sheet(new(0, 0.4f, 1), new(0, 4.6f, 0.3f), new(0.7f, 3.4f, 3), new(0, 1.2f, 5), i % 2 == 0 ? Coral : Palette.Cream);
        }
        mesh.At = foot.Move(0, 19.2f, 0);
        mesh.Cylinder(default, 0.2f, 5.2f, 8, Wood);
        mesh.At = foot;
        mesh.Block(0, 0.8f, 3.2f, 2, 3.4f, 0.24f, Paint.Hex("2D8C8A"));
        mesh.Block(0, 0.8f, 3.27f, 1.6f, 3.2f, 0.2f, Wood);
        mesh.Block(0.5f, 2.6f, 3.38f, 0.14f, 0.14f, 0.1f, Palette.Amber, 0);
        mesh.Beam(new(-1.4f, 4.32f, 3.27f), new(1.5f, 4.32f, 3.27f), 0.12f, 0.12f, Wood);
        for (var i = 0; i < 6; i++) // ribbons at the door show that it works
        {
            mesh.At = foot.Move(-1.1f + i * 0.44f, 4.3f, 3.25f);
            mesh.Sheet(
                new(0, -1.3f, 0.9f + 0.1f * i),
                new(0, 0, 0),
                new(0.2f, 0, 0),
                new(0.2f, -1.3f, 0.9f + 0.1f * i),
                Paint.Hex(i % 2 == 0 ? "2D8C8A" : "E2604A")
            );
        }
        SandIsland.Lamp(site, foot.Point(0, 4, 6), StreetThings.LampColor * 2, 12);
    }

    /// A headless statue whose hands feel for the lost head.
    static void LostHead(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Paint stone = Paint.Hex("C9B593");
        Paint light = Paint.Hex("E6D8BA");
        Paint gold = Palette.Amber.Mix(stone, 0.3f);
        var bust = mesh.At = Sit(at, 0, -3.5f, 0.5f);
        Blob.Ball[] trunk =
        [
            new(new(0, 1.3f, 0), 2.5f),
            new(new(-2, 2.35f, 0), 1.35f),
            new(new(2, 2.35f, 0), 1.35f),
            new(new(0, 2.6f, 0), 1.7f),
        ];
        Blob.Add(mesh, trunk, 4, stone, light, crease: 0.5f);
        site.Balls(Matter.House, trunk);
        site.Block(Matter.House, 0, 3.7f, 0, 1.7f, 1.2f, 1.7f);
        mesh.Lathe(
            new(0, 3.7f, 0),
            [new(1.4f, 0), new(1, 0.35f), new(0.86f, 0.8f), new(0.84f, 1.25f), new(0.7f, 1.34f), new(0, 1.3f)],
            28,
            light,
            smooth: true
        );
        mesh.Lathe(new(0, 3.62f, 0), [new(1.4f, -0.4f), new(1.78f, -0.06f), new(1.74f, 0.24f), new(1.2f, 0.42f)], 26, gold);
        Craft.Wheel(mesh, bust.Move(0, 2.45f, 2.28f).Lean(-0.35f), 0.62f, gold, Palette.Teal);
        mesh.At = bust;
        foreach (var side in new[] { -1, 1 })
        {
            mesh.Tube([new(side * 2.2f, 2.5f, 0), new(side * 3.7f, 2.9f, 0.3f), new(side * 4.2f, 3.6f, 0.5f)], 0.86f, 14, light, 0.66f);
            Craft.Ball(mesh, new(side * 4.2f, 3.6f, 0.5f), 0.68f, stone, light);
            mesh.Tube([new(side * 4.2f, 3.6f, 0.5f), new(side * 3.6f, 5.0f, 0.7f), new(side * 2.75f, 6.1f, 0.8f)], 0.64f, 14, light, 0.42f);
            mesh.Tube([new(side * 3.1f, 5.6f, 0.75f), new(side * 2.88f, 5.95f, 0.78f)], 0.58f, 14, gold);
            Craft.Ball(mesh, new(side * 2.6f, 6.4f, 0.8f), 0.56f, stone, light);
            for (var i = 0; i < 4; i++)
                mesh.Tube(
                    [
                        new(side * 2.55f, 6.5f, 0.45f + i * 0.25f),
                        new(side * 2.4f, 7.15f, 0.4f + i * 0.28f),
                        new(side * 2.05f, 7.45f, 0.42f + i * 0.27f),
                    ],
                    0.17f,
                    8,
                    light,
                    0.11f
                );
            mesh.Tube(
                [new(side * 2.5f, 6.3f, 1.2f), new(side * 2.1f, 6.55f, 1.55f), new(side * 1.85f, 6.9f, 1.55f)],
                0.17f,
                8,
                light,
                0.12f
            );
            site.Beam(Matter.House, new(side * 2.2f, 2.5f, 0), new(side * 4.2f, 3.6f, 0.5f), 1.2f);
            site.Beam(Matter.House, new(side * 4.2f, 3.6f, 0.5f), new(side * 2.6f, 6.4f, 0.8f), 0.9f);
        }
        // Low enough for figures to walk over.
        mesh.At = bust.Move(0, 0.35f, 0).Scale(1, 0.5f, 1);
        Blob.Ball[] heaps = [new(new(-2.6f, 0, 1.4f), 1.5f), new(new(2.8f, 0, 1), 1.7f), new(new(0, -0.2f, 2), 1.6f)];
        Blob.Add(mesh, heaps, 3, Sand, Sand, crease: 0.5f);
        foreach (var heap in heaps)
            site.Balls(Matter.Ground, heap);
        mesh.At = Sit(at, 6.5f, 4, 0.15f).Turn(0.8f).Tilt(1.2f);
        // The nose lies where the wind left it.
        mesh.Lathe(default, [new(0.4f, 0), new(0.32f, 0.32f), new(0.16f, 0.75f), new(0, 0.86f)], 5, light);
        SandIsland.Lamp(site, at.Point(0, 2, 6), new Vector3(1, 0.6f, 0.3f) * 2, 13);
    }

    /// A doorway, and steps that lead down into the sand.
    static void BuriedStairs(Site site, Frame at)
    {
        var mesh = site.Mesh;
        var gate = mesh.At = Sit(at, 0, -4, 0.4f);
        foreach (var x in new[] { -3.4f, 3.4f })
        {
            mesh.Lathe(new(x, 0, 0), [new(1.1f, 0), new(1.1f, 0.6f), new(0.8f, 0.9f), new(0.7f, 6), new(1, 6.4f)], 12, Pale);
            site.Block(Matter.House, x, 0, 0, 1.5f, 6.4f, 1.5f);
        }
        site.Block(Matter.House, 0, 6.4f, 0, 9.4f, 1.3f, 1.8f, Pale, 0.12f);
        Craft.Wheel(mesh, gate.Move(0, 8.9f, 0), 0.95f, Palette.Amber.Mix(Pale, 0.3f), Pale);
        mesh.At = gate;
        // The steps end after seven, in the sand.
        foreach (var x in new[] { -2.7f, 2.7f })
        {
            mesh.Box(new(x - 0.3f, -2, 0.5f), new(x + 0.3f, 0.75f, 7), Pale.Shade(0.95f), 0.08f);
            site.Box(Matter.House, new(x - 0.3f, -2, 0.5f), new(x + 0.3f, 0.75f, 7));
        }
        for (var i = 0; i < 7; i++)
            mesh.Box(
                new(-2.4f, -1, 6.4f - i * 0.9f),
                new(2.4f, 0.5f - i * 0.02f, 7.3f - i * 0.9f),
                i % 2 == 0 ? Pale : Pale.Shade(0.9f),
                0.04f
            );
        site.Box(Matter.Pavement, new(-2.4f, -1, 0.5f), new(2.4f, 0.45f, 7.3f));
        mesh.Box(new(-2.3f, 0.3f, -0.6f), new(2.3f, 5.4f, -0.3f), Paint.Hex("3B3046"), 0);
        site.Box(Matter.House, new(-2.6f, 0, -0.8f), new(2.6f, 6.4f, -0.2f));
        Blob.Ball[] heap = [new(new(-0.8f, 0.2f, 0.4f), 1.7f), new(new(1.2f, 0, 0.2f), 1.5f)];
        Blob.Add(mesh, heap, 3, Sand, Sand, crease: 0.5f);
        site.Balls(Matter.Ground, heap);
        foreach (var (x, tilt) in new[] { (-7f, 0.25f), (7.5f, -0.4f) })
        {
            mesh.At = Sit(at, x, -1, 0.8f).Tilt(tilt);
            mesh.Lathe(default, [new(0.8f, 0), new(0.65f, 4.2f), new(0.95f, 4.5f), new(0.95f, 4.8f), new(0, 4.8f)], 12, Pale);
            site.Block(Matter.House, 0, 0, 0, 1.3f, 4.8f, 1.3f);
        }
        SandIsland.Lamp(site, gate.Point(0, 3, 3), new Vector3(1, 0.6f, 0.3f) * 2, 12);
    }

    /// A well with an anchor chain in place of a rope.
    static void AnchorWell(Site site, Frame at)
    {
        var mesh = site.Mesh;
        Paint iron = Paint.Hex("46525C", Kind.Metal);
        Floor(site, at, 4.4f, Palette.Cream.Laid(Pattern.Stars));
        mesh.At = at;
        mesh.Lathe(
            default,
            [new(2.1f, 0), new(2.1f, 1.2f), new(2.25f, 1.25f), new(2.25f, 1.5f), new(1.6f, 1.5f), new(1.55f, 0.3f), new(0, 0.3f)],
            24,
            Pale
        );
        mesh.Cylinder(new(0, 0.3f, 0), 1.55f, 0.5f, 24, Palette.Water, 0);
        // Built as ground, not as a house, so that the camera looks over its rim instead of out of its water.
        site.Solids.Add(
            Solid.Prism(Matter.Pavement, Outline.Circle(new(at.Origin.X, at.Origin.Z), 2.2f, 10), at.Origin.Y, at.Origin.Y + 1.5f)
        );
        foreach (var x in new[] { -2.2f, 2.2f })
        {
            mesh.Block(x, 0, 0, 0.4f, 5, 0.4f, Wood);
            site.Block(Matter.House, x, 0, 0, 0.4f, 5, 0.4f);
        }
        mesh.Beam(new(-2.6f, 4.4f, 0), new(2.6f, 4.4f, 0), 0.55f, 0.55f, Wood, 0.1f);
        Craft.Wheel(mesh, new Frame(at.Point(3, 4.4f, 0), at.Z, at.Y, -at.X), 0.75f, Palette.Amber, iron);
        for (var i = 0; i < 12; i++)
        {
            mesh.At = at.Move(0, 4.1f - i * 0.32f, 0).Turn(i % 2 * MathF.PI / 2);
            mesh.Tube(
                [new(-0.14f, 0.2f, 0), new(0.14f, 0.2f, 0), new(0.14f, -0.2f, 0), new(-0.14f, -0.2f, 0), new(-0.14f, 0.2f, 0)],
                0.07f,
                5,
                iron
            );
        }
        Craft.Gable(site, at.Move(0, 5.3f, 0).Turn(MathF.PI / 2), 4.4f, 1.2f, 6.2f, Teal, thickness: 0.16f);
        SandIsland.Lamp(site, at.Point(0, 3, 3), StreetThings.LampColor * 2, 10);
    }
}
