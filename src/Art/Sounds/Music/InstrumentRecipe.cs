namespace Art.Sounds;

/// An instrument is written like an effect, with `note`, `hold` and `force` for what it is asked to play.
public sealed record InstrumentRecipe
{
    public bool Wide { get; init; }

    /// Notes that follow each other without a rest are played in one breath.
    public bool Breath { get; init; }

    /// Milliseconds between the notes of a chord.
    public float Strum { get; init; }

    public required string[] Layers { get; init; }
}
