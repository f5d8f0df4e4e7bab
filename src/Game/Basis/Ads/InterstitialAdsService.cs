/*
 * Lets callers await an interstitial. Show turns the callbacks of IAdsService into a task, and
 * _showing holds the latest one, so that only one request runs at a time.
 */
namespace Korrin.Ads;

/// An ad between two moments of the game, for who wants to wait until it is gone.
public interface IInterstitialAdsService
{
    /// Ends in any case.
    Task TryShowAsync(InterstitialPlacementName interstitialPlacementName);
}

public sealed class InterstitialAdsService(IAdsService adsService) : IInterstitialAdsService
{
    private Task _showing = Task.CompletedTask;

    public Task TryShowAsync(InterstitialPlacementName interstitialPlacementName)
    {
        // A call during a running request gets that request's task, and its own placement is never
        // asked for.
        if (_showing.IsCompleted) return _showing = Show(interstitialPlacementName.ToString()!, interstitialPlacementName);
        DevLogs.LogWarning($"Interstitial ad is already showing. Placement: {interstitialPlacementName}");
        return _showing;
    }

    private async Task Show(string name, InterstitialPlacementName placement)
    {
        var over = new TaskCompletionSource();
        var result = adsService.TryShowInterstitial(unit =>
        {
            Analytics.AdWatched(unit, name, AdType.Interstitial);
            End();
        }, (unit, reason) =>
        {
            Analytics.AdWatchFailed(unit, name, AdType.Interstitial, reason);
            End();
        }, placement);
        // These answers call no callback, so waiting for one would never end.
        if (result is ShowAdResult.ShowingAnotherAd or ShowAdResult.Disabled) return;
        // This loads an ad for a later request; the task still waits for onFail.
        if (result == ShowAdResult.NotReady) adsService.LoadInterstitial();
        await over.Task;

        void End()
        {
            adsService.ClearInterstitialCallbacks();
            // A second callback does no harm here, where SetResult would throw.
            over.TrySetResult();
        }
    }
}
