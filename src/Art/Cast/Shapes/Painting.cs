using System.Buffers;

namespace Art.Cast;

/// Paints the texture of a figure. The patterns give the colour of every visible texel.
public sealed class Painting : IDisposable
{
    /// Texels that are painted beyond the edge of a chart, so that no other colour shows at its seams.
    private const float Overlap = 1.6f;

    private readonly Atlas _atlas;
    private readonly byte[] _texels;
    private readonly bool[] _covered;
    private readonly List<(Piece Piece, Vector3[] Normals, int FirstChart)> _pieces = [];

    private readonly record struct Corner(int Point, Vector2 At);

    public Painting(Atlas atlas)
    {
        _atlas = atlas;
        _covered = ArrayPool<bool>.Shared.Rent(atlas.Size * atlas.Size);
        _texels = ArrayPool<byte>.Shared.Rent(atlas.Size * atlas.Size * 4);
        Array.Clear(_covered);
        Array.Clear(_texels);
    }

    /// Red, green, blue and glow of each texel. Valid until the painting is disposed of.
    public ReadOnlySpan<byte> Texels => _texels.AsSpan(0, _atlas.Size * _atlas.Size * 4);

    public void Add(Piece piece, int firstChart) => _pieces.Add((piece, Piece.Normals(piece.Standard, piece.Quads), firstChart));

    public void Finish()
    {
        Visit(isPainted: false);
        Visit(isPainted: true);
    }

    public void Dispose()
    {
        ArrayPool<bool>.Shared.Return(_covered);
        ArrayPool<byte>.Shared.Return(_texels);
    }

    /// Visits the texels of all faces. The covered ones come first, so that the overlap of others cannot replace them.
    private void Visit(bool isPainted)
    {
        foreach (var (piece, normals, firstChart) in _pieces)
        foreach (var quad in piece.Quads)
        {
            var chart = firstChart + quad.Chart;
            var a = CornerOf(quad.A);
            var b = CornerOf(quad.B);
            var c = CornerOf(quad.C);
            var d = CornerOf(quad.D);
            Visit(piece, normals, quad.Chart, a, b, c, isPainted);
            Visit(piece, normals, quad.Chart, a, c, d, isPainted);

            Corner CornerOf((int Point, Vector2 Uv) corner) => new(corner.Point, _atlas.Texel(chart, corner.Uv));
        }
    }

    private void Visit(Piece piece, Vector3[] normals, int chart, Corner cornerA, Corner cornerB, Corner cornerC, bool isPainted)
    {
        var a = cornerA.At;
        var b = cornerB.At;
        var c = cornerC.At;
        var area = Cross(b - a, c - a);
        if (MathF.Abs(area) < 1e-6f)
            return;

        var overlap = isPainted ? Overlap : 0;
        var low = Vector2.Min(a, Vector2.Min(b, c)) - new Vector2(overlap);
        var high = Vector2.Max(a, Vector2.Max(b, c)) + new Vector2(overlap);
        for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(_atlas.Size - 1, (int)high.Y); y++)
        for (var x = Math.Max(0, (int)low.X); x <= Math.Min(_atlas.Size - 1, (int)high.X); x++)
        {
            var at = new Vector2(x + 0.5f, y + 0.5f);
            var shareB = Cross(at - a, c - a) / area;
            var shareC = Cross(b - a, at - a) / area;
            var shareA = 1 - shareB - shareC;
            var index = y * _atlas.Size + x;
            var isInside = shareA >= 0 && shareB >= 0 && shareC >= 0;
            if (!isPainted)
                _covered[index] |= isInside;
            else if (isInside || !_covered[index] && OutsideBy(at, a, b, c) < overlap)
                Paint(
                    piece,
                    chart,
                    index,
                    piece.Standard[cornerA.Point] * shareA
                        + piece.Standard[cornerB.Point] * shareB
                        + piece.Standard[cornerC.Point] * shareC,
                    normals[cornerA.Point] * shareA + normals[cornerB.Point] * shareB + normals[cornerC.Point] * shareC
                );
        }
    }

    private void Paint(Piece piece, int chart, int index, Vector3 place, Vector3 normal)
    {
        var part = piece.Charts[chart].Part;
        var detail = piece.Charts[chart].Detail;
        var paint = piece.Pattern.At(new Spot(part, place, Vector3.Normalize(normal), 1 / (_atlas.TexelsPerMetre * detail)));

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
