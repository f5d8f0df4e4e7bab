namespace Korrin.Units.CoreUnit;

public interface IAttributeCondition
{
    /// All that the test reads.
    IReadOnlyList<UnitAttribute> Attributes { get; }
    bool IsPassed(IReadOnlyList<UnitAttribute> unitAttributes);
}
