namespace Korrin.Units.CoreUnit;

/// The stats in which a unit preset differs from the defaults.
public sealed record UnitStats
{
    public IReadOnlyList<Stat> StaticStats { get; init; } = [];
    public IReadOnlyList<Stat> DynamicStats { get; init; } = [];
}
