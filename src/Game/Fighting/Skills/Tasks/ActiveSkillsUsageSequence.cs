namespace Korrin.Units.CoreUnit.Skills;

/// For each button of a hero the order of skills to try, and for each skill the ones that may follow or interrupt it.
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
    /// The running skill to which the rule applies.
    public required ActiveSkillModel Skill { get; init; }
    public IReadOnlyList<ActiveSkillModel> NextAvailableSkills { get; init; } = [];
}
