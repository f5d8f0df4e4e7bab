/*
 * Counts real time while the player is inactive and asks for an interstitial each time the
 * configured interval has passed. A change of status to inactive starts the count from zero, and a
 * change to active stops it. Dispose unsubscribes and stops a running count.
 */
namespace Korrin.Ads;

/// Shows an ad when the player has given no input for a while.
public sealed class ShowInactiveInterstitialController(
    IInactiveStatusProvider inactiveStatusProvider,
    IAdConfiguration adConfiguration,
    IAdsService adsService,
    IInterstitialAdsService interstitialAdsService
) : INeedInitialize, IDisposable
{
    private readonly CoroutineContainer _timerContainer = new();

    public void Initialize() => inactiveStatusProvider.OnStatusChanged += Follow;

    public void Dispose()
    {
        inactiveStatusProvider.OnStatusChanged -= Follow;
        _timerContainer.Stop();
    }

    private void Follow(bool isInactive)
    {
        if (isInactive)
            _timerContainer.Start(Count());
        else
            _timerContainer.Stop();
    }

    private Routine Count()
    {
        var timer = 0f;
        var longest = adConfiguration.InactiveInterstitialIntervalSeconds;
        if (longest <= 0)
            yield break; // the configuration wants none
        while (true)
        {
            // Time during an ad does not count. The clamp lets one very long frame add no more
            // than LongestFrame, so a stall cannot bring up an ad by itself.
            if (!adsService.IsAdsPlaying)
                timer += Math.Clamp(Clock.RealDelta, 0, Clock.LongestFrame);
            if (timer > longest)
            {
                interstitialAdsService.TryShowAsync(InterstitialPlacementName.Inactive).Forget();
                timer = 0;
            }
            yield return Wait.Frame;
        }
    }
}
