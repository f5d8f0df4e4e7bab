namespace Art.Sounds;

/// A short call.
public sealed record CryRecipe
{
    public float Level { get; init; } = -20;

    /// One take for each.
    public required string[] Lines { get; init; }
}
