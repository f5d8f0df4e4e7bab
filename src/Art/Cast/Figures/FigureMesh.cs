using System.Runtime.InteropServices;

namespace Art.Cast;

/// A whole figure as one mesh with one painted texture. Bones move the points. The corners are drawn, and each refers to a point. The
/// caller must dispose of it.
internal sealed class FigureMesh(Painting painting) : IDisposable
{
    public required Vector3[] Points { get; init; }
    public required Vector3[] Normals { get; init; }
    public required SkinWeights[] Weights { get; init; }

    public required int[] Corners { get; init; }
    public required Vector2[] Uvs { get; init; }

    public required CornerShade[] Shades { get; init; }

    /// Three corners each.
    public required int[] Triangles { get; init; }
    public required int TextureSize { get; init; }
    public ReadOnlySpan<byte> Texture => painting.Texels;

    public void Dispose() => painting.Dispose();

    public static FigureMesh Create(IReadOnlyList<Piece> pieces, int textureSize)
    {
        var atlas = Atlas.Pack(pieces.SelectMany(ChartBounds).ToList(), textureSize);
        var painting = new Painting(atlas);
        var points = pieces.SelectMany(piece => piece.Points).ToArray();
        var normals = pieces.SelectMany(piece => piece.Normals()).ToArray();
        var open = Openness.Measure(points, normals, pieces);

        var most = points.Length * 5 / 4; // a point on the border of two charts is there several times
        var corners = new List<int>(most);
        var uvs = new List<Vector2>(most);
        var shades = new List<CornerShade>(most);
        var triangles = new List<int>(pieces.Sum(piece => piece.Quads.Length) * 6);
        var known = new Dictionary<(int, Vector2), int>(pieces.Max(piece => piece.Points.Length) * 5 / 4);
        var firstPoint = 0;
        var firstChart = 0;

        foreach (var piece in pieces)
        {
            known.Clear();
            painting.Add(piece, firstChart);

            foreach (var quad in piece.Quads)
            {
                var chart = firstChart + quad.Chart;
                var a = Corner(quad.A);
                var b = Corner(quad.B);
                var c = Corner(quad.C);
                var d = Corner(quad.D);
                triangles.AddRange([a, b, c, a, c, d]);

                int Corner((int Point, Vector2 Uv) corner)
                {
                    var texel = atlas.Texel(chart, corner.Uv);
                    if (known.TryGetValue((corner.Point, texel), out var index))
                        return index;
                    index = corners.Count;
                    known[(corner.Point, texel)] = index;
                    corners.Add(firstPoint + corner.Point);
                    uvs.Add(texel / textureSize);
                    shades.Add(
                        new(
                            open[firstPoint + corner.Point],
                            (byte)(piece.Finish.Gloss * 255),
                            (byte)(piece.Finish.Outline * 127),
                            (byte)(piece.Finish.Facets ? 255 : 0)
                        )
                    );
                    return index;
                }
            }

            firstPoint += piece.Points.Length;
            firstChart += piece.Charts.Length;
        }

        // Points of skin that are hidden below clothes are left out.
        var weights = pieces.SelectMany(piece => piece.Weights).ToArray();
        var (shown, places) = Numbers.Used(CollectionsMarshal.AsSpan(corners), points.Length);
        painting.Finish();

        return new FigureMesh(painting)
        {
            Points = Array.ConvertAll(shown, i => points[i]),
            Normals = Array.ConvertAll(shown, i => normals[i]),
            Weights = Array.ConvertAll(shown, i => weights[i]),
            Corners = places,
            Uvs = [.. uvs],
            Shades = [.. shades],
            Triangles = [.. triangles],
            TextureSize = textureSize,
        };
    }

    /// The texture's colour around each point, with its glow.
    public Vector4[] PointColors()
    {
        var texture = Texture;
        var sums = new Vector4[Points.Length];
        var counts = new int[Points.Length];
        for (var corner = 0; corner < Corners.Length; corner++)
        {
            var x = (int)(Uvs[corner].X * TextureSize);
            var y = (int)(Uvs[corner].Y * TextureSize);
            var at = (Math.Clamp(y, 0, TextureSize - 1) * TextureSize + Math.Clamp(x, 0, TextureSize - 1)) * 4;
            sums[Corners[corner]] += new Vector4(texture[at], texture[at + 1], texture[at + 2], texture[at + 3]) / 255;
            counts[Corners[corner]]++;
        }
        return [.. sums.Select((sum, i) => sum / counts[i])];
    }

    private static IEnumerable<(Vector2 Min, Vector2 Max, float Detail)> ChartBounds(Piece piece)
    {
        var bounds = piece
            .Charts.Select(chart => (Min: new Vector2(float.MaxValue), Max: new Vector2(float.MinValue), chart.Detail))
            .ToArray();
        foreach (var quad in piece.Quads)
        foreach (var (_, uv) in new[] { quad.A, quad.B, quad.C, quad.D })
            bounds[quad.Chart] = (
                Vector2.Min(bounds[quad.Chart].Min, uv),
                Vector2.Max(bounds[quad.Chart].Max, uv),
                bounds[quad.Chart].Detail
            );
        return bounds.Select(chart => chart.Max.X < chart.Min.X ? (Vector2.Zero, Vector2.Zero, 0) : chart);
    }
}
