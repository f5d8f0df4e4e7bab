namespace Art.City;

/// An iron shaft with the anchor chain, where the five mooring lines are fastened.
public static class ChainLocker
{
    // Sizes in metres.
    const float Height = 13.5f;
    const float Radius = 18;
    static readonly Paint Floor = Paint.Hex("39484C", Kind.Pavement);
    static readonly Paint Wall = Paint.Hex("2C4A4C");
    static readonly Paint Dark = Paint.Hex("1B2A2E");
    static readonly Paint Chain = Paint.Hex("7C8F8C", Kind.Metal);
    static readonly Paint Rust = Paint.Hex("A5502F");
    static readonly Paint Day = Paint.Light("D9FFE9", 16);
    static readonly Paint Signal = Paint.Light("FF4A2E", 14);
    static readonly Paint Line = Paint.Hex("F0A73C");
    static readonly Paint Stripe = Paint.Hex("E9B23C");

    public static void Build(Site site, Frame at)
    {
        var mesh = site.Mesh;
        var outline = Outline.Circle(default, Radius, 10, MathF.PI / 10);
        Hall.Shell(site, at, outline, Height, Floor, Wall, Dark);
        for (var i = 0; i < 10; i++)
        {
            mesh.At = Hall.Side(at, outline, i);
            var width = Outline.Side(outline, i);
            site.Block(Matter.House, width / 2, 0, 0.1f, 0.9f, Height, 0.9f, Dark, 0.05f);
            foreach (var y in new[] { 3.6f, 8.6f })
                mesh.Block(0, y, 0.06f, width, 0.4f, 0.5f, Rust, 0.04f);
            for (var k = -4; k <= 4; k++)
                mesh.Block(k * 1.15f, 6.2f, 0.03f, 0.2f, 0.2f, 0.12f, Chain, 0.06f);
        }
        mesh.At = at;
        Hall.Beams(site, Height, 0.5f, Radius, Radius);
        Shaft(site, at);
        for (var i = 0; i < 5; i++)
            Mooring(site, at, MathF.PI + (i - 2) * 0.72f, i);
        Windlass(site, at);
        // What has come in already lies about in heaps.
        foreach (var (angle, size) in new[] { (0.95f, 1f), (-0.95f, 0.85f), (0.45f, 0.7f) })
        {
            var way = Hall.Way(angle) * 14;
            for (var i = 0; i < 9; i++)
            {
                var turn = Hall.Way(i * 2.4f) * (i < 5 ? 1.5f : 0.7f) * size;
                Link(
                    mesh,
                    at.Move(way.X + turn.X, (0.3f + i / 5 * 0.55f) * size, way.Y + turn.Y).Turn(i * 1.1f).Lean(1.4f),
                    0.95f * size,
                    i % 4 == 0 ? Rust : Chain
                );
            }
            mesh.At = at;
            site.Block(Matter.House, way.X, 0, way.Y, 3.4f * size, 1.5f * size, 3.4f * size);
        }
        mesh.At = at;
    }

    /// Adds daylight in the opening through which the chain leaves the ship.
    static void Shaft(Site site, Frame at)
    {
        var mesh = site.Mesh;
        mesh.At = at;
        Hall.Inlay(mesh, 3.2f, 4.4f, Dark, 0.012f);
        for (var i = 0; i < 20; i++)
            Hall.Inlay(mesh, 3.3f, 4.3f, Stripe, 0.02f, i * MathF.Tau / 20, (i + 0.5f) * MathF.Tau / 20);
        Craft.Drum(site, at, 0, 0, 2.9f, 0, 0.55f, Dark, sides: 32);
        mesh.At = at;
        mesh.Lathe(new(0, 0.55f, 0), [new(2.9f, 0), new(2.95f, 0.12f), new(2.2f, 0.14f), new(2.1f, -0.3f)], 32, Rust);
        mesh.Lathe(new(0, Height - 0.5f, 0), [new(4.4f, 0), new(4.4f, 0.5f)], 28, Rust);
        mesh.Lathe(new(0, Height - 0.28f, 0), [new(0, 0), new(3.9f, 0.1f)], 28, Day);
        for (var i = 0; i < 9; i++)
            Link(mesh, at.Move(0, 0.6f + i * 1.62f, 0).Turn(i % 2 * MathF.PI / 2 + 0.5f), 1.15f, Chain);
        mesh.At = at;
        site.Block(Matter.House, 0, 0, 0, 1.8f, Height, 1.8f);
        site.Lamp(0, 3, 0, new Vector3(0.72f, 1, 0.9f) * 2.7f, 15);
    }

