namespace Art.City;

/// The common parts of all halls below deck. Their frame is in the middle of the floor, and z points to the entrance.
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

    /// The walls' thickness in metres. Walls are drawn from one side only, so a camera that is pushed into a wall still sees the hall.
    const float Thickness = 8;

    /// Metres from the hall beyond which nothing is visible.
    const float Around = 12;

    /// Builds floor, walls and ceiling over a convex outline, whose corners run clockwise. Walls with a sill are open above it. The part
    /// behind such an opening must be built to look like a continuation of the walls.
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
        // The paint is made opaque, because plain paint is thinned out near the eye and the city would be visible through it.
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
        // Floor and walls continue behind each other, because a camera inside one wall looks along the next.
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
        // The ceiling also covers the walls, and keeps down a camera that is inside one.
        site.Box(Matter.House, new(-x - Thickness, height, -z - Thickness), new(x + Thickness, height + 1, z + Thickness));
        // The hall extends beyond its walls, so that a camera that gets out through a window is still below deck.
        float wide = x + Around;
        float deepest = z + Around;
        mesh.Box(new(-wide, height, -deepest), new(wide, height + 0.4f, deepest), roof, 0);
        // A second ceiling above the first one. A camera that gets into the ceiling after a high jump sees this instead of the city.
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
            // Walls are drawn from one side only, so that a camera inside them looks into the hall.
            var half = length / 2 + Thickness;
            mesh.Quad(new(half, -0.2f, 0), new(half, top, 0), new(-half, top, 0), new(-half, -0.2f, 0), wall);
        }
        mesh.At = at;

        float Top(int side) => sill?.Invoke((side + outline) % outline) ?? height;
    }

    static Paint Opaque(Paint paint) => paint.Kind == Kind.Plain ? paint.As(Kind.Mark) : paint;

    /// The frame in the middle of a wall's foot. It faces the hall.
    public static Frame Side(Frame at, ReadOnlySpan<Vector2> corners, int side)
    {
        Vector2 a = corners[side];
        Vector2 b = corners[(side + 1) % corners.Length];
        Vector2 middle = (a + b) / 2;
        Vector2 inward = -Outline.Outward(a, b);
        return at.Move(middle.X, 0, middle.Y).Turn(MathF.Atan2(inward.X, inward.Y));
    }

    /// Fills the space between ceiling beams with a solid box. A camera between two beams would see only the next beam, so it must stay
    /// below them, also where it is inside a wall.
    public static void Beams(Site site, float height, float deep, float halfWidth, float halfLength) =>
        site.Box(
            Matter.House,
            new(-halfWidth - Thickness, height - deep, -halfLength - Thickness),
            new(halfWidth + Thickness, height, halfLength + Thickness)
        );

    /// Adds a ring on the floor, or a part of one, from one angle to another in radians, clockwise.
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

    /// A group of crystals, the highest in the middle and three metres tall. They are thinned out where they hide the hero.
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

    /// A post at the wall in whose frame the mesh is. Like the wall it is drawn only from the hall's side, so that a camera behind it sees
    /// the hall.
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
