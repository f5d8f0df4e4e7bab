namespace Engine.Rendering;

/// Storeys of so many metres, from a height on: each juts out by so much over what is below.
public readonly record struct SceneryStoreys(float Low, float Height, float Jut)
{
    /// Metres by which the storey at a height stands out over the foot of the house.
    public float JutAt(float height) => Jut > 0 && height > Low ? Jut * MathF.Ceiling((height - Low) / Height) : 0;
}
