/*
 * Combines attribute conditions: the first part that fails ends the check, and an empty list
 * passes.
 */
namespace Korrin.Units.CoreUnit;

/// All of them.
public sealed class AttributesAndCondition : IAttributeCondition
{
    private IReadOnlyList<UnitAttribute>? _cachedAttributes;

    public List<IAttributeCondition> AndConditions { get; init; } = [];

    /// <summary>
    /// Built on the first read and then kept, so parts added afterwards are missing from it.
    /// Duplicates stay in.
    /// </summary>
    public IReadOnlyList<UnitAttribute> Attributes => _cachedAttributes ??= [.. AndConditions.SelectMany(condition => condition.Attributes)];

    public bool IsPassed(IReadOnlyList<UnitAttribute> unitAttributes)
    {
        foreach (var condition in AndConditions)
            if (!condition.IsPassed(unitAttributes)) return false;
        return true;
    }
}
