/*
 * Offers alternatives for piercing a unit's protection. Parts after the first that passes are not
 * asked, and an empty list fails.
 */
namespace Korrin.Units.CoreUnit;

/// Any of them.
public sealed class CanPierceDamageOrCondition : ICanPierceDamageCondition
{
    public List<ICanPierceDamageCondition> OrConditions { get; init; } = [];

    public bool IsPassed(IUnit unit, IReadOnlyList<DamageAttribute> damageAttributes)
    {
        foreach (var condition in OrConditions)
            if (condition.IsPassed(unit, damageAttributes)) return true;
        return false;
    }
}
