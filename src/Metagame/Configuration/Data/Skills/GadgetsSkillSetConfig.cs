namespace Korrin.Common.Metagame.Configuration.Data;

/// The skills of all gadgets. Found by id once BuildIndexes has run.
public sealed class GadgetsSkillSetConfig : ListConfigAsset<GadgetSkillSetConfig>
{
    private readonly SkillIndex<GadgetId> _index = new();

    public void BuildIndexes() => _index.Build(this.Select(set => (set.GadgetId, set.Skills)));

    public SkillConfig? FindSkillConfig(SkillId skillId) => _index.FindSkill(skillId);

    public List<SkillId>? FindSkillIds(GadgetId ownerId) => _index.FindSkills(ownerId);

    public GadgetId? FindOwnerId(SkillId skillId) => _index.FindOwner(skillId);
}

public sealed class GadgetSkillSetConfig : Asset
{
    public GadgetId GadgetId { get; set; } = null!;
    public List<SkillConfig> Skills { get; set; } = [];
}
