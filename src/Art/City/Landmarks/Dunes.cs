namespace Art.City;

/// Plants and things in the open sand of the island. They are drawn only nearby, and the plants are not solid.
public static class Dunes
{
    /// The distance in metres between places for plants and things.
    const float Step = 6.5f;

    /// The direction of the wind, in radians clockwise from north. Everything leans that way.
    const float Wind = 1.92f;

    static readonly string[] Glazes = ["2D8C8A", "C9583A", "35618A", "E8DCC0"];
    static readonly Paint Bleached = Paint.Hex("8C6E58").Laid(Pattern.Grain);

    public static void Strew(Site site)
    {
        var mesh = site.Detail;
        if (mesh.IsPlain && !mesh.IsSilent)
            return;
        var luck = new Luck(11);
        for (var x = -Plan.IslandRadius; x < Plan.IslandRadius; x += Step)
        for (var z = -Plan.IslandRadius; z < Plan.IslandRadius; z += Step)
        {
            var p = Plan.IslandMiddle + new Vector2(x + luck.Next() * Step, z + luck.Next() * Step);
            var at = Frame.At(SandIsland.On(p), luck.Next() * MathF.Tau);
            if (at.Origin.Y < Surroundings.SeaLevel + 0.5f || !SandIsland.IsOpen(site, p))
                continue;
            switch (luck.Next())
            {
                case < 0.46f:
                    for (var i = luck.Below(3); i < 4; i++)
                        Grass(mesh, SandIsland.On(p + new Vector2(luck.Between(-1.5f, 1.5f), luck.Between(-1.5f, 1.5f))), luck);
                    break;
                case < 0.6f:
                    Aloe(mesh, at.Scale(luck.Between(0.7f, 1.2f)));
                    break;
                case < 0.72f:
                    Stones(mesh, at, luck);
                    break;
                case < 0.78f:
                    Jar(site, at.Move(0, -0.15f, 0).Tilt(luck.Between(0.3f, 1.1f)), luck);
                    break;
                case < 0.84f:
                    Fence(mesh, p, luck);
                    break;
            }
        }
        mesh.At = Frame.World;
    }

    public static void Jar(Site site, Frame at, Luck luck)
    {
        var mesh = site.Detail;
        site.Solids.Add(Solid.Round(Matter.Fitting, at, new(0.2f, 0), new(0.32f, 0.3f), new(0.18f, 0.8f)));
        mesh.With(at).Lathe(default, [new(0.15f, 0), new(0.32f, 0.3f), new(0.3f, 0.5f)], 8, Paint.Hex(luck.Pick(Glazes)), smooth: true);
        mesh.Lathe(default, [new(0.3f, 0.5f), new(0.12f, 0.7f), new(0.18f, 0.8f), new(0, 0.72f)], 8, Paint.Hex("B8683E"));
    }

    /// Thick leaves round a red flower.
    public static void Aloe(MeshBuilder mesh, Frame at)
    {
        for (var i = 0; i < 11; i++)
            mesh.With(at.Turn(i * 2.4f))
                .Blade(
                    new(-0.11f, -0.05f, 0.05f),
                    new(0.11f, -0.05f, 0.05f),
                    new(0, 0.4f + i * 0.045f, 0.7f - i * 0.05f),
                    Paint.Hex("1F5F58", Kind.Leaf),
                    Paint.Hex("6FB89A", Kind.Leaf)
                );
        mesh.Tube([default, new(0.05f, 0.95f, 0)], 0.015f, 3, Palette.Teal);
        mesh.Lathe(new(0.05f, 0.9f, 0), [new(0, 0), new(0.07f, 0.07f), new(0, 0.32f)], 4, Palette.Coral);
    }

    static void Grass(MeshBuilder mesh, Vector3 foot, Luck luck)
    {
        var tall = luck.Between(0.45f, 0.9f);
        var lean = Frame.At(default, Wind).Z * tall * 0.3f;
        mesh.At = Frame.At(foot);
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + tall * 9);
            Vector3 root = new(sin * 0.1f, -0.08f, cos * 0.1f);
            Vector3 side = new(cos * 0.04f, 0, -sin * 0.04f);
            var tip = new Vector3(sin * 0.045f * i, luck.Between(0.6f, 1), cos * 0.045f * i) * tall + lean;
            mesh.Blade(root - side, root + side, tip, Paint.Hex("3F6A44", Kind.Leaf), Paint.Hex("A9B45C", Kind.Leaf));
        }
    }

    static void Stones(MeshBuilder mesh, Frame at, Luck luck)
    {
        for (var i = 0; i < 3; i++)
        {
            var p = at.Point(i * 0.5f, 0, i % 2 * 0.45f);
            mesh.At = Frame.At(SandIsland.On(new(p.X, p.Z)), luck.Next() * 6).Tilt(0.15f).Scale(1.3f, 1, 1).Scale(0.42f - i * 0.13f);
            mesh.Lathe(default, [new(1, -0.3f), new(0.8f, 0.4f), new(0, 0.6f)], 5, Paint.Hex(i == 1 ? "E8DCC0" : "96705C"));
        }
    }

    /// A fence of stakes across the wind, for holding the sand.
    static void Fence(MeshBuilder mesh, Vector2 from, Luck luck)
    {
        var (sin, cos) = MathF.SinCos(Wind + luck.Between(1.2f, 1.9f));
        for (var i = 0; i < 8; i++)
        {
            mesh.At = Frame
                .At(SandIsland.On(from + new Vector2(sin, cos) * i * 0.4f), Wind)
                .Lean(luck.Between(0, 0.3f))
                .Tilt(luck.Between(-0.12f, 0.12f));
            mesh.Block(
                0,
                -0.2f,
                0,
                0.14f,
                luck.Between(0.75f, 1) - i * 0.06f,
                0.04f,
                i % 4 == 1 ? Palette.Teal : Bleached,
                0,
                Hidden.Below
            );
        }
    }
}
