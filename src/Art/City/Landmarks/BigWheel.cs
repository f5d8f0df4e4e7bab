namespace Art.City;

/// The Summer district: a pier with tents, and a big wheel at its end.
public static class BigWheel
{
    // Sizes in metres.
    public const float Along = 150;
    const float Radius = 30;
    const float Hub = 37;
    public const float PierWidth = 15;
    const float PierLength = 190;
    public const float Deck = 1.5f;
    public const int Gondolas = 18;
    const float RimSpeed = 0.55f; // metres a second: slow enough to step on
    public static readonly Vector3[] Colors =
    [
        Traffic.Tint("F28B6C"),
        Traffic.Tint("F7D27A"),
        Traffic.Tint("8FD0CC"),
        Traffic.Tint("F2A7B0"),
        Traffic.Tint("9CC3E6"),
    ];
    static readonly Paint Coral = Paint.Hex("E8604C");
    static readonly Paint Teal = Paint.Hex("2B8C94");
    static readonly Paint Cabin = Paint.Hex("FFFFFF").Tinted;
    static readonly Paint White = Paint.Hex("FBF7EC");
    static readonly Paint Planks = Paint.Hex("C99B6C", Kind.Planks);
    static readonly Paint Bulb = Paint.Light("FFD98F", 9);

    /// The spokes. Their origin is the axle, and they rotate around its z.
    public static readonly Thing Spokes = new(6000, SpokesShape) { Name = "WheelSpokes", Plainest = 0.5f };

    /// A gondola. It hangs from its origin.
    public static readonly Thing Gondola = new(
        2500,
        GondolaShape,
        Body.Round(new(1.875f, 0), new(2.1f, 2.7f), new(1.95f, 3.075f), new(0.45f, 3.9f)) with
        {
            Foot = new(0, -3.3f, 0),
        }
    )
    {
        Name = "Gondola",
    };

    public static Frame Axle => Pier.Move(0, Deck + Hub, PierLength - 24).Turn(0.5f);

    /// The wheel's rotation in radians, seen along z.
    public static float TurnAt(double seconds) => (float)(seconds * RimSpeed / Radius % MathF.Tau);

