namespace Korrin.Units.CoreUnit.Skills;

/// What each button of a hero does first, what may follow a skill, and what may cut into it.
public sealed class ActiveSkillsUsageSequence : Asset
{
    public IReadOnlyList<SkillUsageSequence> SkillsExecutionOrderByFamily { get; init; } = [];
    public IReadOnlyList<SkillSequenceRule> SkillRunsAsSequence { get; init; } = [];
    public IReadOnlyList<SkillSequenceRule> SkillInterruptors { get; init; } = [];

    public SkillUsageSequence? FindSequence(string familyName)
    {
        for (var i = 0; i < SkillsExecutionOrderByFamily.Count; i++)
            if (SkillsExecutionOrderByFamily[i].SkillFamily == familyName)
                return SkillsExecutionOrderByFamily[i];
        return null;
    }

    public IReadOnlyList<ActiveSkillModel> GetNextSkillsInSequence(string runningSkillKey) => Find(SkillRunsAsSequence, runningSkillKey);

    public IReadOnlyList<ActiveSkillModel> GetSkillsForInterruption(string runningSkillKey) => Find(SkillInterruptors, runningSkillKey);

    private static IReadOnlyList<ActiveSkillModel> Find(IReadOnlyList<SkillSequenceRule> rules, string key)
    {
        for (var i = 0; i < rules.Count; i++)
            if (rules[i].Skill.Key == key)
                return rules[i].NextAvailableSkills;
        return [];
    }
}

public sealed record SkillSequenceRule
{
    /// The running skill that this is about.
    public required ActiveSkillModel Skill { get; init; }
    public IReadOnlyList<ActiveSkillModel> NextAvailableSkills { get; init; } = [];
}
