namespace Art.Sounds;

/// An instrument is written like an effect, with `note`, `hold` and `force` for the note to be played.
public sealed record InstrumentRecipe
{
    public bool Wide { get; init; }

    /// Whether notes without a rest between them are played in one breath.
    public bool Breath { get; init; }

    /// Milliseconds between the notes of a chord.
    public float Strum { get; init; }

    public required string[] Layers { get; init; }
}
