namespace Korrin.Units.CoreUnit.Combat;

/// The handlers of a hit, in order.
public sealed class UnitDamageHandlersConfig : Asset
{
    public IReadOnlyList<AbstractDamageHandlerBuilder> Handlers { get; init; } = [];
}
