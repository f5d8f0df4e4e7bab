namespace Korrin.Units.CoreUnit.Skills;

/// While the unit has any of these attributes, some families of skills are there and others are not; else the other way round.
public sealed record UnitSkillsEnabledStateConfig
{
    public IReadOnlyList<UnitAttribute> CheckAnyAttribute { get; init; } = [];
    public IReadOnlyList<string> DisableSkillFamily { get; init; } = [];
    public IReadOnlyList<string> EnableSkillFamily { get; init; } = [];
}
