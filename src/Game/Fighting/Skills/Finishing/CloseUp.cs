namespace Korrin.Units.CoreUnit.Skills;

/// The camera's view during a hero's special move.
public sealed record CloseUp
{
    /// Metres.
    public required float Distance { get; init; }

    /// Degrees between the direction of the attack and the view: 0 shows the hero's back, 180 the face.
    public float Angle { get; init; } = 62;

    /// Degrees that the camera looks down.
    public float Pitch { get; init; } = 12;

    /// Metres between hero and victim that fit into the picture. With 0 it shows the hero alone.
    public float Width { get; init; } = 6;

    /// Whether the camera cuts there and back, for moves that are shorter than a blend around the hero.
    public bool Cuts { get; init; }
}
