/*
 * Offers alternative damage attribute conditions. Exists stops at the first that passes and
 * returns false for an empty list.
 */
namespace Korrin.Units.CoreUnit;

/// Any of them.
public sealed class DamageAttributesOrCondition : IDamageAttributeCondition
{
    public List<IDamageAttributeCondition> OrConditions { get; init; } = [];

    public bool IsPassed(IReadOnlyList<DamageAttribute> attributes) => OrConditions.Exists(condition => condition.IsPassed(attributes));
}
