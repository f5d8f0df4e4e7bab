namespace Korrin.Ads;

/// An ad between two moments of the game, for who wants to wait until it is gone.
public interface IInterstitialAdsService
{
    /// The task ends in any case, also without an ad.
    Task TryShowAsync(InterstitialPlacementName interstitialPlacementName);
}
