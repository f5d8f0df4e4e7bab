namespace Art.Letters;

/// The tip of the pen, wider than high and leaning forwards. Within a line it is round, so that lines are even. At ends and corners it is a
/// soft square, so that these look cut.
internal static class Nib
{
    private const float Height = 0.88f;
    private const float Lean = 0.14f;

    /// Converts a point to a space in which the round nib is the unit circle.
    public static Vector2 ToNibSpace(Vector2 point) => new(point.X - Lean * point.Y, point.Y / Height);

    /// The size of a square nib that reaches this point: the norm of the fourth degree.
    public static float SquareLength(Vector2 offset)
    {
        var square = offset * offset;
        return MathF.Sqrt(MathF.Sqrt(square.X * square.X + square.Y * square.Y));
    }

    /// The point where the square nib touches a line with this unit normal, if the nib is as wide as the round one.
    public static Vector2 Touch(Vector2 normal)
    {
        var touch = new Vector2(MathF.Cbrt(normal.X), MathF.Cbrt(normal.Y));
        return touch / Vector2.Dot(touch, normal);
    }
}
