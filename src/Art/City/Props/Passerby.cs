namespace Art.City;

/// A person in the streets: body, place and activity. The game moves them.
public sealed record Passerby(Thing Body, Vector3 At, float Heading, Pastime Pastime)
{
    public float Size { get; init; } = 1;
    public Vector3 Tint { get; init; } = Vector3.One;

    /// Whether the person belongs to the place and appears on every machine, however slow.
    public bool IsRegular { get; init; }

    /// The centre of the person's group. The whole group appears, or none of it.
    public Vector3? Meeting { get; init; }

    /// The thing that the person sits on or leans against.
    public (Thing Thing, SceneryCopy Copy)? Seat { get; init; }

    /// Metres that the person walks ahead, and then back again.
    public float Way { get; init; }

    /// The time of the first green light for this person, in seconds of the clock.
    public float Since { get; init; }
}
