namespace Korrin.Units.CoreUnit;

/// Nobody, ever.
public sealed class UnitFalseCondition : IUnitCondition
{
    public bool IsPassed(IUnit unit) => false;
}