    public static Vector3 GondolaAt(int number, float turn)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * number / Gondolas - turn);
        return Axle.Point(sin * Radius, cos * Radius, 0);
    }

    /// The frame of the pier: x along the shore, z out to sea.
    public static Frame Pier
    {
        get
        {
            var start = Coast.OnBeach(Along, -1);
            var frame = Plan.At(Along, Plan.Shore);
            return new Frame(start with { Y = 0 }, -frame.X, frame.Y, -frame.Z);
        }
    }

    public static void Build(Site site)
    {
        var mesh = site.Mesh;
        var frame = mesh.At = Pier;
        Floor(site, -PierWidth / 2, PierWidth / 2, 0, PierLength - 50);
        Floor(site, -34, 34, PierLength - 50, PierLength);
        for (var z = 14f; z < PierLength; z += 9)
            foreach (var x in z < PierLength - 50 ? [-6.5f, 0, 6.5f] : new[] { -32f, -19, -6.5f, 6.5f, 19, 32 })
                mesh.Cylinder(new(x, -9, z), 0.4f, 9 + Deck - 0.4f, 8, Palette.DarkWood);
        for (var z = 8f; z < PierLength - 52; z += 12)
            foreach (var side in new[] { -1, 1 })
            {
                site.Place(StreetThings.Lamp, side * 6.9f, Deck, z, -side * MathF.PI / 2);
                site.Lamp(side * 6, 5, z, StreetThings.LampColor * 2, 13);
                if (site.Luck.Chance(0.5f))
                    site.Place(
                        Festive.Stall,
                        side * 5.4f,
                        Deck,
                        z + 6,
                        -side * MathF.PI / 2,
                        1,
                        site.Luck.Pick(Traffic.Tint("E8604C"), Traffic.Tint("2B8C94"))
                    );
            }
        for (var i = 0; i < 70; i++)
            People.Put(site, site.Luck.Between(-5, 5), Deck, site.Luck.Between(4, PierLength - 5), site.Luck.Next() * 6);
        (float X, float Z, string Color)[] tents = [(-24, 148, "E8604C"), (24, 150, "2B8C94"), (-25, 178, "F2B544"), (25, 178, "E8604C")];
        foreach (var (x, z, color) in tents)
        {
            mesh.At = frame.Move(x, Deck, z);
            site.Solids.Add(Solid.Prism(Matter.House, Outline.Circle(new(mesh.At.Origin.X, mesh.At.Origin.Z), 4.4f, 8), 0, Deck + 3.2f));
            mesh.Cylinder(default, 4.2f, 3.2f, 16, Paint.Hex(color).Mix(White, 0.55f));
            Craft.Tent(site, mesh.At, 6.2f, 5.2f, 2.9f, 4.4f, Paint.Hex(color), White);
            mesh.Cylinder(new(0, 6, 0), 0.06f, 2.2f, 6, White);
            mesh.Sheet(new(0, 7.6f, 0), new(0, 8.2f, 0), new(1.3f, 7.9f, 0), new(1.3f, 7.9f, 0), Paint.Hex(color));
            site.Lamp(0, 3, 0, new Vector3(1, 0.6f, 0.4f) * 2, 14);
        }
        Wheel(site, Axle);
        MooringRing.Build(site, frame.Move(-3, Deck, 153));
        mesh.At = Frame.World;
    }

    static void Floor(Site site, float west, float east, float from, float to)
    {
        var mesh = site.Mesh;
        site.Box(Matter.Pavement, new(west, Deck - 1.5f, from), new(east, Deck, to));
        mesh.Box(new(west, Deck - 0.7f, from), new(east, Deck - 0.02f, to), Palette.DarkWood, 0);
        mesh.Floor([new(west, from), new(west, to), new(east, to), new(east, from)], Deck, Planks);
        mesh.KeepWhole();
        foreach (var x in new[] { west, east })
        {
            mesh.Box(new(x - 0.06f, Deck + 1.0f, from), new(x + 0.06f, Deck + 1.1f, to), White, 0);
            mesh.Box(new(x - 0.04f, Deck + 0.5f, from), new(x + 0.04f, Deck + 0.56f, to), White, 0);
            site.Rail(new(x, Deck, from), new(x, Deck, to), 1.1f);
            for (var z = from; z <= to; z += 2.5f)
                mesh.Box(new(x - 0.06f, Deck, z), new(x + 0.06f, Deck + 1.05f, z + 0.12f), White, 0);
        }
        mesh.KeepsThin = false;
    }

    /// The frame and the rims, which look the same at every rotation of the wheel.
    static void Wheel(Site site, Frame frame)
    {
        var mesh = site.Mesh;
        mesh.At = frame;
        foreach (var side in new[] { -1, 1 })
        {
            mesh.Tube(Ring(Radius, side), 0.42f, 8, Coral);
            mesh.Tube(Ring(Radius - 3, side), 0.24f, 6, White);
            foreach (var x in new[] { -1, 1 })
            {
                mesh.Beam(new(x * 13, -Hub, side * 5.5f), new(0, 0, side * 2.8f), 1.1f, 0.9f, Teal, 0.15f);
                site.Block(Matter.House, x * 13, -Hub, side * 5.5f, 3, 0.8f, 3, Palette.Kerb);
                site.Beam(Matter.House, new(x * 13, -Hub, side * 5.5f), new(0, 0, side * 2.8f), 1.1f);
            }
            mesh.Beam(new(-7.4f, 16 - Hub, side * 4.3f), new(7.4f, 16 - Hub, side * 4.3f), 0.6f, 0.6f, Teal, 0.1f);
        }
        site.Lamp(0, 8 - Hub, 0, new Vector3(1, 0.7f, 0.45f) * 2.5f, 26);
        mesh.At = new Frame(frame.Point(0, 0, -3.6f), frame.X, frame.Z, -frame.Y);
        mesh.Cylinder(default, 1.5f, 7.2f, 18, Coral, 0.2f);
        mesh.At = Frame.World;
    }

    static Vector3[] Ring(float radius, int side)
    {
        var ring = new Vector3[61];
        for (var i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 60);
            ring[i] = new(sin * radius, cos * radius, side * 1.9f);
        }
        return ring;
    }

    static void SpokesShape(MeshBuilder mesh)
    {
        mesh.Limb = MeshBuilder.Wheel;
        foreach (var side in new[] { -1, 1 })
        {
            Vector3[] rim = Ring(Radius, side);
            Vector3[] inner = Ring(Radius - 3, side);
            for (var i = 0; i < 60; i++)
            {
                mesh.Beam(rim[i], inner[(i + (i % 2 == 0 ? 1 : 0)) % 60], 0.16f, 0.16f, White, 0);
                if (i % 3 == 0)
                    mesh.Tube([new(0, 0, side * 1.1f), inner[i]], 0.13f, 5, White);
                mesh.Lathe(rim[i] + new Vector3(0, -0.2f, side * 0.35f), [new(0, 0), new(0.2f, 0.2f), new(0, 0.4f)], 6, Bulb);
            }
        }
        foreach (var hook in Ring(Radius, 1).Where((_, i) => i % 10 == 0))
            mesh.Beam(hook with { Z = -1.9f }, hook, 0.2f, 0.2f, White, 0);
    }

    static void GondolaShape(MeshBuilder mesh)
    {
        mesh.At = Frame.At(new(0, -3.3f, 0)).Scale(1.5f);
        mesh.Cylinder(default, 1.25f, 0.95f, 12, Cabin, 0.15f);
        mesh.Cylinder(new(0, 0.9f, 0), 1.12f, 0.95f, 12, Paint.Hex("5B93AD", Kind.CarGlass), 0);
        mesh.Lathe(default, [new(1.4f, 1.8f), new(1.3f, 2.05f), new(0.3f, 2.6f), new(0, 2.6f)], 12, Cabin);
    }
}
