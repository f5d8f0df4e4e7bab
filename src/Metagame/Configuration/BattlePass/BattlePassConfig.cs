namespace Korrin.Common.Metagame.Configuration;

/// One page of the logbook.
public sealed class BattlePassConfig : IBattlePassContentInfo
{
    public int Level { get; set; }

    /// In all, from the first page on.
    public int ExperienceRequired { get; set; }
    public SpriteAssetId? BackgroundAssetId { get; set; }
    public LocalizationId? LocalizedMainRewardLabelKey { get; set; }
    public ContentItem MainRewardContent { get; set; } = null!;
    public LocalizationId? LocalizedAlternateRewardLabelKey { get; set; }

    /// For who has the main one already.
    public ContentItem? AlternateRewardContent { get; set; }
    public float IconScale { get; set; }
}
