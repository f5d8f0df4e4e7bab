/*
 * Binds the generic and/or conditions to attribute lists, inheriting the check and adding the
 * attributes that the parts read.
 */
namespace Korrin.Units.CoreUnit;

public sealed class AttributesAndCondition : AndCondition<IAttributeCondition, IReadOnlyList<UnitAttribute>>, IAttributeCondition
{
    private IReadOnlyList<UnitAttribute>? _cachedAttributes;

    /// <summary>
    /// Flattened on the first read and then kept, so AndConditions must be complete by then.
    /// </summary>
    public IReadOnlyList<UnitAttribute> Attributes =>
        _cachedAttributes ??= [.. AndConditions.SelectMany(condition => condition.Attributes)];
}

public sealed class AttributesOrCondition : OrCondition<IAttributeCondition, IReadOnlyList<UnitAttribute>>, IAttributeCondition
{
    private IReadOnlyList<UnitAttribute>? _cachedAttributes;

    public IReadOnlyList<UnitAttribute> Attributes => _cachedAttributes ??= [.. OrConditions.SelectMany(condition => condition.Attributes)];
}
