namespace Art.Cast;

/// Asks the patterns for the colour of every texel that a figure shows.
public sealed class Painting(Atlas atlas)
{
    /// Texels painted beyond the edge of a chart, so that nothing foreign seeps in.
    private const float Overlap = 1.6f;

    private readonly byte[] _texels = new byte[atlas.Size * atlas.Size * 4];
    private readonly bool[] _covered = new bool[atlas.Size * atlas.Size];
    private readonly List<Triangle> _triangles = [];

    private readonly record struct Triangle(Piece Piece, Vector3[] Normals, Chart Chart, int A, int B, int C, Vector2 AtA, Vector2 AtB, Vector2 AtC);

    public void Add(Piece piece, int firstChart)
    {
        var normals = Piece.Normals(piece.Standard, piece.Quads);
        foreach (var quad in piece.Quads)
        {
            Add(quad.A, quad.B, quad.C);
            Add(quad.A, quad.C, quad.D);

            void Add((int Point, Vector2 Uv) a, (int Point, Vector2 Uv) b, (int Point, Vector2 Uv) c) => _triangles.Add(new Triangle(
                piece, normals, piece.Charts[quad.Chart], a.Point, b.Point, c.Point,
                atlas.Texel(firstChart + quad.Chart, a.Uv), atlas.Texel(firstChart + quad.Chart, b.Uv), atlas.Texel(firstChart + quad.Chart, c.Uv)));
        }
    }

    /// Red, green, blue and glow of each texel.
    public byte[] Finish()
    {
        foreach (var triangle in _triangles)
            Visit(triangle, 0, (index, _, _, _) => _covered[index] = true);
        Parallel.ForEach(_triangles, triangle => Visit(triangle, Overlap, (index, a, b, c) => Paint(triangle, index, a, b, c)));
        return _texels;
    }

    private void Visit(Triangle triangle, float overlap, Action<int, float, float, float> visit)
    {
        var (a, b, c) = (triangle.AtA, triangle.AtB, triangle.AtC);
        var area = Cross(b - a, c - a);
        if (MathF.Abs(area) < 1e-6f)
            return;

        var low = Vector2.Min(a, Vector2.Min(b, c)) - new Vector2(overlap);
        var high = Vector2.Max(a, Vector2.Max(b, c)) + new Vector2(overlap);
        for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(atlas.Size - 1, (int)high.Y); y++)
            for (var x = Math.Max(0, (int)low.X); x <= Math.Min(atlas.Size - 1, (int)high.X); x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f);
                var shareB = Cross(at - a, c - a) / area;
                var shareC = Cross(b - a, at - a) / area;
                var shareA = 1 - shareB - shareC;
                var index = y * atlas.Size + x;
                if ((shareA >= 0 && shareB >= 0 && shareC >= 0) || (overlap > 0 && !_covered[index] && OutsideBy(at, a, b, c) < overlap))
                    visit(index, shareA, shareB, shareC);
            }
    }

    private void Paint(Triangle triangle, int index, float shareA, float shareB, float shareC)
    {
        var (standard, normals) = (triangle.Piece.Standard, triangle.Normals);
        var place = standard[triangle.A] * shareA + standard[triangle.B] * shareB + standard[triangle.C] * shareC;
        var normal = normals[triangle.A] * shareA + normals[triangle.B] * shareB + normals[triangle.C] * shareC;
        var texel = 1 / (atlas.TexelsPerMetre * triangle.Chart.Detail);
        var paint = triangle.Piece.Pattern.At(new Spot(triangle.Chart.Part, place, Vector3.Normalize(normal), texel));

        var colour = Vector3.Clamp(paint.Color, Vector3.Zero, Vector3.One) * 255;
        _texels[index * 4] = (byte)(colour.X + 0.5f);
        _texels[index * 4 + 1] = (byte)(colour.Y + 0.5f);
        _texels[index * 4 + 2] = (byte)(colour.Z + 0.5f);
        _texels[index * 4 + 3] = (byte)(Math.Clamp(paint.Glow, 0, 1) * 255);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static float OutsideBy(Vector2 at, Vector2 a, Vector2 b, Vector2 c) =>
        MathF.Min(ToEdge(at, a, b), MathF.Min(ToEdge(at, b, c), ToEdge(at, c, a)));

    private static float ToEdge(Vector2 at, Vector2 a, Vector2 b)
    {
        var along = Math.Clamp(Vector2.Dot(at - a, b - a) / MathF.Max((b - a).LengthSquared(), 1e-9f), 0, 1);
        return Vector2.Distance(at, a + (b - a) * along);
    }
}
