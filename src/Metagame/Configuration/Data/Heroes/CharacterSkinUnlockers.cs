namespace Korrin.Common.Metagame.Configuration.Data;

/// An outfit that is earned by deeds.
public sealed class CharacterSkinGoalUnlockerConfig : CharacterSkinUnlockerConfig
{
    public SpriteAssetId? GoalIconId { get; set; }
    public LocalizationId? GoalLocalizedDescriptionKey { get; set; }

    /// The player is notified after every so many deeds.
    public int NotificationTarget { get; set; } = 1;
    public int NotificationCampaignLevelRequired { get; set; } = 1;
    public IGoalConfig Goal { get; set; } = null!;
}

/// An outfit that lies on a page of the logbook.
public sealed class CharacterSkinProgressionRewardUnlockerConfig : CharacterSkinUnlockerConfig
{
    public SpriteAssetId? NameIconId { get; set; }
    public LocalizationId? LocalizedNameKey { get; set; }
    public LocalizationId? LocalizedDescriptionKey { get; set; }
}

public sealed class CharacterSkinShopUnlockerConfig : CharacterSkinUnlockerConfig
{
    public List<OfferId> OfferIds { get; set; } = [];
}

public sealed class CharacterSkinEventMissionUnlockerConfig : CharacterSkinUnlockerConfig;

public sealed class CharacterSkinDailyRewardUnlockerConfig : CharacterSkinUnlockerConfig
{
    public DailyRewardSequenceId DailyRewardSequenceId { get; set; } = null!;
}
