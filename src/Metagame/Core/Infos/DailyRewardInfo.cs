namespace Korrin.Common.Metagame.Core;

/// One daily gift as it is shown.
public sealed class DailyRewardInfo
{
    private DailyRewardInfo() { }

    public int Day { get; private init; }
    public SpriteAssetId? AvailableBackgroundSpriteId { get; private init; }
    public SpriteAssetId? UnavailableBackgroundSpriteId { get; private init; }
    public LocalizationId? LocalizedRewardLabelKey { get; private init; }
    public ContentItem RewardContent { get; private init; } = null!;
    public bool IsHighlighted { get; private init; }

    public static DailyRewardInfo FromContentInfo(IDailyRewardContentInfo dailyRewardInfo, bool useAlternateReward) =>
        new()
        {
            Day = dailyRewardInfo.Day,
            AvailableBackgroundSpriteId = dailyRewardInfo.AvailableBackgroundSpriteId,
            UnavailableBackgroundSpriteId = dailyRewardInfo.UnavailableBackgroundSpriteId,
            LocalizedRewardLabelKey = RewardChoice.Label(
                dailyRewardInfo.LocalizedMainRewardLabelKey,
                dailyRewardInfo.LocalizedAlternateRewardLabelKey,
                useAlternateReward
            ),
            RewardContent = RewardChoice.Content(
                dailyRewardInfo.MainRewardContent,
                dailyRewardInfo.AlternateRewardContent,
                useAlternateReward
            ),
            IsHighlighted = dailyRewardInfo.IsHighlighted,
        };
}
