namespace Korrin.Units.CoreUnit;

/// Passes if the hit and the unit pass their conditions. A missing condition counts as passed.
public sealed class CanPierceDamageCondition : ICanPierceDamageCondition
{
    public IUnitCondition? AttributesCondition { get; init; }
    public IDamageAttributeCondition? AttackCondition { get; init; }

    public bool IsPassed(HitOnUnit hit) =>
        AttackCondition?.IsPassed(hit.Attributes) != false && AttributesCondition?.IsPassed(hit.Unit) != false;
}
