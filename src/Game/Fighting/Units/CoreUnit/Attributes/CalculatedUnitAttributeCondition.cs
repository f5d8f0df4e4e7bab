/*
 * Describes a calculated attribute as data: UnitAttributesState asks CanApplyAttribute in each
 * round of its recalculation, but reads AttributesInCondition once, in its constructor.
 */
namespace Korrin.Units.CoreUnit;

public sealed class CalculatedUnitAttributeCondition : Asset, ICalculatedUnitAttributeCondition
{
    public required UnitAttribute Attribute { get; init; }

    /// The condition for the attribute; null: never.
    public IAttributeCondition? Condition { get; init; }

    public bool CanApplyAttribute(IReadOnlyList<UnitAttribute> unitAttributes) => Condition?.IsPassed(unitAttributes) ?? false;

    public IReadOnlyList<UnitAttribute> AttributesInCondition => Condition?.Attributes ?? [];
}
