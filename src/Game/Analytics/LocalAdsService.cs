namespace Korrin.Analytics;

/// Asks the outside services each time.
public sealed class LocalAdsService : IAdsService
{
    public bool IsRewardedReady => Outside.Ads.IsReady(AdKind.Rewarded);
    public bool IsInterstitialReady => Outside.Ads.IsReady(AdKind.Interstitial);
}
