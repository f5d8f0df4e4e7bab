namespace Korrin.Common.Metagame.Configuration.Data.DailyRewards;

/// The gift of one day.
public sealed class DailyRewardConfig : IDailyRewardContentInfo
{
    public int Day { get; set; }
    public LocalizationId? LocalizedMainRewardLabelKey { get; set; }
    public ContentItem MainRewardContent { get; set; } = null!;
    public LocalizationId? LocalizedAlternateRewardLabelKey { get; set; }

    /// The gift for players who already own the main one.
    public ContentItem? AlternateRewardContent { get; set; }
    public bool IsHighlighted { get; set; }
    public SpriteAssetId? AvailableBackgroundSpriteId { get; set; }
    public SpriteAssetId? UnavailableBackgroundSpriteId { get; set; }
}
