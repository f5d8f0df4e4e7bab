namespace Engine.Maths;

/// From a least to a greatest value.
public readonly record struct Interval(float Min, float Max)
{
    public bool Contains(float value) => value >= Min && value <= Max;

    /// The value at a share of the interval. The share is not clamped.
    public float At(float share) => Min + (Max - Min) * share;
}
