namespace Korrin.Units.CoreUnit.Skills;

/// When the player may start skills of a family.
public sealed record SkillFamilyAvailabilitySettings
{
    public string Family { get; init; } = "";
    public IUnitCondition? Condition { get; init; }
}
