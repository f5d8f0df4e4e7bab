namespace Korrin.Units.CoreUnit;

/// An attribute that a unit holds by itself, as long as a condition on its others is met.
public interface ICalculatedUnitAttributeCondition
{
    UnitAttribute Attribute { get; }
    bool CanApplyAttribute(IReadOnlyList<UnitAttribute> unitAttributes);
    IReadOnlyList<UnitAttribute> AttributesInCondition { get; }
}
