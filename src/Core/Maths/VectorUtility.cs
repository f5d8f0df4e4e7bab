namespace DefaultUtils;

public static class VectorUtility
{
    /// Replaces the parts that are given.
    public static Vector3 Set(this Vector3 vector, float? x = null, float? y = null, float? z = null) =>
        new(x ?? vector.X, y ?? vector.Y, z ?? vector.Z);

    /// The nearest point of a line between its start and end.
    public static Vector3 GetClosestPointOnLine(Vector3 point, Vector3 start, Vector3 end)
    {
        var way = end - start;
        var direction = way.Normalized;
        return start + direction * Math.Clamp(Vector3.Dot(point - start, direction), 0, way.Length());
    }

    /// The vector lengthened or cut; if it is too short to have a direction, it becomes zero.
    public static Vector3 ClampMagnitude(this Vector3 v, float min, float max)
    {
        var square = v.LengthSquared();
        return square < min * min ? v.Normalized * min
            : square > max * max ? v.Normalized * max
            : v;
    }
}
