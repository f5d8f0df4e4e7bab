namespace Korrin.Units.CoreUnit;

public interface IAttributeCondition : ICondition<IReadOnlyList<UnitAttribute>>
{
    /// All attributes that the test reads.
    IReadOnlyList<UnitAttribute> Attributes { get; }
}
