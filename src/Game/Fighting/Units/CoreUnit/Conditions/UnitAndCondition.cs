/*
 * Joins unit conditions, checked in list order until one fails. An empty list lets each unit pass.
 */
namespace Korrin.Units.CoreUnit;

/// All of them.
public sealed class UnitAndCondition : IUnitCondition
{
    public List<IUnitCondition> AndConditions { get; init; } = [];

    public bool IsPassed(IUnit unit)
    {
        foreach (var condition in AndConditions)
            if (!condition.IsPassed(unit)) return false;
        return true;
    }
}
