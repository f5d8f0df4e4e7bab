namespace Art.Cast;

/// A smooth line through points.
public static class Line
{
    public static Vector3[] Through(IReadOnlyList<Vector3> points, int count, bool closed = false)
    {
        var spans = closed ? points.Count : points.Count - 1;
        return Enumerable.Range(0, count).Select(i => At(points, (float)i / (closed ? count : count - 1) * spans, closed)).ToArray();
    }

    /// The place after so many segments of the line.
    public static Vector3 At(IReadOnlyList<Vector3> points, float place, bool closed = false)
    {
        var last = closed ? points.Count - 1 : points.Count - 2;
        var span = Math.Clamp((int)place, 0, last);
        var t = place - span;
        var a = Point(span - 1);
        var b = Point(span);
        var c = Point(span + 1);
        var d = Point(span + 2);
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

        Vector3 Point(int i)
        {
            if (closed)
                return points[(i + points.Count) % points.Count];
            return i < 0 ? 2 * points[0] - points[1]
                : i >= points.Count ? 2 * points[^1] - points[^2]
                : points[i];
        }
    }
}
