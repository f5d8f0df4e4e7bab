namespace Engine.Rendering;

/// The six sides of what a view can see.
public readonly struct Frustum
{
    private readonly Vector4 _left;
    private readonly Vector4 _right;
    private readonly Vector4 _low;
    private readonly Vector4 _high;
    private readonly Vector4 _near;
    private readonly Vector4 _far;

    public Frustum(in Matrix4x4 viewProjection)
    {
        var m = viewProjection;
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        _left = Unit(w + x);
        _right = Unit(w - x);
        _low = Unit(w + y);
        _high = Unit(w - y);
        _near = Unit(w + z);
        _far = Unit(w - z);

        static Vector4 Unit(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
    }

    public bool Touches(Vector3 middle, float radius)
    {
        var q = new Vector4(middle, 1);
        return Vector4.Dot(_left, q) > -radius
            && Vector4.Dot(_right, q) > -radius
            && Vector4.Dot(_low, q) > -radius
            && Vector4.Dot(_high, q) > -radius
            && Vector4.Dot(_near, q) > -radius
            && Vector4.Dot(_far, q) > -radius;
    }

    /// Whether a ball that moves by `way` touches the frustum.
    public bool Touches(Vector3 middle, float radius, Vector3 way)
    {
        var q = new Vector4(middle, 1);
        return Passes(_left) && Passes(_right) && Passes(_low) && Passes(_high) && Passes(_near) && Passes(_far);

        bool Passes(Vector4 plane) => Vector4.Dot(plane, q) + Math.Max(Vector4.Dot(plane, new(way, 0)), 0) > -radius;
    }

    public bool Touches(in Bounds box) =>
        Touches(_left, box)
        && Touches(_right, box)
        && Touches(_low, box)
        && Touches(_high, box)
        && Touches(_near, box)
        && Touches(_far, box);

    private static bool Touches(Vector4 plane, in Bounds box)
    {
        var p = new Vector3(plane.X > 0 ? box.Max.X : box.Min.X, plane.Y > 0 ? box.Max.Y : box.Min.Y, plane.Z > 0 ? box.Max.Z : box.Min.Z);
        return Vector4.Dot(plane, new Vector4(p, 1)) > 0;
    }
}
