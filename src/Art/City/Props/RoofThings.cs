namespace Art.City;

public static class RoofThings
{
    static readonly Paint Box = Paint.Hex("C3CACB");
    static readonly Paint Dark = Paint.Hex("4A5660");
    static readonly Paint Plank = Paint.Hex("A06B47");

    public static readonly Thing Cooler = new(900, CoolerShape, Body.Block(3.4f, 1.75f, 1.9f));
    public static readonly Thing SmallCooler = new(420, SmallCoolerShape);
    public static readonly Thing Vent = new(500, VentShape, Body.Post(0.25f, 1.2f));
    public static readonly Thing Duct = new(
        600,
        DuctShape,
        Body.Block(0.8f, 1, 5.2f),
        Body.Block(1.9f, 0.95f, 0.7f) with
        {
            Foot = new(0.6f, 0, 2.25f),
        }
    );
    public static readonly Thing WaterTank = new(
        1500,
        WaterTankShape,
        Body.Round(new(1.9f, 0), new(2, 3.2f), new(2.1f, 6.9f), new(0.2f, 8.3f))
    );
    public static readonly Thing Aerial = new(600, AerialShape);
    public static readonly Thing Dish = new(
        400,
        DishShape,
        Body.Hull(new(0.1f, 0, 0), new(0.3f, 0.65f, 0.5f), new(0.6f, 1.05f, 0.15f), new(0.35f, 1.45f, -0.2f))
    );
    public static readonly Thing Skylight = new(700, SkylightShape, Body.Block(2.6f, 0.5f, 1.8f));
    public static readonly Thing Solar = new(
        800,
        SolarShape,
        Body.Hull(new(1.5f, 0, -0.75f), new(1.5f, 0.2f, -0.75f), new(1.5f, 0.87f, 0.7f), new(1.5f, 0, 0.7f))
    );

    public static readonly Thing[] All = [Cooler, SmallCooler, Vent, Duct, WaterTank, Aerial, Dish, Skylight, Solar];

    static void Fan(MeshBuilder mesh, float x, float y, float z, float radius)
    {
        mesh.Lathe(
            new(x, y, z),
            [new(radius, 0), new(radius, 0.2f), new(radius * 0.88f, 0.22f), new(radius * 0.86f, 0.08f), new(0, 0.05f)],
            14,
            Dark
        );
        mesh.Block(x, y + 0.14f, z, radius * 1.8f, 0.03f, 0.07f, Box, 0);
        mesh.Block(x, y + 0.14f, z, 0.07f, 0.03f, radius * 1.8f, Box, 0);
    }

    static void CoolerShape(MeshBuilder mesh)
    {
        mesh.Block(0, 0.25f, 0, 3.4f, 1.5f, 1.9f, Box, 0.08f);
        for (var i = 0; i < 4; i++)
            mesh.Block(0, 0.5f + i * 0.28f, 0, 3.0f, 0.12f, 1.96f, Dark, 0);
        Fan(mesh, -0.85f, 1.75f, 0, 0.68f);
        Fan(mesh, 0.85f, 1.75f, 0, 0.68f);
        foreach (var x in new[] { -1.4f, 1.4f })
            mesh.Block(x, 0, 0, 0.2f, 0.26f, 1.8f, Dark, 0);
    }

    static void SmallCoolerShape(MeshBuilder mesh)
    {
        mesh.Block(0, 0.1f, 0, 0.95f, 0.7f, 0.42f, Box, 0.05f);
        var keep = mesh.At;
        mesh.At = new Frame(keep.Point(-0.1f, 0.45f, 0.21f), keep.X, keep.Z, -keep.Y);
        mesh.Lathe(default, [new(0.27f, 0), new(0.25f, 0.04f), new(0.2f, 0.02f), new(0, 0.02f)], 10, Dark);
        mesh.At = keep;
    }

    static void VentShape(MeshBuilder mesh)
    {
        mesh.Cylinder(default, 0.16f, 0.9f, 8, Box);
        mesh.Lathe(
            new(0, 0.85f, 0),
            [new(0.16f, 0), new(0.32f, 0.12f), new(0.34f, 0.3f), new(0.2f, 0.46f), new(0, 0.5f)],
            10,
            Palette.Steel
        );
    }

    static void DuctShape(MeshBuilder mesh)
    {
        mesh.Block(0, 0.3f, 0, 0.7f, 0.65f, 5.2f, Palette.Steel, 0.06f);
        mesh.Block(0, 0, -2.3f, 0.8f, 1.0f, 0.8f, Palette.Steel, 0.06f);
        mesh.Block(0.6f, 0.3f, 2.25f, 1.9f, 0.65f, 0.7f, Palette.Steel, 0.06f);
        for (var z = -1.5f; z < 2; z += 1.2f)
            mesh.Block(0, 0, z, 0.8f, 0.3f, 0.1f, Dark, 0);
    }

