namespace Engine.Maths;

/// A flat rectangle, y up. Points on the lower and left edges count as inside.
public readonly record struct Rect(Vector2 Min, Vector2 Max)
{
    public Vector2 Center => (Min + Max) / 2;
    public Vector2 Size => Max - Min;

    /// A rectangle around a centre.
    public static Rect Around(Vector2 center, Vector2 size) => new(center - size / 2, center + size / 2);

    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X < Max.X && point.Y < Max.Y;

    public bool Overlaps(Rect other) => other.Min.X < Max.X && other.Max.X > Min.X && other.Min.Y < Max.Y && other.Max.Y > Min.Y;

    /// The nearest point of the rectangle.
    public Vector2 Nearest(Vector2 point) => Vector2.Clamp(point, Min, Max);
}
