namespace Art.City;

/// The bosun's arena: eight posts around open boards, lines between them, and a string of lamps that leads to the wheel. The posts stop a
/// charging figure.
public static class MooringRing
{
    const float Radius = 10; // metres
    const int Posts = 8;
    static readonly Paint Boards = Paint.Hex("7A4E3A", Kind.Planks);
    static readonly Paint Coral = Paint.Hex("E8604C");
    static readonly Paint White = Paint.Hex("FBF7EC");
    static readonly Paint Iron = Paint.Hex("2F3E4A");
    static readonly Paint Rope = Paint.Hex("F0A73C");
    static readonly Paint Bulb = Paint.Light("FFD58A", 14);

    public static void Build(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        Hall.Inlay(mesh, 0, Radius - 1.2f, Boards, 0.012f);
        for (var i = 0; i < 32; i++)
            Hall.Inlay(
                mesh,
                Radius - 1.2f,
                Radius - 0.5f,
                i % 2 == 0 ? Coral : White,
                0.014f,
                i * MathF.Tau / 32,
                (i + 1) * MathF.Tau / 32
            );
        Anchor(mesh);
        for (var i = 0; i < Posts; i++)
        {
            Vector3 here = Post(i);
            Vector3 next = Post(i + 1);
            mesh.Cylinder(here, 0.6f, 0.25f, 14, Iron);
            mesh.Cylinder(here + new Vector3(0, 0.25f, 0), 0.36f, 1.3f, 14, Iron);
            mesh.Cylinder(here + new Vector3(0, 1.55f, 0), 0.55f, 0.22f, 14, Coral);
            for (var k = 0; k < 3; k++)
                mesh.Lathe(
                    here + new Vector3(0, 0.55f + k * 0.26f, 0),
                    [new(0.38f, 0), new(0.52f, 0.07f), new(0.52f, 0.17f), new(0.38f, 0.24f)],
                    12,
                    Rope
                );
            site.Block(Matter.House, here.X, 0, here.Z, 1, 1.8f, 1);
            mesh.Tube([here + new Vector3(0, 1.5f, 0), here + new Vector3(0, 7.5f, 0)], 0.1f, 6, White);
            site.Lamp(here.X * 0.85f, 4, here.Z * 0.85f, new Vector3(1, 0.72f, 0.4f) * 1.7f, 9);
            Bulbs(site, here + new Vector3(0, 7.4f, 0), next + new Vector3(0, 7.4f, 0), 1.1f, 9);
            Bulbs(site, here + new Vector3(0, 7.4f, 0), new(0, 12, 0), 1.6f, 10);
            if (i is 3 or 7)
                continue; // two gaps are ways in
            foreach (var height in new[] { 0.7f, 1.25f })
                mesh.Tube(Sag(here + new Vector3(0, height, 0), next + new Vector3(0, height, 0), 0.22f, 8), 0.07f, 6, Rope);
        }
        mesh.Tube([new(0, 12, 0), new(3, 30, 13)], 0.05f, 5, Iron);
    }

    static Vector3 Post(int number)
    {
        var way = Hall.Way((number + 0.5f) * MathF.Tau / Posts - 0.26f) * Radius; // one gap looks along the pier
        return new(way.X, 0, way.Y);
    }

    static Vector3[] Sag(Vector3 from, Vector3 to, float depth, int parts)
    {
        var line = new Vector3[parts + 1];
        for (var i = 0; i <= parts; i++)
        {
            var share = i / (float)parts;
            line[i] = Vector3.Lerp(from, to, share) - new Vector3(0, 4 * depth * share * (1 - share), 0);
        }
        return line;
    }

    static void Bulbs(Site site, Vector3 from, Vector3 to, float depth, int count)
    {
        var line = Sag(from, to, depth, count);
        site.Mesh.Tube(line, 0.03f, 4, Iron);
        for (var i = 1; i < count; i++)
            site.Mesh.Lathe(
                line[i] - new Vector3(0, 0.3f, 0),
                [new(0, 0), new(0.14f, 0.1f), new(0.12f, 0.22f), new(0, 0.3f)],
                7,
                Bulb,
                true
            );
    }

    /// An anchor, painted on the boards.
    static void Anchor(MeshBuilder mesh)
    {
        Hall.Inlay(mesh, 3.6f, 4.3f, White, 0.016f, 1.9f, MathF.Tau - 1.9f, new(0, 0.4f));
        Hall.Inlay(mesh, 0.7f, 1.2f, White, 0.016f, middle: new(0, 5));
        mesh.Floor([new(-0.35f, -3.6f), new(-0.35f, 3.9f), new(0.35f, 3.9f), new(0.35f, -3.6f)], 0.018f, White);
        mesh.Floor([new(-2, 2.4f), new(-2, 3), new(2, 3), new(2, 2.4f)], 0.02f, White);
    }
}
