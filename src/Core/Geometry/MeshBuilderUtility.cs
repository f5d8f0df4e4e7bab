/*
 * Builds a box mesh face by face from a bounds' centre and size; the origin-centred variant only
 * makes the bounds and takes the same path. Faces share no vertices, so each of the 24 carries its
 * own face's normal and texture corner.
 */
namespace Utility;

/// Boxes as meshes.
public static class MeshBuilderUtility
{
    /// A box around the origin: length along x, width along y, height along z.
    public static Mesh CreateCube(float length, float width, float height) =>
        ToMesh(new(new Vector3(length, width, height) / -2, new Vector3(length, width, height) / 2));

    public static Mesh ToMesh(this Bounds bounds)
    {
        Span<Vertex> vertices = stackalloc Vertex[24];
        Span<int> corners = stackalloc int[36];
        ReadOnlySpan<Vector3> normals = [Vector3.Down, -Vector3.Right, Vector3.Forward, -Vector3.Forward, Vector3.Right, Vector3.Up];
        for (var face = 0; face < normals.Length; face++)
        {
            var normal = normals[face];
            // Up must not be parallel to the normal, or the cross product would be zero and the
            // face would collapse.
            var up = normal.Y == 0 ? Vector3.Up : Vector3.Forward;
            var right = Vector3.Cross(normal, up);
            var first = face * 4;
            vertices[first] = Corner(normal - right - up, new(0, 0));
            vertices[first + 1] = Corner(normal - right + up, new(0, 1));
            vertices[first + 2] = Corner(normal + right + up, new(1, 1));
            vertices[first + 3] = Corner(normal + right - up, new(1, 0));
            // Both triangles start at the same corner and run the same way round, so they face
            // along the normal.
            ReadOnlySpan<int> triangles = [first, first + 1, first + 2, first, first + 2, first + 3];
            triangles.CopyTo(corners[(face * 6)..]);

            Vertex Corner(Vector3 side, Vector2 uv) => new(bounds.Center + side * bounds.Size / 2, normal, uv);
        }
        var mesh = new Mesh();
        mesh.SetVertices(vertices);
        mesh.SetTriangles(corners);
        return mesh;
    }
}
