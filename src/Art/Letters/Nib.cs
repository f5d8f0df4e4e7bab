namespace Art.Letters;

/// The tip of the pen, lower than wide and leaning forward. It glides round, so lines are even,
/// but sets down, turns and lifts as a soft square, so ends and corners are cut.
internal static class Nib
{
    private const float Height = 0.88f;
    private const float Lean = 0.14f;

    /// Maps the drawing to a space in which the gliding nib is the unit circle.
    public static Vector2 ToNibSpace(Vector2 point) => new(point.X - Lean * point.Y, point.Y / Height);

    /// The square nib's size that reaches this far: the norm of the fourth degree.
    public static float SquareLength(Vector2 offset)
    {
        var square = offset * offset;
        return MathF.Sqrt(MathF.Sqrt(square.X * square.X + square.Y * square.Y));
    }

    /// Where the square nib touches a line with this unit normal, made as wide as the round one.
    public static Vector2 Touch(Vector2 normal)
    {
        var touch = new Vector2(MathF.Cbrt(normal.X), MathF.Cbrt(normal.Y));
        return touch / Vector2.Dot(touch, normal);
    }
}
