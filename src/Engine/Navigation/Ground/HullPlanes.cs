using System.Collections.Concurrent;
using Engine.Physics;

namespace Engine.Navigation;

/// The planes of convex solids. A point is inside when it lies behind all planes.
internal static class HullPlanes
{
    private const float Rounding = 1e-3f;

    private static readonly Vector3[] BoxNormals = [new(1, 0, 0), new(-1, 0, 0), new(0, 1, 0), new(0, -1, 0), new(0, 0, 1), new(0, 0, -1)];

    /// The planes around a solid, in world space. Round solids are replaced by the boxes around them.
    public static Plane[] Of(in Solid solid, ConcurrentDictionary<Vector3[], Plane[]> known)
    {
        Plane[] own;
        if (solid.Points is null)
        {
            var half = solid.Half + new Vector3(solid.Radius);
            own = [.. BoxNormals.Select(normal => new Plane(normal, -Vector3.Dot(Vector3.Abs(normal), half)))];
        }
        else
            own = known.GetOrAdd(solid.Points, static points => Of(points));

        var planes = new Plane[own.Length];
        for (var i = 0; i < own.Length; i++)
        {
            var normal = solid.Rotation * own[i].Normal;
            planes[i] = new(normal, own[i].D - Vector3.Dot(normal, solid.Center));
        }
        return planes;
    }

    /// The planes around points. Three points form a face if all other points are on one side of their plane.
    private static Plane[] Of(Vector3[] points)
    {
        var planes = new List<Plane>();
        for (var a = 0; a < points.Length; a++)
        {
            for (var b = a + 1; b < points.Length; b++)
            {
                for (var c = b + 1; c < points.Length; c++)
                {
                    var normal = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
                    if (normal.LengthSquared() < 1e-8f)
                        continue;
                    normal = Vector3.Normalize(normal);
                    if (FaceThrough(points, normal, Vector3.Dot(normal, points[a])) is { } face && !IsKnown(planes, face))
                        planes.Add(face);
                }
            }
        }
        return [.. planes];
    }

    private static Plane? FaceThrough(Vector3[] points, Vector3 normal, float distance)
    {
        var isAbove = false;
        var isBelow = false;
        foreach (var point in points)
        {
            var height = Vector3.Dot(normal, point) - distance;
            isAbove |= height > Rounding;
            isBelow |= height < -Rounding;
            if (isAbove && isBelow)
                return null;
        }
        return isAbove ? new(-normal, distance) : new(normal, -distance);
    }

    private static bool IsKnown(List<Plane> planes, Plane face)
    {
        foreach (var plane in planes)
            if (Vector3.Dot(plane.Normal, face.Normal) > 0.9999f && MathF.Abs(plane.D - face.D) < Rounding * 4)
                return true;
        return false;
    }
}
