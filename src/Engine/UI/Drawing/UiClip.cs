namespace Engine.UI;

/// The area that masks leave visible: a box of the canvas, and the innermost mask's own shape. The matrix leads from the canvas into the
/// mask's space.
public readonly record struct UiClip(Rect Box, Matrix3x2 ToMask, Vector2 Half, float Radius, float Slant)
{
    public static UiClip None => new(new(new(float.MinValue), new(float.MaxValue)), Matrix3x2.Identity, new(float.MaxValue), 0, 0);
    public bool IsNone => Half.X == float.MaxValue;

    public bool Shows(Vector2 point)
    {
        if (IsNone)
            return true;
        if (!Box.Contains(point))
            return false;
        var at = Vector2.Transform(point, ToMask);
        return MathF.Abs(at.X - at.Y * Slant) <= Half.X && MathF.Abs(at.Y) <= Half.Y;
    }
}
