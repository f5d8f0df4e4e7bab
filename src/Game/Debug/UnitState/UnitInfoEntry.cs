namespace Korrin.Cheats;

/// One line of a block.
public readonly record struct UnitInfoEntry(string Title, object? Value);
