namespace Korrin.Common.Metagame.Core;

/// One logbook reward as it is shown.
public sealed class BattlePassRewardInfo
{
    private const float AlternateIconScale = 0.75f;

    private BattlePassRewardInfo() { }

    public int Level { get; private init; }
    public SpriteAssetId? BackgroundAssetId { get; private init; }
    public LocalizationId? LocalizedRewardLabelKey { get; private init; }
    public ContentItem RewardContent { get; private init; } = null!;
    public float IconScale { get; private init; }
    public bool IsCollected { get; private init; }

    public static BattlePassRewardInfo FromContentInfo(IBattlePassContentInfo battlePassInfo, bool useAlternateReward, bool isCollected) =>
        new()
        {
            Level = battlePassInfo.Level,
            BackgroundAssetId = battlePassInfo.BackgroundAssetId,
            LocalizedRewardLabelKey = RewardChoice.Label(
                battlePassInfo.LocalizedMainRewardLabelKey,
                battlePassInfo.LocalizedAlternateRewardLabelKey,
                useAlternateReward
            ),
            RewardContent = RewardChoice.Content(
                battlePassInfo.MainRewardContent,
                battlePassInfo.AlternateRewardContent,
                useAlternateReward
            ),
            IconScale = useAlternateReward ? AlternateIconScale : battlePassInfo.IconScale,
            IsCollected = isCollected,
        };
}
