/*
 * Provides the settings of the money gift: whether it is on, what it pays, where it is drawn and
 * how long the next one takes. The settings are passed on unchanged; the waiting time is drawn at
 * random.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IInstantMoneyConfiguration
{
    bool IsEnabled { get; }
    int CashReward { get; }
    float CollectRewardTime { get; }
    float PixelPositionOffsetX { get; }
    float PixelPositionOffsetY { get; }
    float Scale { get; }
    bool ShowPaidWatchSprite { get; }

    /// How long the next gift takes to come, drawn anew at each call.
    float GetNextCooldownTime();
}

public sealed class InstantMoneyConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IInstantMoneyConfiguration
{
    private InstantMoneyConfig Money => Config.InstantMoney;

    public bool IsEnabled => Money.IsEnabled;
    public int CashReward => Money.CashReward;
    public float CollectRewardTime => Money.CollectRewardTime;
    public float PixelPositionOffsetX => Money.PixelPositionOffsetX;
    public float PixelPositionOffsetY => Money.PixelPositionOffsetY;
    public float Scale => Money.Scale;
    public bool ShowPaidWatchSprite => Money.ShowPaidWatchSprite;

    /// <summary>
    /// Lies in the range from MinCooldownTime to MaxCooldownTime. A caller that needs the same wait
    /// twice, say to count down and to show it, must keep the value.
    /// </summary>
    public float GetNextCooldownTime() => RandomServiceProvider.GetDefault().Range(Money.MinCooldownTime, Money.MaxCooldownTime);
}
