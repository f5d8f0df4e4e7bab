namespace Korrin.Units.CoreUnit;

public interface IUnitCondition
{
    bool IsPassed(IUnit unit);
}
