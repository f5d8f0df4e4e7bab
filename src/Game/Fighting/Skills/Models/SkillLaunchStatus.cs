namespace Korrin.Units.CoreUnit.Skills;

/// What a skill reports: the result of an attempt to start it, a change of its charges (Update), or that all charges are back (Reset).
public enum SkillLaunchStatus
{
    Error = 0,
    Success = 1,
    Update = 2,
    Reset = 3,
}
