using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Physics;

/// A shape in the world: a core with a rounding around it. The core is a box (without size for spheres, a line for capsules) or the hull of
/// some points. A mesh has many cores, and a tree instead.
internal struct Solid : ISupportMappable
{
    public Vector3 Center;
    public Quaternion Rotation;

    /// Half the edges of a box core. For a hull, the point that counts as its origin.
    public Vector3 Half;
    public float Radius;
    public int First;
    public int Count;
    public Vector3[]? Points;
    public MeshTree? Mesh;

    /// Makes a solid that is scaled with its object. Spheres and capsules use their greatest width.
    public static Solid Of(in Shape shape, Vector3 center, Quaternion rotation, Vector3 scale, ShapeCache cache)
    {
        scale = Vector3.Abs(scale);
        var solid = new Solid { Center = center, Rotation = rotation };
        switch (shape.Kind)
        {
            case ShapeKind.Sphere:
                solid.Radius = shape.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
                break;
            case ShapeKind.Capsule:
                solid.Radius = shape.Radius * MathF.Max(scale.X, scale.Z);
                solid.Half = new(0, MathF.Max(0, shape.Height * scale.Y / 2 - solid.Radius), 0);
                break;
            case ShapeKind.Box:
                solid.Half = Vector3.Abs(shape.Size) * scale / 2;
                break;
            case ShapeKind.Hull:
                solid.Points = cache.Hull(shape.Source!, scale);
                solid.Count = solid.Points.Length;
                break;
            case ShapeKind.Mesh:
                solid.Mesh = cache.Mesh(shape.Source!, scale);
                break;
        }
        return solid;
    }

    public readonly bool IsPoint => Points is null && Half == Vector3.Zero;
    public readonly bool IsLine => Points is null && Half is { X: 0, Z: 0 };

    public readonly Bounds Bounds
    {
        get
        {
            if (Mesh is not null)
                return Around(Mesh.Bounds.Center, Mesh.Bounds.Size / 2);
            if (Points is null)
                return Around(Vector3.Zero, Half);
            var min = new Vector3(float.MaxValue);
            var max = new Vector3(float.MinValue);
            for (var i = First; i < First + Count; i++)
            {
                var point = Center + Rotation * (Points[i] - Half);
                min = Vector3.Min(min, point);
                max = Vector3.Max(max, point);
            }
            return new(min - new Vector3(Radius), max + new Vector3(Radius));
        }
    }

    /// One triangle of a mesh, as a core of its own.
    public readonly Solid Triangle(int index)
    {
        var origin = Mesh!.Corners[index * 3];
        return new()
        {
            Center = Center + Rotation * origin,
            Rotation = Rotation,
            Half = origin,
            Points = Mesh.Corners,
            First = index * 3,
            Count = 3,
        };
    }

    private readonly Bounds Around(Vector3 center, Vector3 half)
    {
        var x = Rotation * new Vector3(half.X, 0, 0);
        var y = Rotation * new Vector3(0, half.Y, 0);
        var z = Rotation * new Vector3(0, 0, half.Z);
        var reach = Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z) + new Vector3(Radius);
        center = Center + Rotation * center;
        return new(center - reach, center + reach);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly void SupportMap(in JVector direction, out JVector result)
    {
        if (Points is null)
        {
            result = new(direction.X < 0 ? -Half.X : Half.X, direction.Y < 0 ? -Half.Y : Half.Y, direction.Z < 0 ? -Half.Z : Half.Z);
            return;
        }
        Vector3 towards = direction;
        var best = First;
        var furthest = float.MinValue;
        for (var i = First; i < First + Count; i++)
        {
            var reach = Vector3.Dot(Points[i], towards);
            if (reach > furthest)
            {
                best = i;
                furthest = reach;
            }
        }
        result = Points[best] - Half;
    }

    public readonly void GetCenter(out JVector point)
    {
        var sum = Vector3.Zero;
        if (Points is not null)
        {
            for (var i = First; i < First + Count; i++)
                sum += Points[i] - Half;
            sum /= Count;
        }
        point = sum;
    }
}
