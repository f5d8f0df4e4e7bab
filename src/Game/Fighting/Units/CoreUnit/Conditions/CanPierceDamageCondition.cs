namespace Korrin.Units.CoreUnit;

/// Passes when the hit is of a kind and the unit in a state; what is not asked for counts as passed.
public sealed class CanPierceDamageCondition : ICanPierceDamageCondition
{
    public IUnitCondition? AttributesCondition { get; init; }
    public IDamageAttributeCondition? AttackCondition { get; init; }

    public bool IsPassed(HitOnUnit hit) =>
        AttackCondition?.IsPassed(hit.Attributes) != false && AttributesCondition?.IsPassed(hit.Unit) != false;
}
