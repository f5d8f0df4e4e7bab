namespace Korrin.Units.CoreUnit.Skills;

/// Makes another skill of its family better for a while: a badge on that skill's button.
public interface ISkillImprovement
{
    string Family { get; }
    SkillStatus Status { get; }
}
