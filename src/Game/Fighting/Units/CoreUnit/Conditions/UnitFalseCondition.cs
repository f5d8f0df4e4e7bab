/*
 * Gives a fixed refusal that does not read the unit.
 */
namespace Korrin.Units.CoreUnit;

/// Never passes.
public sealed class UnitFalseCondition : IUnitCondition
{
    public bool IsPassed(IUnit unit) => false;
}
