namespace DefaultUtils;

/// Squares, eases and ellipses. Angles are degrees.
public static class MathUtilities
{
    public static float Sqr(this float value) => value * value;

    public static int Sqr(this int value) => value * value;

    public static float Sinerp(float start, float end, float value) => float.Blend(start, end, MathF.Sin(value * MathF.PI / 2));

    public static float Coserp(float start, float end, float value) => float.Blend(start, end, 1 - MathF.Cos(value * MathF.PI / 2));

    public static float CoSinLerp(float start, float end, float value) => float.Blend(start, end, value * value * (3 - 2 * value));

    /// Where a value lies: 0 at the least one, a half at the middle one, 1 at the greatest.
    public static float InverseLerp(float max, float med, float min, float value) =>
        value >= med ? 0.5f + 0.5f * float.Share(med, max, value) : 0.5f * float.Share(min, med, value);

    public static bool IsChanceSuccess(float chance) => chance >= Dice.NextSingle();

    /// The point of an ellipse at an angle: 0 is the top, 90 the right.
    public static Vector3 GetEllipsePoint(float radiusX, float radiusY, float angle)
    {
        var (sin, cos) = MathF.SinCos(float.Radians(angle));
        return new(sin * radiusX, cos * radiusY, 0);
    }

    public static Vector2 GetEllipseNormal(Vector2 radius, Vector2 closePointOfEllipse) =>
        new Vector2(closePointOfEllipse.X * radius.Y / radius.X, closePointOfEllipse.Y * radius.X / radius.Y).Normalized;

    public static Vector2 Perpendicular(this Vector2 vector, bool clockwise) =>
        clockwise ? new(vector.Y, -vector.X) : new(-vector.Y, vector.X);
}
