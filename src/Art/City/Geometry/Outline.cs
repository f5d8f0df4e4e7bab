namespace Art.City;

/// Convex ground plans. Corners run clockwise on a map with north up.
public static class Outline
{
    public static Vector2 Outward(Vector2 a, Vector2 b)
    {
        var d = Vector2.Normalize(b - a);
        return new Vector2(-d.Y, d.X);
    }

    public static bool Contains(ReadOnlySpan<Vector2> corners, Vector2 p)
    {
        for (var i = 0; i < corners.Length; i++)
            if (Vector2.Dot(p - corners[i], Outward(corners[i], corners[(i + 1) % corners.Length])) > 0)
                return false;
        return true;
    }

    /// Moves every side outwards by `distance` metres; inwards if negative, but never past the middle.
    public static Vector2[] Grow(ReadOnlySpan<Vector2> corners, float distance)
    {
        if (distance < 0)
            distance = Math.Max(distance, -0.7f * Inside(corners));
        var result = new Vector2[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            Vector2 before = corners[(i + corners.Length - 1) % corners.Length];
            Vector2 at = corners[i];
            Vector2 after = corners[(i + 1) % corners.Length];
            Vector2 n = Outward(before, at);
            Vector2 m = Outward(at, after);
            result[i] = at + (n + m) * (distance / (1 + Vector2.Dot(n, m)));
        }
        return result;
    }

    /// The distance from the middle to the nearest side.
    static float Inside(ReadOnlySpan<Vector2> corners)
    {
        var middle = Middle(corners);
        var least = float.MaxValue;
        for (var i = 0; i < corners.Length; i++)
        {
            Vector2 a = corners[i];
            Vector2 b = corners[(i + 1) % corners.Length];
            if (Vector2.DistanceSquared(a, b) > 1e-4f)
                least = Math.Min(least, Vector2.Dot(a - middle, Outward(a, b)));
        }
        return Math.Max(least, 0);
    }

    /// The outline with rounded corners. With a single step they are cut off straight.
    public static Vector2[] Round(ReadOnlySpan<Vector2> corners, float radius, int steps = 4)
    {
        var result = new Vector2[corners.Length * (steps + 1)];
        for (var i = 0; i < corners.Length; i++)
        {
            Vector2 before = corners[(i + corners.Length - 1) % corners.Length];
            Vector2 at = corners[i];
            Vector2 after = corners[(i + 1) % corners.Length];
            var reach = Math.Min(radius, 0.45f * Math.Min(Vector2.Distance(before, at), Vector2.Distance(at, after)));
            Vector2 from = at + Vector2.Normalize(before - at) * reach;
            Vector2 to = at + Vector2.Normalize(after - at) * reach;
            for (var s = 0; s <= steps; s++)
            {
                var t = s / (float)steps;
                result[i * (steps + 1) + s] = Vector2.Lerp(Vector2.Lerp(from, at, t), Vector2.Lerp(at, to, t), t);
            }
        }
        return result;
    }

    /// A regular polygon.
    public static Vector2[] Circle(Vector2 middle, float radius, int corners, float turn = 0)
    {
        var result = new Vector2[corners];
        for (var i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / corners + turn);
            result[i] = middle + new Vector2(sin, cos) * radius;
        }
        return result;
    }

    public static Vector2[] Box(Frame frame, float width, float depth)
    {
        Vector2 At(float x, float z)
        {
            var p = frame.Point(x, 0, z);
            return new Vector2(p.X, p.Z);
        }
        return [At(-width / 2, -depth / 2), At(-width / 2, depth / 2), At(width / 2, depth / 2), At(width / 2, -depth / 2)];
    }

    /// Fits a grid between four corners, so that a whole number of squares fits in both directions. The result is in metres.
    public static Func<Vector2, Vector2> Squares(Vector2[] corners, float size)
    {
        float columns = MathF.Max(MathF.Round(Side(corners, 1) / size), 1);
        float rows = MathF.Max(MathF.Round(Side(corners, 0) / size), 1);
        return p => new Vector2(Share(p, 0, 2) * columns, Share(p, 3, 1) * rows) * size;

        float Share(Vector2 p, int from, int to) => Inside(p, from) / (Inside(p, from) + Inside(p, to));
        float Inside(Vector2 p, int side) => -Vector2.Dot(p - corners[side], Outward(corners[side], corners[(side + 1) % 4]));
    }

    public static Vector2 Middle(ReadOnlySpan<Vector2> corners)
    {
        var sum = Vector2.Zero;
        foreach (var c in corners)
            sum += c;
        return sum / corners.Length;
    }

    public static float Side(ReadOnlySpan<Vector2> corners, int side) =>
        Vector2.Distance(corners[side], corners[(side + 1) % corners.Length]);

    /// The frame of a wall: x along it, y up, z out of it.
    public static Frame Wall(ReadOnlySpan<Vector2> corners, int side, float height)
    {
        Vector2 a = corners[side];
        Vector2 b = corners[(side + 1) % corners.Length];
        Vector2 d = Vector2.Normalize(b - a);
        Vector2 n = Outward(a, b);
        return new Frame(new Vector3(a.X, height, a.Y), new Vector3(d.X, 0, d.Y), Vector3.UnitY, new Vector3(n.X, 0, n.Y));
    }
}
