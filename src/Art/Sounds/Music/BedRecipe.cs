namespace Art.Sounds;

/// What a district sounds like when nobody does anything.
public sealed record BedRecipe
{
    public float Seconds { get; init; } = 32;
    public float Level { get; init; } = -36;

    /// What never stops.
    public required string[] Layers { get; init; }

    /// What happens now and then: `5 Gull 4 2400` is five gulls, 4 dB above what never stops, so far away that
    /// nothing above 2400 Hz arrives. A voice's name makes it mutter.
    public required string[] Things { get; init; }

    /// Where the things are heard.
    public required string Room { get; init; }
}
