namespace Korrin.Units.CoreUnit;

/// Any of them.
public sealed class CanPierceDamageOrCondition : ICanPierceDamageCondition
{
    public List<ICanPierceDamageCondition> OrConditions { get; init; } = [];

    public bool IsPassed(IUnit unit, IReadOnlyList<DamageAttribute> damageAttributes) =>
        OrConditions.Exists(condition => condition.IsPassed(unit, damageAttributes));
}
