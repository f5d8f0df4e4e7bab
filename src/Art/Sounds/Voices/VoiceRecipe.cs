namespace Art.Sounds;

/// How somebody sounds in a speech bubble.
public sealed record VoiceRecipe
{
    /// Syllables go through these notes in turn, more spoken than sung.
    public required string Notes { get; init; }

    /// Syllables a second.
    public float Pace { get; init; } = 6;

    /// The size of the throat: 0.75 is a child, 1 a grown person, 1.4 a giant.
    public float Size { get; init; } = 1;

    /// How much air hisses, 0 to 1.
    public float Breath { get; init; } = 0.15f;
    public float Rough { get; init; } = 0.1f;

    /// How far the voice slides between its notes: 0 is a machine, 1 a sigh.
    public float Slide { get; init; } = 0.5f;

    /// What the voice passes through, in the words of a layer: `band 1500 0.6 | drive 8` is a radio.
    public string? Through { get; init; }

    public float Level { get; init; } = -21;

    /// Something they would say, to hear them by.
    public required string Line { get; init; }
}
