namespace DefaultUtils;

public static class VectorUtility
{
    /// Replaces the parts that are given.
    public static Vector3 Set(this Vector3 vector, float? x = null, float? y = null, float? z = null) =>
        new(x ?? vector.X, y ?? vector.Y, z ?? vector.Z);

    /// The nearest point between start and end.
    public static Vector3 GetClosestPointOnLine(Vector3 point, Vector3 start, Vector3 end)
    {
        var way = end - start;
        var direction = way.Normalized;
        return start + direction * Math.Clamp(Vector3.Dot(point - start, direction), 0, way.Length());
    }

    /// Lengthened or cut; what is too short to have a direction becomes zero.
    public static Vector3 ClampMagnitude(this Vector3 v, float min, float max)
    {
        var square = v.LengthSquared();
        return square < min * min ? v.Normalized * min
            : square > max * max ? v.Normalized * max
            : v;
    }
}
