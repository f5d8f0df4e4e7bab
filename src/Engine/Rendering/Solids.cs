namespace Engine.Rendering;

/// Simple meshes, one metre across; the capsule is two metres high. They are shared, so don't change them.
internal static class Solids
{
    public static Mesh Cube => field ??= MakeCube();
    public static Mesh Sphere => field ??= MakeBall(0);
    public static Mesh Capsule => field ??= MakeBall(0.5f);

    private static Mesh MakeCube()
    {
        var vertices = new List<Vertex>();
        var triangles = new List<int>();
        foreach (var side in (Vector3[])[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ])
        {
            var up = MathF.Abs(side.Y) > 0.5f ? Vector3.UnitZ : Vector3.UnitY;
            var right = Vector3.Cross(side, up);
            var first = vertices.Count;
            foreach (var (x, y) in ((float, float)[])[(0, 0), (0, 1), (1, 1), (1, 0)])
                vertices.Add(new((side + right * (x * 2 - 1) + up * (y * 2 - 1)) / 2, side, new(x, y)));
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return Make(vertices, triangles);
    }

    /// Makes a ball whose halves are pulled apart.
    private static Mesh MakeBall(float apart)
    {
        const int around = 24;
        const int rows = 12;
        var vertices = new List<Vertex>();
        var triangles = new List<int>();
        for (var row = 0; row <= rows + 1; row++)
        {
            // The middle row exists twice: once for each half.
            var isUpper = row > rows / 2;
            var (height, wide) = MathF.SinCos(((isUpper ? row - 1 : row) / (float)rows - 0.5f) * MathF.PI);
            for (var column = 0; column <= around; column++)
            {
                var (x, z) = MathF.SinCos(column / (float)around * MathF.Tau);
                var normal = new Vector3(x * wide, height, z * wide);
                vertices.Add(
                    new(normal / 2 + new Vector3(0, isUpper ? apart : -apart, 0), normal, new(column / (float)around, row / (rows + 1f)))
                );
            }
        }
        for (var row = 0; row <= rows; row++)
        for (var column = 0; column < around; column++)
        {
            var a = row * (around + 1) + column;
            var b = a + around + 1;
            triangles.AddRange([a, a + 1, b + 1, a, b + 1, b]);
        }
        return Make(vertices, triangles);
    }

    private static Mesh Make(List<Vertex> vertices, List<int> triangles)
    {
        var mesh = new Mesh();
        mesh.SetVertices([.. vertices]);
        mesh.SetTriangles([.. triangles]);
        return mesh;
    }
}
