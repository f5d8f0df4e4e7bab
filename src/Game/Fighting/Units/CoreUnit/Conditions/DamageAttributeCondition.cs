/*
 * Tests a hit's damage attributes for one configured attribute, with DamageAttributesUtility
 * applying the operator to the whole list.
 */
namespace Korrin.Units.CoreUnit;

public sealed class DamageAttributeCondition : IDamageAttributeCondition
{
    public DamageAttribute Attribute { get; init; } = new("");
    public AttributeConditionOperator Operator { get; init; }

    public bool IsPassed(IReadOnlyList<DamageAttribute> attributes) =>
        DamageAttributesUtility.PassedCondition(attributes, Attribute, Operator);
}
