namespace Art.Sounds;

/// The voice of a character in speech bubbles.
public sealed record VoiceRecipe
{
    /// The notes for the syllables, in turn. They are more spoken than sung.
    public required string Notes { get; init; }

    /// Syllables a second.
    public float Pace { get; init; } = 6;

    /// The size of the throat: 0.75 is a child's, 1 an adult's, 1.4 a giant's.
    public float Size { get; init; } = 1;

    /// The share of breath in the voice, 0 to 1.
    public float Breath { get; init; } = 0.15f;
    public float Rough { get; init; } = 0.1f;

    /// How much the voice slides between its notes: 0 sounds like a machine, 1 like a sigh.
    public float Slide { get; init; } = 0.5f;

    /// Steps that change the voice, written as in a layer: `band 1500 0.6 | drive 8` sounds like a radio.
    public string? Through { get; init; }

    public float Level { get; init; } = -21;

    /// An example line, for trying the voice out.
    public required string Line { get; init; }
}
