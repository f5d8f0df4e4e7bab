namespace Korrin.Units.CoreUnit;

public sealed class UnitFalseCondition : IUnitCondition
{
    public bool IsPassed(IUnit unit) => false;
}
