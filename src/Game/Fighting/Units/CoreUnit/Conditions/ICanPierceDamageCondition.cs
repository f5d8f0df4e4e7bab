namespace Korrin.Units.CoreUnit;

/// Whether a hit reaches a unit that cannot be hurt otherwise.
public interface ICanPierceDamageCondition
{
    bool IsPassed(IUnit unit, IReadOnlyList<DamageAttribute> damageAttributes);
}
