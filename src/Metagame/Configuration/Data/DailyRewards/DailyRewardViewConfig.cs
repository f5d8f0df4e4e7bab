namespace Korrin.Common.Metagame.Configuration.Data.DailyRewards;

public enum DailyRewardViewType
{
    Default,
    Variant1,
    Variant2,
}

/// A look of the screen of daily gifts.
public sealed class DailyRewardViewConfig
{
    public DailyRewardViewType Type { get; set; }

    /// The picture behind everything.
    public SpriteAssetId BackgroundSprite { get; set; } = null!;

    /// The frame round the cards.
    public Color RewardWrapperColor { get; set; }

    /// Edge and ground of the cards of special days.
    public SpriteAssetId HighlightedBorder { get; set; } = null!;
    public SpriteAssetId HighlightedBackground { get; set; } = null!;

    /// The picture of the button that claims a gift. The look `Default` has no button.
    public SpriteAssetId? ButtonSprite { get; set; }
}

public sealed class DailyRewardViewSetConfig : Asset
{
    /// The look in force.
    public DailyRewardViewType CurrentViewType { get; set; }
    public List<DailyRewardViewConfig> Items { get; set; } = [];
}
