namespace Korrin.Common.Metagame.Configuration.Data;

/// The skills of all heroes. Found by id once BuildIndexes has run.
public sealed class CharactersSkillSetConfig : ListConfigAsset<CharacterSkillSetConfig>
{
    private readonly SkillIndex<CharacterId> _index = new();

    public void BuildIndexes() => _index.Build(this.Select(set => (set.CharacterId, set.Skills)));

    public SkillConfig? FindSkillConfig(SkillId skillId) => _index.FindSkill(skillId);

    public List<SkillId>? FindSkillIds(CharacterId ownerId) => _index.FindSkills(ownerId);

    public List<SkillId>? FindUltimateSkillIds(CharacterId ownerId) => _index.FindUltimates(ownerId);

    public CharacterId? FindOwnerId(SkillId skillId) => _index.FindOwner(skillId);
}

public sealed class CharacterSkillSetConfig : Asset
{
    public CharacterId CharacterId { get; set; } = null!;
    public List<SkillConfig> Skills { get; set; } = [];
}
