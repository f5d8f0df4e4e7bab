namespace Korrin.Units.CoreUnit.Skills;

/// How the camera looks on while a hero does something great.
public sealed record CloseUp
{
    /// Metres.
    public required float Distance { get; init; }

    /// Degrees between the way of the blow and the look: 0 sees the hero's back, 180 the face.
    public float Angle { get; init; } = 62;

    /// Degrees that it looks down.
    public float Pitch { get; init; } = 12;

    /// Metres between hero and victim that the picture holds; at 0 it is the hero's alone.
    public float Width { get; init; } = 6;

    /// Whether the picture cuts there and back: for moves that are shorter than a way around the hero.
    public bool Cuts { get; init; }
}
