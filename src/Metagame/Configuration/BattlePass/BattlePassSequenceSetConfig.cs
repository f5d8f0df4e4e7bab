namespace Korrin.Common.Metagame.Configuration;

/// The logbook.
public sealed class BattlePassSequenceSetConfig : Asset
{
    public int CampaignLevelRequiredForUnlock { get; set; }
    public List<BattlePassSequenceConfig> Items { get; set; } = [];

    /// Which deeds earn experience, and how much.
    public List<ProgressionCounterExperienceRewardConfig> CounterExperienceRewards { get; set; } = [];
    public BattlePassViewConfig ViewConfig { get; set; } = new();

    /// Where the slider stands at each level, from the first on.
    public List<float> SliderValues { get; set; } = [];
}

public sealed class BattlePassViewConfig
{
    public LocalizationId LevelUpTitle { get; set; } = null!;

    /// The emblem of this logbook.
    public SpriteAssetId LogoSpriteAssetId { get; set; } = null!;

    /// The picture behind the number of a full page.
    public SpriteAssetId LevelSpriteAssetId { get; set; } = null!;
}
