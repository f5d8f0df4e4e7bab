namespace Korrin.Common.Metagame.Core;

public interface IDistrictQuestRewardInfo
{
    CharacterSkinId? RewardSkinId { get; }
    SpriteAssetId? RewardSpriteId { get; }
    SpriteAssetId? RewardBackgroundSpriteId { get; }
    LocalizationId? Title { get; }
    LocalizationId? Description { get; }
    bool IsHighlighted { get; }
}
