namespace Korrin.Analytics;

/// What may be watched for a reward. Without advertisements a rewarded one is always ready and over at once.
public interface IAdsService
{
    bool IsRewardedReady { get; }
    bool IsInterstitialReady { get; }
    void LoadRewarded();
    /// The ad's unit when the reward is earned; when the ad is gone without it; the unit and the reason when there was none to see.
    ShowAdResult TryShowRewarded(Action<string>? onComplete, Action? onClose, Action<string, string>? onFail, RewardedPlacementName placement);
}

public enum ShowAdResult
{
    Success = 0,
    NotInitialized = 1,
    NotReady = 2,
    Throttled = 3,
    Disabled = 4,
    NoInternet = 5,
    AdLoadingInterrupted = 6,
    LowFreeRAM = 7,
    ThrottledByRewardedScreen = 8,
    NotDisplayed = 9,
    ShowingAnotherAd = 10,
}
