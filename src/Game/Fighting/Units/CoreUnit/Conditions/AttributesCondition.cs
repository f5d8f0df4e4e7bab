/*
 * Tests one attribute against a unit's list, leaving the comparison to UnitAttributesUtility and
 * the configured operator.
 */
namespace Korrin.Units.CoreUnit;

/// Passes if the unit has this attribute, or if it lacks it.
public sealed class AttributesCondition : IAttributeCondition
{
    private IReadOnlyList<UnitAttribute>? _cachedAttributes;

    public AttributesCondition() { }

    public AttributesCondition(UnitAttribute attribute, AttributeConditionOperator conditionOperator)
    {
        Attribute = attribute;
        Operator = conditionOperator;
    }

    public UnitAttribute Attribute { get; init; } = new("");
    public AttributeConditionOperator Operator { get; init; }

    /// <summary>
    /// The list is made on the first read and reused, so it keeps the attribute that was set at
    /// that time.
    /// </summary>
    public IReadOnlyList<UnitAttribute> Attributes => _cachedAttributes ??= [Attribute];

    public bool IsPassed(IReadOnlyList<UnitAttribute> unitAttributes) =>
        UnitAttributesUtility.PassedCondition(unitAttributes, Attribute, Operator);
}
