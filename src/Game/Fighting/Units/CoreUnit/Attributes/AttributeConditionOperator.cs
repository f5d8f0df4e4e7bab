/*
 * Chooses whether PassedCondition demands that an attribute is present or absent.
 */
namespace Korrin.Units.CoreUnit;

public enum AttributeConditionOperator
{
    Included = 0,
    Excluded = 1,
}
