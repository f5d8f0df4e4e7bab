namespace Art.Sounds;

/// A short call.
public sealed record CryRecipe
{
    public float Level { get; init; } = -20;

    /// The delay in milliseconds after the sound that causes it.
    public float After { get; init; }

    /// The cries in writing, one take for each.
    public required string[] Lines { get; init; }
}
