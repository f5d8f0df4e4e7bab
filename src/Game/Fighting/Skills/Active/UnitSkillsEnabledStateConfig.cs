namespace Korrin.Units.CoreUnit.Skills;

/// While the unit has any of these attributes, some families of skills are enabled and others disabled; otherwise the reverse.
public sealed record UnitSkillsEnabledStateConfig
{
    public IReadOnlyList<UnitAttribute> CheckAnyAttribute { get; init; } = [];
    public IReadOnlyList<string> DisableSkillFamily { get; init; } = [];
    public IReadOnlyList<string> EnableSkillFamily { get; init; } = [];
}
