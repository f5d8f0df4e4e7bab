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
    public SpriteAssetId HighlightedBackground { get; set; } = null!;
}

public sealed class DailyRewardViewSetConfig : Asset
{
    /// The look in force.
    public DailyRewardViewType CurrentViewType { get; set; }
    public List<DailyRewardViewConfig> Items { get; set; } = [];
}
