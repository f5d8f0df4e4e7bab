namespace Engine.Physics;

/// Keeps the hulls and trees that were made from meshes, one for each scale, until the meshes change.
internal sealed class ShapeCache
{
    /// A hull with more than the first number of corners is reduced to those farthest out in the second number of directions. Wide hills
    /// keep all of their corners, or people would sink in.
    private const int MostHullPoints = 128;
    private const int ThinnedHullPoints = 64;

    private readonly Dictionary<(Mesh, Vector3 Scale), (int Version, Vector3[] Points)> _hulls = [];
    private readonly Dictionary<(Mesh, Vector3 Scale), (int Version, MeshTree Tree)> _meshes = [];

    public Vector3[] Hull(Mesh mesh, Vector3 scale)
    {
        if (_hulls.TryGetValue((mesh, scale), out var known) && known.Version == mesh.Version)
            return known.Points;
        var points = new HashSet<Vector3>();
        foreach (var vertex in mesh.Vertices)
            points.Add(vertex.Position * scale);
        var corners = points.Count > MostHullPoints ? Outermost([.. points]) : [.. points];
        if (corners.Length == 0)
            corners = [Vector3.Zero];
        _hulls[(mesh, scale)] = (mesh.Version, corners);
        return corners;
    }

    public MeshTree Mesh(Mesh mesh, Vector3 scale)
    {
        if (_meshes.TryGetValue((mesh, scale), out var known) && known.Version == mesh.Version)
            return known.Tree;
        var corners = new List<Vector3>();
        for (var part = 0; part < mesh.PartCount; part++)
            foreach (var index in mesh.Triangles(part))
                corners.Add(mesh.Vertices[index].Position * scale);
        var tree = new MeshTree(corners.ToArray());
        _meshes[(mesh, scale)] = (mesh.Version, tree);
        return tree;
    }

    private static Vector3[] Outermost(Vector3[] points)
    {
        var kept = new HashSet<Vector3>();
        for (var i = 0; i < ThinnedHullPoints; i++)
        {
            // The directions are spread evenly, on a spiral from pole to pole.
            var height = 1 - (2 * i + 1f) / ThinnedHullPoints;
            var (sin, cos) = MathF.SinCos(i * 2.399963f);
            var direction = new Vector3(cos * MathF.Sqrt(1 - height * height), height, sin * MathF.Sqrt(1 - height * height));
            kept.Add(points.MaxBy(point => Vector3.Dot(point, direction)));
        }
        return [.. kept];
    }
}
