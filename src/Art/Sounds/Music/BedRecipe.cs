namespace Art.Sounds;

/// What a district sounds like when nobody does anything.
public sealed record BedRecipe
{
    public float Seconds { get; init; } = 32;
    public float Level { get; init; } = -36;

    /// The sounds that never stop.
    public required string[] Layers { get; init; }

    /// The sounds that come now and then: `5 Gull 4 2400` is five gulls, 4 dB above what never stops, so far away that nothing above 2400
    /// Hz arrives. A voice's name makes it mutter.
    public required string[] Things { get; init; }

    /// The room in which the things are heard.
    public required string Room { get; init; }
}
