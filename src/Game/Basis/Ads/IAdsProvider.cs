namespace Korrin.Ads;

/// Loads and shows ads. The rules about when an ad may come are in IAdsService.
public interface IAdsProvider : IInitializedService
{
    bool IsRewardedReady { get; }
    bool IsInterstitialReady { get; }
    bool IsMRECReady { get; }
    bool IsAdsPlaying { get; }
    bool IsInterstitialNotReadyEnabled { get; set; }

    void LoadInterstitial();
    ShowAdResult ShowInterstitial(AdCallbacks callbacks, InterstitialPlacementName placement);
    void ClearInterstitialCallbacks();
    void LoadRewarded();
    ShowAdResult ShowRewarded(AdCallbacks callbacks, RewardedPlacementName placement);
    void LoadMREC();
    ShowAdResult ShowMREC(AdCallbacks callbacks);
    void HideMREC();
}

/// Callbacks for one ad. Each is called with the ad unit's id, OnFail also with the reason.
public sealed record AdCallbacks
{
    public Action? OnPreShow { get; init; }
    public Action<string>? OnShow { get; init; }

    /// The reward is earned.
    public Action<string>? OnComplete { get; init; }
    public Action<string>? OnClose { get; init; }
    public Action<string, string>? OnFail { get; init; }
}
