namespace Engine.Maths;

/// A box along the world's axes.
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Center => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    /// Points on the faces count as inside.
    public bool Contains(Vector3 point) => Vector3.Min(point, Min) == Min && Vector3.Max(point, Max) == Max;

    /// The distance from a point to the box; 0 inside it.
    public float DistanceTo(Vector3 point) => Vector3.Distance(point, Vector3.Clamp(point, Min, Max));

    /// Boxes that share only a face touch, too.
    public bool Touches(in Bounds other) => Vector3.LessThanOrEqualAll(Min, other.Max) && Vector3.LessThanOrEqualAll(other.Min, Max);

    /// The box, larger by so many metres on each side.
    public Bounds Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
}
