namespace Korrin.Common.Metagame.Configuration.Data;

/// A skill of a hero or a gadget.
public sealed class SkillConfig
{
    public SkillId Id { get; set; } = null!;
    public LocalizationId LocalizedNameKey { get; set; } = null!;
    public LocalizationId LocalizedDescriptionKey { get; set; } = null!;
    public SpriteAssetId IconId { get; set; } = null!;
    public SpriteAssetId PreviewIconId { get; set; } = null!;
    public bool IsUltimate { get; set; }

    /// A hidden skill is treated as if it did not exist.
    public bool IsHidden { get; set; }

    /// The skills that may be learned once this one is.
    public List<SkillId> UnlockSkills { get; set; } = [];

    /// The buttons to press, as the player is shown them.
    public List<SkillComboItemData> ComboSequence { get; set; } = [];

    /// The skill's levels. The price of level 0 is that of learning the skill.
    public List<SkillLevelConfig> Levels { get; set; } = [];

    public SkillLevelConfig GetLevelConfig(int level) =>
        Levels.GetSingle(level, static (entry, level) => entry.Level == level, "with level");
}

public sealed class SkillLevelConfig
{
    public int Level { get; set; }

    /// The price of the next level.
    public IPrice LevelUpPrice { get; set; } = null!;
}
