namespace Korrin.Units.CoreUnit.Skills;

/// What came of asking a skill to start.
public enum SkillLaunchStatus
{
    Error = 0,
    Success = 1,
    Update = 2,
    Reset = 3,
}
