/*
 * Lets an attribute condition serve as a unit condition by handing it the unit's current
 * attributes.
 */
namespace Korrin.Units.CoreUnit;

public sealed class UnitAttributesCondition : IUnitCondition
{
    public required IAttributeCondition AttributesCondition { get; init; }

    public bool IsPassed(IUnit unit) => AttributesCondition.IsPassed(unit.State.Attributes.Attributes);
}
