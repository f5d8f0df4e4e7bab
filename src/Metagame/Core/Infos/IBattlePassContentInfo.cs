namespace Korrin.Common.Metagame.Core;

public interface IBattlePassContentInfo
{
    int Level { get; }
    SpriteAssetId? BackgroundAssetId { get; }
    LocalizationId? LocalizedMainRewardLabelKey { get; }
    ContentItem MainRewardContent { get; }
    LocalizationId? LocalizedAlternateRewardLabelKey { get; }
    ContentItem? AlternateRewardContent { get; }
    float IconScale { get; }
}
