namespace Korrin.Units.CoreUnit;

/// All of them.
public sealed class AttributesAndCondition : IAttributeCondition
{
    private IReadOnlyList<UnitAttribute>? _cachedAttributes;

    public List<IAttributeCondition> AndConditions { get; init; } = [];

    public IReadOnlyList<UnitAttribute> Attributes =>
        _cachedAttributes ??= [.. AndConditions.SelectMany(condition => condition.Attributes)];

    public bool IsPassed(IReadOnlyList<UnitAttribute> unitAttributes)
    {
        foreach (var condition in AndConditions)
            if (!condition.IsPassed(unitAttributes))
                return false;
        return true;
    }
}

/// Any of them.
public sealed class AttributesOrCondition : IAttributeCondition
{
    private IReadOnlyList<UnitAttribute>? _cachedAttributes;

    public List<IAttributeCondition> OrConditions { get; init; } = [];

    public IReadOnlyList<UnitAttribute> Attributes => _cachedAttributes ??= [.. OrConditions.SelectMany(condition => condition.Attributes)];

    public bool IsPassed(IReadOnlyList<UnitAttribute> unitAttributes)
    {
        foreach (var condition in OrConditions)
            if (condition.IsPassed(unitAttributes))
                return true;
        return false;
    }
}
