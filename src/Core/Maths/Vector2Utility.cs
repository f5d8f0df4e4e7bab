namespace DefaultUtils;

/// Two numbers as a direction on the ground, or as a range.
public static class Vector2Utility
{
    public static float Min(this Vector2 vector) => MathF.Min(vector.X, vector.Y);

    public static float Max(this Vector2 vector) => MathF.Max(vector.X, vector.Y);

    public static Vector3 ToVector3(this Vector2 vector) => vector.OnGround;

    public static Vector2 ToHorizontalVector2(this Vector3 vector) => vector.FromAbove;

    public static Vector3 SetYAxis(this Vector3 vector, float y) => vector with { Y = y };

    public static bool IsZero(this Vector2 value) => new Vector3(value, 0).IsNear(Vector3.Zero);

    public static bool IsZero(this Vector3 value) => value.IsNear(Vector3.Zero);

    public static Vector2 ProjectTo(this Vector2 vector, Vector2 normal)
    {
        var square = normal.LengthSquared();
        return square < float.Epsilon ? Vector2.Zero : normal * (Vector2.Dot(vector, normal) / square);
    }

    /// The direction at an angle, counter-clockwise from the right.
    public static Vector2 Vector2FromAngle(float a)
    {
        var (sin, cos) = MathF.SinCos(float.Radians(a));
        return new(cos, sin);
    }

    /// The point of a rectangle's border at an angle, clockwise from the top, as if the rectangle were a square scaled to its sides.
    public static Vector2 GetPointOnRect(this Rect rect, float angle)
    {
        var (x, y) = MathF.SinCos(float.Radians(angle));
        return rect.Size / 2 * new Vector2(x, y) / MathF.Max(MathF.Abs(x), MathF.Abs(y));
    }

    /// Whether a value lies in the range. The ends belong to it, and may stand in either order.
    public static bool IsBetween(this Vector2 range, float value) => value >= range.Min() && value <= range.Max();

    public static bool IsBetween(this float value, Vector2 range) => range.IsBetween(value);

    public static float MedianPosition(this Vector2 range) => (range.X + range.Y) / 2;

    public static float Lerp(this Vector2 value, float lerp, Curve? evaluator = null) =>
        float.Blend(value.X, value.Y, evaluator?.At(lerp) ?? lerp);

    /// A random point inside the unit circle.
    public static Vector2 GetRandomVector2() => Dice.InCircle();
}
