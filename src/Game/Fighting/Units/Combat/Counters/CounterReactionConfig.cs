namespace Korrin.Units.CoreUnit.Combat;

/// When a hit is answered, and how.
public sealed record CounterReactionConfig
{
    public CounterReactionType CounterReaction { get; init; } = new();

    /// When it is answered; without a condition never.
    public CounterReactionLaunchCondition? Condition { get; init; }

    public bool CanRun(IUnit unit, IReadOnlyList<DamageAttribute> attributes) => Condition?.CanRun(unit, attributes) == true;
}

public sealed record CounterReactionLaunchCondition
{
    public required IUnitCondition AllowedUnitAttributesCondition { get; init; }
    public required IDamageAttributeCondition TriggerDamageCondition { get; init; }

    /// The hits that go through all the same.
    public IDamageAttributeCondition? PiercingDamageCondition { get; init; }

    public bool CanRun(IUnit unit, IReadOnlyList<DamageAttribute> attributes) =>
        AllowedUnitAttributesCondition.IsPassed(unit)
        && TriggerDamageCondition.IsPassed(attributes)
        && PiercingDamageCondition?.IsPassed(attributes) != true;
}
