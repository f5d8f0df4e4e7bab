namespace Art.City;

/// What all halls below deck are built of. Their frame lies in the middle of the floor, and z looks at whoever comes in.
public static class Hall
{
    public static readonly Paint Brass = Paint.Hex("D9A441", Kind.Metal);
    public static readonly Paint Copper = Paint.Hex("C2703D", Kind.Metal);
    public static readonly Paint Salt = Paint.Hex("F4EFEA");
    static readonly Paint Ice = Paint.Hex("DDF3FF");
    public static readonly Paint Rope = Paint.Hex("E3A244");
    public static readonly Vector3 Fire = new(1, 0.42f, 0.14f);
    public static readonly Vector3 Amber = new(1, 0.68f, 0.32f);
    public static readonly Vector3 Sea = new(0.16f, 0.72f, 0.9f);

    /// The walls' thickness in metres. They are drawn from one side alone: a camera
    /// that looks at a hero with the wall in the back stands in it, and sees the hall.
    const float Thickness = 8;

    /// Metres from the hall to where nothing is seen any more.
    const float Around = 12;

    /// Builds floor, walls and ceiling over an outline without dents whose corners
    /// run clockwise. Walls with a sill are open above it: something is built there, which goes on like the walls.
    public static void Shell(
        Site site,
        Frame at,
        ReadOnlySpan<Vector2> corners,
        float height,
        Paint floor,
        Paint wall,
        Paint roof,
        Func<int, float>? sill = null
    )
    {
        var mesh = site.Mesh;
        var outline = corners.Length;
        // The wall's paint is made opaque: plain paint thins out near the eye, and the city would show through.
        wall = Opaque(wall);
        roof = Opaque(roof);
        mesh.At = at;
        mesh.Floor(corners, 0, floor);
        float x = 0;
        float z = 0;
        foreach (var corner in corners)
        {
            x = Math.Max(x, Math.Abs(corner.X));
            z = Math.Max(z, Math.Abs(corner.Y));
        }
        // Floor and walls go on behind each other: a lens that stands in one wall looks along the next.
        mesh.Floor(
            [
                new(-x - Thickness, -z - Thickness),
                new(-x - Thickness, z + Thickness),
                new(x + Thickness, z + Thickness),
                new(x + Thickness, -z - Thickness),
            ],
            -0.02f,
            floor
        );
        site.Box(Matter.Pavement, new(-x, -1, -z), new(x, 0, z));
        // The ceiling lies on the walls too, and keeps down a lens that stands in one.
        site.Box(Matter.House, new(-x - Thickness, height, -z - Thickness), new(x + Thickness, height + 1, z + Thickness));
        // The hall reaches further than its walls: a lens that gets out through a window is still below deck.
        float wide = x + Around;
        float deepest = z + Around;
        mesh.Box(new(-wide, height, -deepest), new(wide, height + 0.4f, deepest), roof, 0);
        // A lens that gets into the ceiling after a high jump sees another one, and not the city.
        mesh.Box(new(-wide, height + 2, -deepest), new(wide, height + 2.4f, deepest), roof, 0);
        mesh.Box(new(-wide, -1.4f, -deepest), new(wide, -1, deepest), roof, 0);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Block(side * wide, -1, 0, 0.4f, height + 1, 2 * deepest, roof, 0);
            mesh.Block(0, -1, side * deepest, 2 * wide, height + 1, 0.4f, roof, 0);
        }
        for (var i = 0; i < corners.Length; i++)
        {
            var length = Outline.Side(corners, i);
            mesh.At = Side(at, corners, i);
            var top = Top(i);
            site.Block(Matter.House, 0, -1, -Thickness / 2, length + 1, height + 2, Thickness);
            // Walls are painted on one side, so that a lens in them looks into the hall.
            var half = length / 2 + Thickness;
            mesh.Quad(new(half, -0.2f, 0), new(half, top, 0), new(-half, top, 0), new(-half, -0.2f, 0), wall);
        }
        mesh.At = at;

