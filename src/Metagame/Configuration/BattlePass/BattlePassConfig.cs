namespace Korrin.Common.Metagame.Configuration;

/// One page of the logbook.
public sealed class BattlePassConfig : IBattlePassContentInfo
{
    public int Level { get; set; }

    /// The experience that the page needs, counted from the first page on.
    public int ExperienceRequired { get; set; }
    public SpriteAssetId? BackgroundAssetId { get; set; }
    public LocalizationId? LocalizedMainRewardLabelKey { get; set; }
    public ContentItem MainRewardContent { get; set; } = null!;
    public LocalizationId? LocalizedAlternateRewardLabelKey { get; set; }

    /// The reward for players who already own the main one.
    public ContentItem? AlternateRewardContent { get; set; }
    public float IconScale { get; set; }
}
