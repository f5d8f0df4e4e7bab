/*
 * Adds up game time in Tick and asks for an interstitial whenever the configured interval is
 * reached. An interstitial, rewarded ad or MREC shown from anywhere starts the interval again
 * through HandleAdShown.
 */
namespace Korrin.Ads;

/// Shows an ad after a certain playing time.
public sealed class ShowInterstitialEveryTimeIntervalController(
    IAdConfiguration adConfiguration,
    IAdsService adsService,
    IInterstitialAdsService interstitialAdsService,
    IFreePlayStatusProvider freePlayStatusProvider
) : INeedInitialize, ITick, IDisposable
{
    /// Seconds of play since the last ad. Until the game has begun, no ad is due.
    private float _elapsedTime = float.NegativeInfinity;

    public void Initialize()
    {
        _elapsedTime = 0;
        adsService.OnRewardedShown += HandleAdShown;
        adsService.OnInterstitialShown += HandleAdShown;
        adsService.OnMRECShown += HandleAdShown;
    }

    public void Dispose()
    {
        adsService.OnRewardedShown -= HandleAdShown;
        adsService.OnInterstitialShown -= HandleAdShown;
        adsService.OnMRECShown -= HandleAdShown;
    }

    public void Tick()
    {
        _elapsedTime += Clock.Delta;
        if (_elapsedTime < adConfiguration.InterstitialEveryTimeIntervalSeconds)
            return;
        // The time is reset before the check for free play. An ad that falls due outside free play
        // is therefore dropped, not postponed, and a full interval has to pass again.
        _elapsedTime = 0;
        if (!adConfiguration.InterstitialEveryTimeOnlyAtFreePlay || freePlayStatusProvider.IsFreePlay)
            interstitialAdsService.TryShowAsync(InterstitialPlacementName.EveryTimeInterval).Forget();
    }

    private void HandleAdShown() => _elapsedTime = 0;
}
