namespace Korrin.Units.CoreUnit.Skills;

/// Improves another skill of its family for a while. The other skill's button shows a badge.
public interface ISkillImprovement
{
    string Family { get; }
    SkillStatus Status { get; }
}
