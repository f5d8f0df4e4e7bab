/*
 * Describes how one reward in a district's list is shown. The ids and texts may be null, so a
 * reader must cope with absent ones.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class DistrictQuestRewardConfig : IDistrictQuestRewardInfo
{
    public CharacterSkinId? RewardSkinId { get; set; }
    public SpriteAssetId? RewardSpriteId { get; set; }
    public SpriteAssetId? RewardBackgroundSpriteId { get; set; }
    public LocalizationId? Title { get; set; }
    public LocalizationId? Description { get; set; }
    public bool IsHighlighted { get; set; }
}
