namespace Korrin.Units.CoreUnit.Combat;

/// The condition and the kind of a counter reaction.
public sealed record CounterReactionConfig
{
    public CounterReactionType CounterReaction { get; init; } = new();

    /// The condition for a counter reaction; null: never.
    public CounterReactionLaunchCondition? Condition { get; init; }

    public bool CanRun(IUnit unit, IReadOnlyList<DamageAttribute> attributes) => Condition?.CanRun(unit, attributes) == true;
}

public sealed record CounterReactionLaunchCondition
{
    public required IUnitCondition AllowedUnitAttributesCondition { get; init; }
    public required IDamageAttributeCondition TriggerDamageCondition { get; init; }

    /// Hits that cannot be countered.
    public IDamageAttributeCondition? PiercingDamageCondition { get; init; }

    public bool CanRun(IUnit unit, IReadOnlyList<DamageAttribute> attributes) =>
        AllowedUnitAttributesCondition.IsPassed(unit)
        && TriggerDamageCondition.IsPassed(attributes)
        && PiercingDamageCondition?.IsPassed(attributes) != true;
}
