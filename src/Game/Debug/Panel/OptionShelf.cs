namespace Korrin.Cheats;

/// A page of the panel. Without categories it shows them all.
public sealed record OptionShelf
{
    public required string Name { get; init; }
    public IReadOnlyList<CheatCategory> Categories { get; init; } = [];
}
