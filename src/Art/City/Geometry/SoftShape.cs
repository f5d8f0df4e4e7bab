using System.Runtime.CompilerServices;

namespace Art.City;

/// Builds a surface from a distance field: one vertex in every cell that the surface crosses, moved onto the surface.
public static class SoftShape
{
    static readonly (int X, int Y, int Z)[] Corners =
    [
        (0, 0, 0),
        (1, 0, 0),
        (0, 1, 0),
        (1, 1, 0),
        (0, 0, 1),
        (1, 0, 1),
        (0, 1, 1),
        (1, 1, 1),
    ];
    static readonly (int, int)[] Edges = [(0, 1), (2, 3), (4, 5), (6, 7), (0, 2), (1, 3), (4, 6), (5, 7), (0, 4), (1, 5), (2, 6), (3, 7)];

    /// The distance to balls that merge over `blend` metres, cut off flat below `floor`.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Balls(Vector3 p, ReadOnlySpan<Blob.Ball> balls, float blend, float floor)
    {
        var result = float.MaxValue;
        foreach (var ball in balls)
        {
            var d = Vector3.Distance(p, ball.Centre) - ball.Radius;
            var h = Math.Max(blend - Math.Abs(result - d), 0) / blend;
            result = Math.Min(result, d) - h * h * blend * 0.25f;
        }
        var below = floor - p.Y;
        var k = Math.Max(blend - Math.Abs(result - below), 0) / blend;
        return Math.Max(result, below) + k * k * blend * 0.25f;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Add(
        MeshBuilder mesh,
        Frame frame,
        Vector3 min,
        Vector3 max,
        float cell,
        Func<Vector3, float> field,
        in Paint low,
        in Paint high
    )
    {
        if (mesh.IsSilent)
            return;
        int nx = (int)((max.X - min.X) / cell) + 2;
        int ny = (int)((max.Y - min.Y) / cell) + 2;
        int nz = (int)((max.Z - min.Z) / cell) + 2;
        var values = new float[nx * ny * nz];
        int At(int x, int y, int z) => x + nx * (y + ny * z);
        for (var z = 0; z < nz; z++)
        for (var y = 0; y < ny; y++)
        for (var x = 0; x < nx; x++)
            values[At(x, y, z)] = field(min + new Vector3(x, y, z) * cell);

        var points = new List<Vector3>();
        var vertexOf = new int[values.Length];
        for (var z = 0; z + 1 < nz; z++)
        for (var y = 0; y + 1 < ny; y++)
        for (var x = 0; x + 1 < nx; x++)
        {
            var sum = Vector3.Zero;
            var crossings = 0;
            foreach (var (a, b) in Edges)
            {
                var p = Corners[a];
                var q = Corners[b];
                float u = values[At(x + p.X, y + p.Y, z + p.Z)];
                float v = values[At(x + q.X, y + q.Y, z + q.Z)];
                if (u < 0 == v < 0)
                    continue;
                sum += Vector3.Lerp(new Vector3(p.X, p.Y, p.Z), new Vector3(q.X, q.Y, q.Z), u / (u - v));
                crossings++;
            }
            if (crossings == 0)
                continue;
            vertexOf[At(x, y, z)] = points.Count;
            points.Add(min + (new Vector3(x, y, z) + sum / crossings) * cell);
        }

        var triangles = new List<int>();
        void Quad(int a, int b, int c, int d, bool flip) => triangles.AddRange(flip ? [a, c, b, a, d, c] : [a, b, c, a, c, d]);
        for (var z = 1; z + 1 < nz; z++)
        for (var y = 1; y + 1 < ny; y++)
        for (var x = 1; x + 1 < nx; x++)
        {
            var inside = values[At(x, y, z)] < 0;
            int V(int dx, int dy, int dz) => vertexOf[At(x - dx, y - dy, z - dz)];
            if (inside != values[At(x + 1, y, z)] < 0)
                Quad(V(0, 1, 1), V(0, 0, 1), V(0, 0, 0), V(0, 1, 0), !inside);
            if (inside != values[At(x, y + 1, z)] < 0)
                Quad(V(1, 0, 1), V(1, 0, 0), V(0, 0, 0), V(0, 0, 1), !inside);
            if (inside != values[At(x, y, z + 1)] < 0)
                Quad(V(1, 1, 0), V(0, 1, 0), V(0, 0, 0), V(1, 0, 0), !inside);
        }
        if (points.Count == 0)
            return;
        mesh.At = frame;
        mesh.Solid([.. points], [.. triangles], low, high, points.Min(p => p.Y), points.Max(p => p.Y));
        mesh.At = Frame.World;
    }
}
