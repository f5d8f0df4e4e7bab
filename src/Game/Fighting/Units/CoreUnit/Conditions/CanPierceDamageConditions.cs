namespace Korrin.Units.CoreUnit;

/// All of them.
public sealed class CanPierceDamageAndCondition : ICanPierceDamageCondition
{
    public List<ICanPierceDamageCondition> AndConditions { get; init; } = [];

    public bool IsPassed(IUnit unit, IReadOnlyList<DamageAttribute> damageAttributes) =>
        AndConditions.TrueForAll(condition => condition.IsPassed(unit, damageAttributes));
}

/// Any of them.
public sealed class CanPierceDamageOrCondition : ICanPierceDamageCondition
{
    public List<ICanPierceDamageCondition> OrConditions { get; init; } = [];

    public bool IsPassed(IUnit unit, IReadOnlyList<DamageAttribute> damageAttributes) =>
        OrConditions.Exists(condition => condition.IsPassed(unit, damageAttributes));
}
