namespace Korrin.Visuals;

/// A whirlwind made of ribbons in two colours with gaps between them, a little over two metres high.
internal static class FunnelMesh
{
    private const int Ribbons = 6;
    private const int Rows = 30;
    private const int Columns = 4;
    private const float Height = 2.3f;
    private const float Foot = 0.13f;
    private const float Opening = 0.62f;

    /// The share of its place round the funnel that a ribbon fills.
    private const float Share = 0.72f;

    /// Whole turns from the foot to the top.
    private const float Twist = 0.8f;

    /// The ribbons seen from outside, or from inside.
    public static Mesh Make(bool isInside)
    {
        var vertices = new List<Vertex>();
        var corners = new List<int>[] { [], [] };
        for (var ribbon = 0; ribbon < Ribbons; ribbon++)
        {
            var first = vertices.Count;
            for (var row = 0; row <= Rows; row++)
            for (var column = 0; column <= Columns; column++)
            {
                vertices.Add(At(ribbon, row / (float)Rows, column / (float)Columns));
                if (row == Rows || column == Columns)
                    continue;
                var a = first + row * (Columns + 1) + column;
                var (left, right) = isInside ? (a + 1, a) : (a, a + 1);
                corners[ribbon % 2].AddRange([left, left + Columns + 1, right, right, left + Columns + 1, right + Columns + 1]);
            }
        }
        var mesh = new Mesh();
        mesh.SetVertices([.. vertices]);
        for (var part = 0; part < corners.Length; part++)
            mesh.SetTriangles([.. corners[part]], part);
        return mesh;
    }

    private static Vertex At(int ribbon, float up, float across)
    {
        // Ribbons are narrower towards both ends, as if cut with scissors.
        var width = Share * MathF.Sqrt(MathF.Sin(MathF.PI * (0.06f + 0.9f * up)));
        var turn = (ribbon + 0.5f + (across - 0.5f) * width) / Ribbons + up * Twist;
        var radius = Foot + Opening * MathF.Pow(up, 1.5f) + 0.05f * MathF.Sin(up * 9);
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        var light = 0.72f + 0.28f * across;
        return new(new(sin * radius, up * Height, cos * radius), new(sin, 0, cos), default, new(light, light, light, 1 - 0.25f * up));
    }
}
