namespace Art.City;

/// Somebody in the streets: who, where, and what they are there for. The game brings them to life.
public sealed record Passerby(Thing Body, Vector3 At, float Heading, Pastime Pastime)
{
    public float Size { get; init; } = 1;
    public Vector3 Tint { get; init; } = Vector3.One;

    /// Whether the place would be empty without them, so that they come on any machine.
    public bool IsRegular { get; init; }

    /// The middle of those who have met there: they come together or not at all.
    public Vector3? Meeting { get; init; }

    /// What they sit on or lean at.
    public (Thing Thing, SceneryCopy Copy)? Seat { get; init; }

    /// Metres that they walk ahead, and back again.
    public float Way { get; init; }

    /// When the light is first green for them, in seconds of the clock.
    public float Since { get; init; }
}
