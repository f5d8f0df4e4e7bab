using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units.CoreUnit.Skills;

/// The models behind learnt skills, and which skill a model belongs to.
public sealed class SkillsDecoderConfiguration : Asset
{
    private static readonly SkillsStorage Nothing = new();
    private readonly Dictionary<string, SkillId> _skillKeyToSkillIdsIndex = [];

    public IReadOnlyList<DecodedSkill> DecodedSkills { get; init; } = [];

    /// A model that stands in two places is an error.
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

    /// What a learnt skill gives at this level; where the document does not tell this one, at the highest there is.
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

    /// The first is what level 1 gives.
    public IReadOnlyList<SkillsStorage> SkillLevels { get; init; } = [];
}
