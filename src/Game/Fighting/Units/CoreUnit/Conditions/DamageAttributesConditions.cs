namespace Korrin.Units.CoreUnit;

/// All of them.
public sealed class DamageAttributesAndCondition : IDamageAttributeCondition
{
    public List<IDamageAttributeCondition> AndConditions { get; init; } = [];

    public bool IsPassed(IReadOnlyList<DamageAttribute> attributes) =>
        AndConditions.TrueForAll(condition => condition.IsPassed(attributes));
}

/// Any of them.
public sealed class DamageAttributesOrCondition : IDamageAttributeCondition
{
    public List<IDamageAttributeCondition> OrConditions { get; init; } = [];

    public bool IsPassed(IReadOnlyList<DamageAttribute> attributes) => OrConditions.Exists(condition => condition.IsPassed(attributes));
}
