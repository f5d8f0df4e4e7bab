using System.Runtime.InteropServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// Converts solids into the solver's shapes.
internal static class SolverShapes
{
    /// Metres. The contacts of thinner things are too unsteady to rest on.
    public const float Thinnest = 0.02f;

    /// The solver's shape for a solid, around the solid's own centre.
    public static RigidBodyShape Of(in Solid solid)
    {
        if (solid.Points is not null)
            return new PointCloudShape(MemoryMarshal.Cast<Vector3, JVector>(solid.Points));
        if (solid.IsPoint)
            return new SphereShape(MathF.Max(Thinnest / 2, solid.Radius));
        if (solid.IsLine)
            return new CapsuleShape(MathF.Max(Thinnest / 2, solid.Radius), solid.Half.Y * 2);
        return new BoxShape(Vector3.Max(solid.Half * 2, new(Thinnest)));
    }

    /// The triangles of a mesh that reach into a box, in the mesh's own space.
    public static IEnumerable<RigidBodyShape> Of(MeshTree mesh, Vector3 center, Vector3 half)
    {
        var corners = new List<JVector>();
        Span<int> found = stackalloc int[Gap.TrianglesAtOnce];
        var cursor = 0;
        while (mesh.Find(center, SolidTree.Slowness(default), half, 0, ref cursor, found) is > 0 and var count)
        {
            foreach (var triangle in found[..count])
                for (var corner = 0; corner < 3; corner++)
                    corners.Add(mesh.Corners[triangle * 3 + corner]);
        }
        if (corners.Count == 0)
            return [];
        var triangles = MemoryMarshal.Cast<JVector, JTriangle>(CollectionsMarshal.AsSpan(corners));
        return TriangleShape.CreateAllShapes(new(triangles, ignoreDegenerated: true));
    }
}
