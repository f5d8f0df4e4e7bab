namespace Korrin.Units.CoreUnit;

/// A calculated attribute: a unit has it as long as a condition on its other attributes is met.
public interface ICalculatedUnitAttributeCondition
{
    UnitAttribute Attribute { get; }
    bool CanApplyAttribute(IReadOnlyList<UnitAttribute> unitAttributes);
    IReadOnlyList<UnitAttribute> AttributesInCondition { get; }
}
