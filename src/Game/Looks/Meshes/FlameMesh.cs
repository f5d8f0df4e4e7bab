/*
 * Make sets six tongues in a circle and a seventh in the middle, all in one mesh. AddTongue builds
 * each as a tube of ten rows of eight vertices, whose width, sway and colour depend on how far up
 * the row is.
 */
namespace Korrin.Visuals;

/// A fire in tongues, a metre across and as high. Its tips are green, as copper and sand burn in it.
internal static class FlameMesh
{
    private const int Tongues = 7;
    private const int Rows = 9;
    private const int Sides = 8;
    private const float Reach = 0.34f;
    private const float Thickness = 0.2f;

    /// <summary>
    /// Shares of Thickness from foot to tip; the zero at the end closes the tongue to a point.
    /// </summary>
    private static readonly Curve Width = new(new(0, 0.7f), new(0.2f, 1), new(0.5f, 0.66f), new(0.8f, 0.24f), new(1, 0));
    private static readonly Gradient Colors = new(
        new(0, Color.Hex("#FFF0A0")),
        new(0.3f, Color.Hex("#FFC63A")),
        new(0.58f, Color.Hex("#FF7A1F")),
        new(0.76f, Color.Hex("#F0502A")),
        new(0.82f, Color.Hex("#4CC766")),
        new(1, Color.Hex("#1E9C46"))
    );

    public static Mesh Make()
    {
        var vertices = new List<Vertex>();
        var corners = new List<int>();
        for (var tongue = 0; tongue < Tongues; tongue++)
        {
            // The tongue in the middle is taller than those round it.
            var (sin, cos) = MathF.SinCos(tongue * MathF.Tau / (Tongues - 1));
            // The circle is divided by six, not seven, because the last tongue takes the centre.
            var foot = tongue == Tongues - 1 ? Vector3.Zero : new Vector3(sin, 0, cos) * Reach;
            // Multiples of 2.4 and 1.7 give the outer tongues uneven heights, between 0.42 and
            // 0.82, and different bends.
            AddTongue(foot, tongue == Tongues - 1 ? 1.15f : 0.62f + 0.2f * MathF.Sin(tongue * 2.4f), tongue * 1.7f, vertices, corners);
        }
        var mesh = new Mesh();
        mesh.SetVertices([.. vertices]);
        mesh.SetTriangles([.. corners]);
        return mesh;
    }

    private static void AddTongue(Vector3 foot, float height, float bend, List<Vertex> vertices, List<int> corners)
    {
        var first = vertices.Count;
        for (var row = 0; row <= Rows; row++)
        {
            var up = row / (float)Rows;
            // The sway grows with height, so the foot stays in place, while the tip is drawn
            // inwards to 65% of the foot's distance from the centre.
            var middle =
                foot * (1 - 0.35f * up)
                + new Vector3(MathF.Sin(up * 4 + bend) * 0.07f * up, up * height, MathF.Cos(up * 4 + bend) * 0.07f * up);
            for (var side = 0; side < Sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
                var outwards = new Vector3(sin, 0, cos);
                // Taller tongues get further through the colours: the tip of one 0.62 high is at
                // 0.83, just in the green, and that of the middle one is past 1.
                vertices.Add(
                    new(middle + outwards * (Width.At(up) * Thickness), outwards, default, Colors.At(up * (0.55f + 0.45f * height)))
                );
                if (row == Rows)
                    continue;
                var here = first + row * Sides + side;
                var next = first + row * Sides + (side + 1) % Sides;
                corners.AddRange([here, here + Sides, next, next, here + Sides, next + Sides]);
            }
        }
    }
}
