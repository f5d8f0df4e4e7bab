namespace Engine.Navigation;

/// Kinds of ground with the cost of walking over them, and kinds of walkers. The first kind is the default.
public sealed class NavigationTable
{
    public IReadOnlyList<GroundArea> Areas { get; init; } = [];
    public IReadOnlyList<WalkerKind> Walkers { get; init; } = [new()];

    /// Layers whose static colliders are obstacles; all layers by default.
    public IReadOnlyList<string>? Obstacles { get; init; }
}
