namespace Korrin.Ads;

public interface IInitializedService
{
    bool IsInitialized { get; }
    void Initialize(Action<bool>? callback = null);

    /// Begins to load ads.
    void InitializeAdNetworks();
}

public enum ThrottleReason
{
    ThrottleByGameLoaded = 0,
    ThrottleByRewardedScreen = 1,
}

/// The one place to ask for an ad. OnShow, OnClose and OnComplete are called with the ad unit's id, OnFail with the id and the reason;
/// without an ad the id is empty. The answers Disabled and ShowingAnotherAd call no callback.
public interface IAdsService : IInitializedService
{
    event Action? OnRewardedShown;
    event Action? OnRewardedCompleted;
    event Action? OnInterstitialShown;
    event Action? OnInterstitialCompleted;
    event Action? OnMRECShown;
    event Action? OnMRECCompleted;

    bool IsAdsPlaying { get; }

    /// The least time between two interstitials.
    int InterstitialDelaySeconds { get; }
    int MRECDelaySeconds { get; }
    bool IsRewardedReady { get; }
    bool IsInterstitialReady { get; }
    bool IsMRECReady { get; }

    void LoadInterstitial();
    void ClearInterstitialCallbacks();
    void LoadRewarded();
    void LoadMREC();
    void HideMREC();

    /// With isRewardedAdMode the ad takes the place of a rewarded one, and is shown however recently the last ad was.
    ShowAdResult TryShowInterstitial(
        Action<string>? onClose,
        Action<string, string>? onFail,
        InterstitialPlacementName placement,
        bool isRewardedAdMode = false
    );
    ShowAdResult TryShowRewarded(
        Action<string>? onComplete,
        Action? onClose,
        Action<string, string>? onFail,
        RewardedPlacementName placement
    );
    void ThrottleInterstitial(ThrottleReason reason);
    ShowAdResult TryShowMREC(Action<string>? onShow, Action<string>? onClose, Action<string, string>? onFail);
    bool CanShowInterstitial();
}

public interface IAdsCheatService
{
    /// While it is on, each request for an interstitial fails as if none were ready.
    bool IsInterstitialNoFillEnabled { get; set; }
    bool IsInterstitialNotReadyEnabled { get; set; }
    bool IsInterstitialThrottled { get; }
    bool IsMRECThrottled { get; }
}

public static class AdsServiceExtensions
{
    /// Whether the thing that an ad pays for can be had now. Where no interstitial is ready, a rewarded ad takes its place.
    public static bool CanServe(this IAdsService adsService, bool isRewarded) =>
        adsService.IsRewardedReady || !isRewarded && adsService.IsInterstitialReady;
}