    static void WaterTankShape(MeshBuilder mesh)
    {
        const float leg = 3.2f;
        const float radius = 1.9f;
        const float height = 3.6f;
        mesh.KeepsThin = true; // without its legs the tank would float over the roof
        foreach (var x in new[] { -1.2f, 1.2f })
        foreach (var z in new[] { -1.2f, 1.2f })
            mesh.Beam(new(x * 1.15f, 0, z * 1.15f), new(x, leg, z), 0.2f, 0.2f, Dark);
        mesh.KeepsThin = false;
        foreach (var (a, b) in new[] { (-1, 1), (1, -1) })
        {
            mesh.Beam(new(1.35f * a, 0.3f, -1.32f), new(1.2f * b, leg - 0.3f, -1.22f), 0.08f, 0.08f, Dark, 0);
            mesh.Beam(new(1.35f * a, 0.3f, 1.32f), new(1.2f * b, leg - 0.3f, 1.22f), 0.08f, 0.08f, Dark, 0);
            mesh.Beam(new(-1.32f, 0.3f, 1.35f * a), new(-1.22f, leg - 0.3f, 1.2f * b), 0.08f, 0.08f, Dark, 0);
            mesh.Beam(new(1.32f, 0.3f, 1.35f * a), new(1.22f, leg - 0.3f, 1.2f * b), 0.08f, 0.08f, Dark, 0);
        }
        mesh.Cylinder(new(0, leg, 0), radius + 0.15f, 0.18f, 16, Dark);
        mesh.Cylinder(new(0, leg + 0.15f, 0), radius - 0.08f, height, 16, Plank.Shade(0.5f), 0);
        for (var i = 0; i < 22; i++) // staves
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 22);
            mesh.At = Frame.At(new Vector3(sin * (radius - 0.06f), leg + 0.15f, cos * (radius - 0.06f)), MathF.Tau * i / 22);
            mesh.Block(
                0,
                0,
                0,
                0.5f,
                height,
                0.14f,
                Plank.Shade(
                    i % 3 == 0 ? 0.88f
                    : i % 3 == 1 ? 1
                    : 1.06f
                ),
                0.04f
            );
        }
        mesh.At = Frame.World;
        for (var i = 0; i < 4; i++)
            mesh.Lathe(
                new(0, leg + 0.5f + i * 0.9f, 0),
                [new(radius + 0.03f, 0), new(radius + 0.06f, 0.03f), new(radius + 0.03f, 0.09f)],
                22,
                Dark
            );
        mesh.Lathe(
            new(0, leg + height, 0),
            [new(radius + 0.22f, 0.06f), new(radius + 0.22f, 0.16f), new(0.2f, 1.35f), new(0.12f, 1.6f), new(0, 1.65f)],
            18,
            Paint.Hex("44606A")
        );
        mesh.Block(0, 0, radius + 0.3f, 0.05f, leg + height, 0.05f, Dark, 0);
        mesh.Block(0.4f, 0, radius + 0.3f, 0.05f, leg + height, 0.05f, Dark, 0);
        for (var y = 0.4f; y < leg + height; y += 0.45f)
            mesh.Block(0.2f, y, radius + 0.3f, 0.4f, 0.04f, 0.04f, Dark, 0);
    }

    static void AerialShape(MeshBuilder mesh)
    {
        mesh.Cylinder(default, 0.05f, 5, 6, Dark);
        for (var i = 0; i < 5; i++)
            mesh.Block(0, 3.4f + i * 0.3f, 0, 1.5f - i * 0.22f, 0.04f, 0.04f, Dark, 0);
        mesh.Block(0, 4.1f, 0, 0.04f, 0.04f, 1.2f, Dark, 0);
    }

    static void DishShape(MeshBuilder mesh)
    {
        mesh.KeepsThin = true;
        mesh.Cylinder(default, 0.06f, 0.8f, 6, Dark);
        mesh.KeepsThin = false;
        mesh.At = Frame.At(new Vector3(0, 0.95f, 0)).Lean(0.9f);
        mesh.Lathe(
            default,
            [new(0, 0.02f), new(0.4f, 0.08f), new(0.62f, 0.22f), new(0.6f, 0.24f), new(0.38f, 0.12f), new(0, 0.06f)],
            14,
            Palette.Cream
        );
        mesh.Beam(new(0, 0.05f, 0), new(0, 0.5f, 0), 0.04f, 0.04f, Dark, 0);
        mesh.At = Frame.World;
    }

    static void SkylightShape(MeshBuilder mesh)
    {
        mesh.Block(0, 0, 0, 2.6f, 0.4f, 1.8f, Palette.Cream, 0.05f);
        mesh.At = Frame.At(new Vector3(0, 0.4f, 0)).Lean(0.12f);
        mesh.Block(0, 0, 0, 2.3f, 0.08f, 1.5f, Paint.Hex("5B93AD", Kind.CarGlass), 0.02f);
        mesh.At = Frame.World;
    }

    static void SolarShape(MeshBuilder mesh)
    {
        mesh.At = Frame.At(new Vector3(0, 0.45f, 0)).Lean(-0.45f);
        mesh.Block(0, 0, 0, 3.1f, 0.07f, 1.7f, Palette.Steel, 0.02f);
        for (var i = 0; i < 3; i++)
            mesh.Block(-1 + i, 0.05f, 0, 0.94f, 0.04f, 1.6f, Paint.Hex("1F3B66", Kind.CarGlass), 0.01f);
        mesh.At = Frame.World;
        foreach (var x in new[] { -1.2f, 1.2f })
            mesh.Block(x, 0, 0.5f, 0.06f, 0.7f, 0.06f, Dark, 0);
    }
}
