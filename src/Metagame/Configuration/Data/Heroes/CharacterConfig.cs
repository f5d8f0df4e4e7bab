namespace Korrin.Common.Metagame.Configuration.Data;

/// A hero.
public sealed class CharacterConfig
{
    public CharacterId Id { get; set; } = null!;
    public float BaseDamage { get; set; }
    public List<CharacterLevelConfig> Levels { get; set; } = [];

    /// A hidden hero is treated as if it did not exist.
    public bool IsHidden { get; set; }

    /// What the hero can do from the start.
    public List<SkillId> DefaultSkills { get; set; } = [];
    public CharacterSkinId DefaultSkin { get; set; } = null!;
    public SpriteAssetId CharactersListIconId { get; set; } = null!;

    public CharacterLevelConfig GetLevelConfig(int level) =>
        Levels.GetSingle(level, static (entry, level) => entry.Level == level, "with level");
}

public sealed class CharacterSetConfig : ListConfigAsset<CharacterConfig>;
