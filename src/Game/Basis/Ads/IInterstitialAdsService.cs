namespace Korrin.Ads;

/// An ad between two moments of the game, for who wants to wait until it is gone.
public interface IInterstitialAdsService
{
    /// Ends in any case.
    Task TryShowAsync(InterstitialPlacementName interstitialPlacementName);
}
