namespace Korrin.UI;

/// A corner of a triangle, and its point in the texture.
public readonly record struct LineCorner(Vector2 At, Vector2 Part);

/// A sliced picture bent along a line. Its left and right edges are the ends of the line, its middle is stretched along each
/// piece, and its lower and upper edges run along both sides and round the corners.
public sealed class SlicedLine
{
    /// The most steps of one round corner, and the largest angle of a step.
    private const int CornerSteps = 8;
    private const float CornerStep = MathF.PI / 10;

    /// How far a sharp corner reaches out, in halves of the width.
    private const float LongestMitre = 4;
    private const float Nothing = 1e-4f;

    private readonly List<LineCorner> _triangles = [];
    private Vector2[] _directions = [];
    private Vector2[] _sides = [];

    /// Distances from the middle of the line to its right and left, and the places in the texture that belong to them.
    private readonly float[] _rows = new float[4];
    private readonly float[] _heights = new float[4];

    /// Every three corners are a triangle.
    public IReadOnlyList<LineCorner> Triangles => _triangles;

    /// Edges and parts are left, bottom, right and top: the edges' widths on the line in units, and in the texture.
    public void Build(ReadOnlySpan<Vector2> points, float width, Rect part, Vector4 edges, Vector4 parts)
    {
        _triangles.Clear();
        var half = width / 2;
        if (points.Length < 2 || half <= Nothing)
            return;
        FindSides(points, half);
        var (right, left) = (edges.Y, edges.W);
        if (right + left > width)
            (right, left) = (right * width / (right + left), left * width / (right + left));
        (_rows[0], _rows[1], _rows[2], _rows[3]) = (-half, right - half, half - left, half);
        (_heights[0], _heights[1], _heights[2], _heights[3]) = (part.Min.Y, part.Min.Y + parts.Y, part.Max.Y - parts.W, part.Max.Y);

        var (first, last) = (part.Min.X + parts.X, part.Max.X - parts.Z);
        for (var i = 0; i + 1 < points.Length; i++)
        {
            var (a, b) = (points[i], points[i + 1]);
            var length = Vector2.Distance(a, b);
            if (length <= Nothing)
                continue;
            var along = (b - a) / length;
            var start = i == 0 ? MathF.Min(edges.X, length / 2) : 0;
            var end = i + 2 == points.Length ? MathF.Min(edges.Z, length / 2 - start) : 0;
            if (start > Nothing)
                Slice(a, a + along * start, _sides[i], _sides[i], part.Min.X, first);
            if (length - start - end > Nothing)
                Slice(a + along * start, b - along * end, _sides[i], _sides[i + 1], first, last);
            if (end > Nothing)
                Slice(b - along * end, b, _sides[i + 1], _sides[i + 1], last, part.Max.X);
        }
        for (var i = 1; i + 1 < points.Length; i++)
            RoundOff(points[i], _directions[i - 1], _directions[i], (first + last) / 2);
    }

    /// Finds for each point the offset to the left side of the line.
    private void FindSides(ReadOnlySpan<Vector2> points, float half)
    {
        if (_sides.Length < points.Length)
            (_directions, _sides) = (new Vector2[points.Length * 2], new Vector2[points.Length * 2]);
        var last = points.Length - 1;
        for (var i = 0; i < last; i++)
        {
            var way = points[i + 1] - points[i];
            _directions[i] = way.Length() > 1e-5f ? Vector2.Normalize(way) : Vector2.UnitX;
        }
        _sides[0] = LeftOf(_directions[0]) * half;
        _sides[last] = LeftOf(_directions[last - 1]) * half;
        for (var i = 1; i < last; i++)
        {
            var middle = LeftOf(_directions[i - 1] + _directions[i]).Normalized;
            var share = Vector2.Dot(middle, LeftOf(_directions[i]));
            _sides[i] = middle * half * MathF.Min(1 / MathF.Max(share, 1 / LongestMitre), LongestMitre);
        }
    }

    private void Slice(Vector2 a, Vector2 b, Vector2 sideA, Vector2 sideB, float partA, float partB)
    {
        for (var row = 0; row < 3; row++)
        {
            var (low, high) = (_rows[row] / _rows[3], _rows[row + 1] / _rows[3]);
            if (high - low > Nothing)
                Quad(
                    new(a + sideA * low, new(partA, _heights[row])),
                    new(a + sideA * high, new(partA, _heights[row + 1])),
                    new(b + sideB * high, new(partB, _heights[row + 1])),
                    new(b + sideB * low, new(partB, _heights[row]))
                );
        }
    }

    /// Adds the round outer edge of a corner.
    private void RoundOff(Vector2 centre, Vector2 before, Vector2 after, float part)
    {
        var cross = before.X * after.Y - before.Y * after.X;
        if (MathF.Abs(cross) <= Nothing)
            return;
        var isLeft = cross > 0;
        var (outer, inner) = isLeft ? (0, 1) : (3, 2);
        var from = isLeft ? -LeftOf(before) : LeftOf(before);
        var turn = MathF.Atan2(cross, Vector2.Dot(before, after));
        var steps = Math.Clamp((int)MathF.Ceiling(MathF.Abs(turn) / CornerStep - Nothing), 1, CornerSteps);
        for (var step = 0; step < steps; step++)
        {
            var (a, b) = (Turn(from, turn * step / steps), Turn(from, turn * (step + 1) / steps));
            Quad(At(a, inner), At(a, outer), At(b, outer), At(b, inner));
        }

        LineCorner At(Vector2 way, int row) => new(centre + way * MathF.Abs(_rows[row]), new(part, _heights[row]));
    }

    private void Quad(LineCorner a, LineCorner b, LineCorner c, LineCorner d) => _triangles.AddRange([a, b, c, a, c, d]);

    private static Vector2 LeftOf(Vector2 way) => new(-way.Y, way.X);

    private static Vector2 Turn(Vector2 way, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos);
    }
}
