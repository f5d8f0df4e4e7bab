/*
 * Listens for landings of the player's unit and asks for an interstitial if free play is on and
 * was entered at least the configured interval ago. An earlier landing is ignored, not remembered,
 * so the next chance is another landing.
 */
namespace Korrin.Ads;

/// Shows an ad when the hero lands after a while of free roaming.
public sealed class ShowInterstitialOnFreePlayLandingController(
    IPlayerProvider playerProvider,
    IFreePlayStatusProvider freePlayStatusProvider,
    IAdConfiguration adConfiguration,
    IInterstitialAdsService interstitialAdsService,
    IDateTimeProvider clock
) : INeedInitialize, IDisposable
{
    public void Initialize() => playerProvider.Subscribe<UnitLandedSignal>(Ask);

    public void Dispose() => playerProvider.Unsubscribe<UnitLandedSignal>(Ask);

    private void Ask()
    {
        if (
            freePlayStatusProvider.IsFreePlay
            && clock.UtcNow - freePlayStatusProvider.LastFreePlayEnter >= adConfiguration.FreePlayLandingInterstitialInterval
        )
            interstitialAdsService.TryShowAsync(InterstitialPlacementName.OnFreePlayLanding).Forget();
    }
}
