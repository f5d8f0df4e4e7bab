namespace Engine.Navigation;

/// Kinds of ground with what a way over them costs, and kinds of walkers; the first is the usual one.
public sealed class NavigationTable
{
    public IReadOnlyList<GroundArea> Areas { get; init; } = [];
    public IReadOnlyList<WalkerKind> Walkers { get; init; } = [new()];

    /// Layers whose still colliders stand in the way; all when left out.
    public IReadOnlyList<string>? Obstacles { get; init; }
}
