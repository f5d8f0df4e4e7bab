namespace Korrin.Units.CoreUnit.Combat;

/// What happens to whoever is hit, step by step.
public sealed class UnitDamageHandlersConfig : Asset
{
    public IReadOnlyList<AbstractDamageHandlerBuilder> Handlers { get; init; } = [];
}
