namespace Art.Sounds;

/// A short call.
public sealed record CryRecipe
{
    public float Level { get; init; } = -20;

    /// Milliseconds that it comes later than what it answers.
    public float After { get; init; }

    /// The cries, as they are written: one take for each.
    public required string[] Lines { get; init; }
}
