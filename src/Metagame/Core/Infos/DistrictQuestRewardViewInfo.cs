namespace Korrin.Common.Metagame.Core;

/// One line of a district's wish list as it is shown.
public sealed class DistrictQuestRewardViewInfo
{
    private DistrictQuestRewardViewInfo() { }

    public string? CharacterSkinId { get; set; }
    public SpriteAssetId? SkinSpriteId { get; private init; }

    /// The picture of a pet. It stays empty: no animal is given out this way.
    public SpriteAssetId? PetSpriteId { get; private init; }
    public SpriteAssetId? BackgroundSpriteId { get; private init; }
    public LocalizationId? Title { get; private init; }
    public LocalizationId? Description { get; private init; }
    public bool IsHighlighted { get; private init; }
    public int Current { get; private init; }
    public int Target { get; private init; }
    public bool CanUnlock { get; private init; }
    public bool IsObtained { get; private init; }

    public static DistrictQuestRewardViewInfo FromInfo(
        IDistrictQuestRewardInfo rewardInfo,
        int current,
        int target,
        bool canUnlock,
        bool isObtained
    ) =>
        new()
        {
            CharacterSkinId = rewardInfo.RewardSkinId,
            SkinSpriteId = rewardInfo.RewardSpriteId,
            BackgroundSpriteId = rewardInfo.RewardBackgroundSpriteId,
            Title = rewardInfo.Title,
            Description = rewardInfo.Description,
            IsHighlighted = rewardInfo.IsHighlighted,
            Current = current,
            Target = target,
            CanUnlock = canUnlock,
            IsObtained = isObtained,
        };
}
