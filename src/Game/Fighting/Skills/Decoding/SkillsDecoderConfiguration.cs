using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.CoreUnit.Skills;

/// Maps learnt skills to their models, and models to their skills.
public sealed class SkillsDecoderConfiguration : Asset
{
    private static readonly SkillsStorage Nothing = new();
    private readonly Dictionary<string, SkillId> _skillKeyToSkillIdsIndex = [];

    public IReadOnlyList<DecodedSkill> DecodedSkills { get; init; } = [];

    /// Throws when a model is listed twice.
    public void BuildIndexes()
    {
        _skillKeyToSkillIdsIndex.Clear();
        foreach (var skill in DecodedSkills)
        foreach (var level in skill.SkillLevels)
        foreach (var model in level.ActiveSkills.Concat<SkillModel>(level.PassiveSkills))
            _skillKeyToSkillIdsIndex.Add(model.Key, skill.Id);
    }

    public bool TryGetSkillId(string skillKey, [NotNullWhen(true)] out SkillId? skillId) =>
        _skillKeyToSkillIdsIndex.TryGetValue(skillKey, out skillId);

    /// The models of a learnt skill at this level; if the document lacks the level, those of the highest one.
    public SkillsStorage GetDecodedSkill(SkillId skillId, int level) =>
        DecodedSkills.FirstOrDefault(skill => skill.Id == skillId) is { SkillLevels: { Count: > 0 } levels }
            ? levels[Math.Clamp(level - 1, 0, levels.Count - 1)]
            : Nothing;

    public IReadOnlyList<ActiveSkillModel> GetActiveSkills(SkillId skillId, int level) => GetDecodedSkill(skillId, level).ActiveSkills;

    public IReadOnlyList<PassiveSkillModel> GetPassiveSkills(SkillId skillId, int level) => GetDecodedSkill(skillId, level).PassiveSkills;

    public bool IsPassiveSkill(SkillId skillId, int skillLevel) => GetPassiveSkills(skillId, skillLevel).Count > 0;
}

public sealed record DecodedSkill
{
    public SkillId Id { get; init; } = new();

    /// The first entry is level 1.
    public IReadOnlyList<SkillsStorage> SkillLevels { get; init; } = [];
}
