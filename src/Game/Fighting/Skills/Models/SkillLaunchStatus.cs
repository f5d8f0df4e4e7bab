namespace Korrin.Units.CoreUnit.Skills;

/// The result of an attempt to start a skill.
public enum SkillLaunchStatus
{
    Error = 0,
    Success = 1,
    Update = 2,
    Reset = 3,
}
