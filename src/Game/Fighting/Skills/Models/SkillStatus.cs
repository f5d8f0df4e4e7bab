namespace Korrin.Units.CoreUnit.Skills;

/// The state of a skill or a reaction. `Failed` also means that it was interrupted.
public enum SkillStatus
{
    Inactive = 0,
    Failed = 1,
    Success = 2,
    Running = 3,
}
