namespace Art.Cast;

/// Works out how much of its surroundings is visible from each point of a resting figure. It makes armpits and the area below a hat darker.
public static class Openness
{
    private const int Rays = 28;
    private const float Reach = 0.22f;
    private const float Cell = 0.02f;

    private static readonly Vector3[] Directions = Enumerable
        .Range(0, Rays * 2)
        .Select(i =>
        {
            var y = 1 - (i + 0.5f) / Rays;
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            return new Vector3(cos * MathF.Sqrt(1 - y * y), y, sin * MathF.Sqrt(1 - y * y));
        })
        .ToArray();

    /// Rays run through a grid of cells and stop at the first one that contains skin or cloth.
    public static byte[] Measure(Vector3[] points, Vector3[] normals, IReadOnlyList<Piece> pieces)
    {
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (var point in points)
        {
            low = Vector3.Min(low, point);
            high = Vector3.Max(high, point);
        }
        using var filled = new CellGrid(low, high, Cell);
        var first = 0;
        foreach (var piece in pieces)
        {
            foreach (var quad in piece.Quads)
            {
                var a = points[first + quad.A.Point];
                var b = points[first + quad.B.Point];
                var c = points[first + quad.C.Point];
                var d = points[first + quad.D.Point];
                var steps = 1 + (int)(MathF.Max(Vector3.Distance(a, c), Vector3.Distance(b, d)) / Cell);
                for (var i = 0; i <= steps; i++)
                for (var j = 0; j <= steps; j++)
                    filled.Fill(Vector3.Lerp(Vector3.Lerp(a, b, (float)i / steps), Vector3.Lerp(d, c, (float)i / steps), (float)j / steps));
            }

            first += piece.Points.Length;
        }

        var open = new byte[points.Length];
        Parallel.For(
            0,
            points.Length,
            i =>
            {
                var seen = 0f;
                var total = 0f;
                foreach (var direction in Directions)
                {
                    var share = Vector3.Dot(direction, normals[i]);
                    if (share <= 0.12f)
                        continue;
                    total += share;
                    seen += share * Free(points[i] + normals[i] * Cell * 1.8f, direction);
                }

                open[i] = (byte)(255 * Math.Clamp(0.12f + seen / total, 0, 1));
            }
        );
        return open;

        float Free(Vector3 from, Vector3 direction)
        {
            for (var along = Cell; along < Reach; along += Cell)
                if (filled.Has(from + direction * along))
                    return along / Reach * 0.7f;
            return 1;
        }
    }
}
