/*
 * Joins pierce conditions for a unit and a hit's damage attributes. The first failure ends the
 * check; an empty list passes.
 */
namespace Korrin.Units.CoreUnit;

/// All of them.
public sealed class CanPierceDamageAndCondition : ICanPierceDamageCondition
{
    public List<ICanPierceDamageCondition> AndConditions { get; init; } = [];

    public bool IsPassed(IUnit unit, IReadOnlyList<DamageAttribute> damageAttributes) =>
        AndConditions.TrueForAll(condition => condition.IsPassed(unit, damageAttributes));
}
