namespace Engine.Rendering;

/// Storeys of equal height, from a height `Low` on. Each juts out by `Jut` metres over the one below.
public readonly record struct SceneryStoreys(float Low, float Height, float Jut)
{
    /// Metres by which the storey at a height juts out over the foot of the house.
    public float JutAt(float height) => Jut > 0 && height > Low ? Jut * MathF.Ceiling((height - Low) / Height) : 0;
}
