namespace Korrin.Ads;

/// An ad between two moments of the game, for callers that wait until the ad is gone.
public interface IInterstitialAdsService
{
    /// The task always ends, also when no ad was shown.
    Task TryShowAsync(InterstitialPlacementName interstitialPlacementName);
}
