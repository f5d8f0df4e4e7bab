namespace Korrin.Units.CoreUnit;

/// Whether a hit reaches a unit that cannot be hurt otherwise.
public interface ICanPierceDamageCondition : ICondition<HitOnUnit>
{
    bool IsPassed(IUnit unit, IReadOnlyList<DamageAttribute> damageAttributes) => IsPassed(new(unit, damageAttributes));
}

public readonly record struct HitOnUnit(IUnit Unit, IReadOnlyList<DamageAttribute> Attributes);