        float Top(int side) => sill?.Invoke((side + outline) % outline) ?? height;
    }

    static Paint Opaque(Paint paint) => paint.Kind == Kind.Plain ? paint.As(Kind.Mark) : paint;

    /// The frame in the middle of a wall's foot, looking into the hall.
    public static Frame Side(Frame at, ReadOnlySpan<Vector2> corners, int side)
    {
        Vector2 a = corners[side];
        Vector2 b = corners[(side + 1) % corners.Length];
        Vector2 middle = (a + b) / 2;
        Vector2 inward = -Outline.Outward(a, b);
        return at.Move(middle.X, 0, middle.Y).Turn(MathF.Atan2(inward.X, inward.Y));
    }

    /// Fills the room between beams that hang so deep from the ceiling. A lens between two of them sees the next one, and nothing else:
    /// it stays below them all, also where it stands in a wall.
    public static void Beams(Site site, float height, float deep, float halfWidth, float halfLength) =>
        site.Box(
            Matter.House,
            new(-halfWidth - Thickness, height - deep, -halfLength - Thickness),
            new(halfWidth + Thickness, height, halfLength + Thickness)
        );

    /// Lays a ring into the floor, or a part of one: radians, clockwise.
    public static void Inlay(
        MeshBuilder mesh,
        float inner,
        float outer,
        Paint paint,
        float height = 0.015f,
        float from = 0,
        float to = MathF.Tau,
        Vector2 middle = default
    )
    {
        var parts = Math.Max((int)((to - from) * 10), 2);
        for (var i = 0; i < parts; i++)
        {
            Vector2 a = Way(from + (to - from) * i / parts);
            Vector2 b = Way(from + (to - from) * (i + 1) / parts);
            mesh.Floor([middle + a * inner, middle + a * outer, middle + b * outer, middle + b * inner], height, paint);
        }
    }

    public static Vector2 Way(float angle) => new(MathF.Sin(angle), MathF.Cos(angle));

    /// Hangs a lamp from the ceiling, with its light.
    public static void Hang(Site site, float x, float y, float z, float from, Paint glass, Vector3 color, float reach, float size = 1)
    {
        var mesh = site.Mesh;
        mesh.Tube([new(x, from, z), new(x, y + 0.7f * size, z)], 0.04f, 4, Palette.Iron);
        mesh.Lathe(
            new(x, y, z),
            [new(0, 0), new(0.32f * size, 0.12f * size), new(0.34f * size, 0.5f * size), new(0, 0.6f * size)],
            12,
            glass,
            true
        );
        mesh.Lathe(new(x, y + 0.5f * size, z), [new(0.62f * size, 0), new(0.2f * size, 0.28f * size), new(0, 0.3f * size)], 12, Brass);
        site.Lamp(x, 3, z, color, reach);
    }

    /// Crystals that have grown together, the highest in the middle and three metres tall. They thin out where they hide somebody.
    public static readonly Thing Crystals = new(
        200,
        mesh =>
        {
            var at = mesh.At;
            for (var i = 0; i < 5; i++)
            {
                var way = Way(i * 2.4f) * (i == 0 ? 0 : 0.66f);
                var high = 3 * (i == 0 ? 1 : 0.35f + 0.3f * MathF.Abs(MathF.Sin(i * 1.7f)));
                mesh.At = at.Move(way.X, -0.1f, way.Y).Turn(i * 1.3f).Lean(i == 0 ? 0.05f : 0.35f);
                mesh.Lathe(default, [new(high * 0.13f, 0), new(high * 0.17f, high * 0.62f), new(0, high)], 6, Ice);
            }
            mesh.At = at;
        },
        Body.Round(new(0.8f, 0), new(0.8f, 1.1f), new(0.5f, 1.8f), new(0, 2.85f))
    );

    /// A post against the wall in whose frame the mesh stands. Like the wall it is painted on the hall's side alone: a lens behind it looks in.
    public static void Lath(MeshBuilder mesh, float x, float low, float width, float height, float depth, Paint paint)
    {
        var front = width / 2;
        var foot = front + depth;
        var high = low + height;
        Face(x + front, depth, x - front, depth);
        Face(x + foot, 0, x + front, depth);
        Face(x - front, depth, x - foot, 0);

        void Face(float right, float z, float left, float otherZ) =>
            mesh.Quad(new(right, low, z), new(right, high, z), new(left, high, otherZ), new(left, low, otherZ), paint);
    }
}
