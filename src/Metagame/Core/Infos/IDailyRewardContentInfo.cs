namespace Korrin.Common.Metagame.Core;

public interface IDailyRewardContentInfo
{
    int Day { get; }
    LocalizationId? LocalizedMainRewardLabelKey { get; }
    ContentItem MainRewardContent { get; }
    LocalizationId? LocalizedAlternateRewardLabelKey { get; }
    ContentItem? AlternateRewardContent { get; }
    SpriteAssetId? AvailableBackgroundSpriteId { get; }
    SpriteAssetId? UnavailableBackgroundSpriteId { get; }
    bool IsHighlighted { get; }
}
