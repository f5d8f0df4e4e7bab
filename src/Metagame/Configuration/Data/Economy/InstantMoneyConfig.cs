namespace Korrin.Common.Metagame.Configuration.Data;

/// The tip jar on the screen. Times are seconds, offsets pixels.
public sealed class InstantMoneyConfig
{
    public bool IsEnabled { get; set; }
    public int CashReward { get; set; }
    public float CollectRewardTime { get; set; }
    public float MinCooldownTime { get; set; }
    public float MaxCooldownTime { get; set; }
    public float PixelPositionOffsetX { get; set; }
    public float PixelPositionOffsetY { get; set; }
    public float Scale { get; set; }

    /// Whether the jar carries the sign that a film has to be watched for it. Without the sign it reads "Free".
    public bool ShowPaidWatchSprite { get; set; }
}
