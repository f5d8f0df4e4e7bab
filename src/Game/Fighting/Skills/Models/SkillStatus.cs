namespace Korrin.Units.CoreUnit.Skills;

public enum SkillStatus
{
    Inactive = 0,
    Failed = 1,
    Success = 2,
    Running = 3,
}
