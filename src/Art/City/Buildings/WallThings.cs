namespace Art.City;

/// Details on walls that players see close up. Most are flat, and none is solid. Each frame is on the wall, in the middle of the thing's
/// lower edge, and its z points away from the wall.
public static class WallThings
{
    const float Layer = 0.006f; // metres
    static readonly Paint Glow = Paint.Light("FFC46A", 7);
    static readonly Vector3 Warm = new(1, 0.62f, 0.3f);

    static readonly (string Ground, string Disc, string Ink, string Word)[] Bills =
    [
        ("F2B544", "E8533C", "26303C", "JAZZ"),
        ("2B6F78", "F2B544", "FBF1DC", "SOUP"),
        ("E8604C", "FBF1DC", "26303C", "FAIR"),
        ("FBF1DC", "2B8C94", "B5483C", "LOST"),
        ("34456E", "F28BA0", "FBF1DC", "LIVE"),
    ];

    /// Paints a shape. The corners run clockwise; x is the reader's right.
    public static void Shape(MeshBuilder mesh, Frame at, Paint paint, byte layer, params ReadOnlySpan<Vector2> corners) =>
        mesh.With(Sheet(at)).Floor(corners, layer * Layer, paint.On(layer));

    public static void Plate(MeshBuilder mesh, Frame at, float width, float height, Paint paint, byte layer = 1) =>
        Shape(mesh, at, paint, layer, new(-width / 2, 0), new(-width / 2, height), new(width / 2, height), new(width / 2, 0));

    /// The frame is in the disc's middle.
    public static void Disc(MeshBuilder mesh, Frame at, float radius, Paint paint, byte layer, int corners = 12) =>
        Shape(mesh, at, paint, layer, Outline.Circle(default, radius, corners));

    /// A plate with a pointed top.
    public static void Arch(MeshBuilder mesh, Frame at, float width, float height, Paint paint, byte layer)
    {
        var (x, spring) = (width / 2, height - width * 0.6f);
        Vector2 shoulder = new(x * 0.72f, height - width * 0.25f);
        Shape(
            mesh,
            at,
            paint,
            layer,
            new(-x, 0),
            new(-x, spring),
            shoulder with
            {
                X = -shoulder.X,
            },
            new(0, height),
            shoulder,
            new(x, spring),
            new(x, 0)
        );
    }

    public static void Word(MeshBuilder mesh, Frame at, string text, float size, Paint paint, byte layer) =>
        Script.Paint(mesh, Sheet(at.Move(0, 0, layer * Layer)), text, size, paint.On(layer), 0.17f);

    /// Stains that the rain has left below an edge. The frame is on that edge.
    public static void Stains(MeshBuilder mesh, Frame at, float width, Paint wall, Luck luck)
    {
        for (var x = -width / 2 + luck.Between(0.1f, 0.4f); x < width / 2 - 0.3f; x += luck.Between(0.25f, 0.8f))
        {
            var (wide, fall) = (luck.Between(0.08f, 0.24f), luck.Between(0.25f, 0.95f));
            Shape(mesh, at, wall.Shade(0.84f), 1, new(x, 0), new(x + wide, 0), new(x + wide * 0.6f, -fall), new(x + wide * 0.4f, -fall));
        }
    }

    /// A bill that is stuck on crookedly.
    public static void Bill(MeshBuilder mesh, Frame at, Luck luck)
    {
        var (ground, disc, ink, word) = luck.Pick(Bills);
        at = at.Tilt(luck.Between(-0.07f, 0.07f));
        Plate(mesh, at, 0.82f, 1.1f, Paint.Hex(ground), 2);
        Disc(mesh, at.Move(0, 0.72f, 0), 0.28f, Paint.Hex(disc), 3);
        Shape(mesh, at, Paint.Hex(ink), 4, new(-0.36f, 0.4f), new(luck.Between(-0.2f, 0.2f), 0.74f), new(0.36f, 0.4f));
        Word(mesh, at.Move(0, 0.12f, 0), word, 0.17f, Paint.Hex(ink), 4);
    }

    /// A lamp under a little roof. `strength` is that of its light on the surroundings.
    public static void Lamp(Site site, Frame at, float strength)
    {
        site.Detail.With(at).Block(0, 0, 0.11f, 0.18f, 0.22f, 0.18f, Glow, 0, Hidden.Back | Hidden.Above);
        site.Detail.Block(0, 0.22f, 0.14f, 0.3f, 0.05f, 0.28f, Palette.Iron, 0, Hidden.Back);
        site.Lamp(at.Point(0, -0.3f, 1.2f), Warm * strength, 6);
    }

    /// A rain pipe, with a funnel and a shoe.
    public static void Pipe(MeshBuilder mesh, Frame at, float height, Paint paint)
    {
        mesh.With(at).Tube([new(0, 0.08f, 0.24f), new(0, 0.26f, 0.08f), new(0, height - 0.2f, 0.08f)], 0.055f, 5, paint);
        mesh.Block(0, height - 0.24f, 0.1f, 0.24f, 0.24f, 0.2f, paint, 0, Hidden.Back | Hidden.Above);
    }

    /// The slats of an air vent.
    public static void Louvre(MeshBuilder mesh, Frame at)
    {
        Plate(mesh, at, 0.9f, 0.56f, Palette.Cream, 2);
        for (var i = 0; i < 4; i++)
            Plate(mesh, at.Move(0, 0.06f + i * 0.12f, 0), 0.78f, 0.075f, Palette.Iron, 3);
    }

    /// Rotates a wall's frame so that it can be painted like a floor: x is the reader's right, z runs up the wall.
    static Frame Sheet(Frame at) => new(at.Origin, -at.X, at.Z, at.Y);
}
