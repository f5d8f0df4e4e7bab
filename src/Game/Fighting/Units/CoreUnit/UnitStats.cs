namespace Korrin.Units.CoreUnit;

/// The numbers in which a kind of unit differs from all others.
public sealed record UnitStats
{
    public IReadOnlyList<Stat> StaticStats { get; init; } = [];
    public IReadOnlyList<Stat> DynamicStats { get; init; } = [];
}
