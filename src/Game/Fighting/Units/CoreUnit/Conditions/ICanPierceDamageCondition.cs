namespace Korrin.Units.CoreUnit;

/// Whether a hit damages a unit that is otherwise protected.
public interface ICanPierceDamageCondition : ICondition<HitOnUnit>
{
    bool IsPassed(IUnit unit, IReadOnlyList<DamageAttribute> damageAttributes) => IsPassed(new(unit, damageAttributes));
}

public readonly record struct HitOnUnit(IUnit Unit, IReadOnlyList<DamageAttribute> Attributes);
