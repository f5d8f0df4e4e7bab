namespace Korrin.Units.CoreUnit.Skills;

/// Families that may start while the unit is hurt, and when.
public sealed record SkillFamilyAvailabilitySettings
{
    public IReadOnlyList<string> FamilySet { get; init; } = [];
    public required IUnitCondition IsAvailable { get; init; }

    public bool CanLaunch(IUnit unit, string familyName) => FamilySet.Contains(familyName) && IsAvailable.IsPassed(unit);
}
