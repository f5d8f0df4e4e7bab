/*
 * Pairs a hero's id with the handle types open to its zips; the list is empty unless set.
 */
namespace Korrin.World;

/// Which handles a hero may zip to.
public interface IUnitWebInteractionConfig
{
    UnitId UnitId { get; }
    IReadOnlyList<WebHandleType> AvailableHandleTypes { get; }
}

public sealed record UnitWebInteractionConfig : IUnitWebInteractionConfig
{
    public UnitId UnitId { get; init; } = new();
    public IReadOnlyList<WebHandleType> AvailableHandleTypes { get; init; } = [];
}