    /// Builds a link of the chain, upright in its frame. `size` is half its height.
    static void Link(MeshBuilder mesh, Frame at, float size, Paint paint)
    {
        mesh.At = at;
        var path = new Vector3[21];
        for (var i = 0; i < path.Length; i++)
        {
            var way = Hall.Way(i * MathF.Tau / 20);
            path[i] = new Vector3(way.X * 0.56f, way.Y * 0.56f + MathF.Sign(MathF.Round(way.Y * 100)) * 0.34f, 0) * size;
        }
        mesh.Tube(path, size * 0.19f, 8, paint);
    }

    /// Builds a pair of posts and a line as thick as an arm. These are the lines that hold the city in place.
    static void Mooring(Site site, Frame at, float angle, int number)
    {
        var mesh = site.Mesh;
        var way = Hall.Way(angle);
        var post = at.Move(way.X * 12.6f, 0, way.Y * 12.6f).Turn(angle);
        mesh.At = post;
        site.Block(Matter.House, 0, 0, 0, 3, 0.4f, 1.3f, Dark, 0.08f);
        foreach (var x in new[] { -0.85f, 0.85f })
        {
            mesh.Cylinder(new(x, 0.4f, 0), 0.42f, 1.3f, 14, Rust);
            mesh.Cylinder(new(x, 1.7f, 0), 0.56f, 0.2f, 14, Rust);
            for (var i = 0; i < 4; i++)
                mesh.Lathe(
                    new(x, 0.55f + i * 0.24f, 0),
                    [new(0.44f, 0), new(0.58f, 0.06f), new(0.58f, 0.16f), new(0.44f, 0.22f)],
                    14,
                    Line
                );
        }
        site.Block(Matter.House, 0, 0, 0, 2.6f, 1.9f, 1.1f);
        mesh.Tube([new(0.85f, 1.3f, 0.2f), new(0.4f, 4.4f, 2), new(0, 8.9f, 4.4f)], 0.19f, 8, Line);
        mesh.Lathe(new(0, 8.5f, 4.3f), [new(0, 0), new(0.8f, 0.2f), new(0.8f, 0.7f), new(0, 0.9f)], 14, Rust);
        mesh.Block(0, 3.1f, 4.55f, 1, 0.5f, 0.3f, Signal, 0.1f);
        Script.Write(site.Detail, post.Move(0, 5.1f, 4.2f).Turn(MathF.PI), $"{number + 1}", 1.5f, Stripe, 0.12f);
        mesh.At = post;
        site.Lamp(0, 3, 2, new Vector3(1, 0.36f, 0.16f) * 1.5f, 7.5f);
        mesh.At = at;
    }

    /// The winch for the mooring lines. It is freshly oiled.
    static void Windlass(Site site, Frame at)
    {
        var mesh = site.Mesh;
        foreach (var side in new[] { -1, 1 })
        {
            mesh.At = at.Move(side * 15.4f, 0, 1.5f);
            site.Block(Matter.House, 0, 0, 0, 2.4f, 3.4f, 3.2f, Dark, 0.1f);
            site.Block(Matter.House, side * -1.4f, 0.4f, 0, 0.7f, 4.4f, 4.4f);
            for (var i = 0; i < 14; i++)
            {
                var way = Hall.Way(i * MathF.Tau / 14) * 2.1f;
                mesh.Block(side * -1.5f, 2.6f + way.Y, way.X, 0.5f, 0.5f, 0.5f, Hall.Brass, 0.05f);
            }
            mesh.At = at.Move(side * 14.1f, 2.85f, 1.5f).Tilt(MathF.PI / 2);
            mesh.Cylinder(new(0, -0.2f, 0), 2.05f, 0.4f, 24, Hall.Brass);
            mesh.Cylinder(new(0, -0.4f, 0), 0.6f, 0.8f, 16, Rust);
        }
        mesh.At = at;
    }
}
