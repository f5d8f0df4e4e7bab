/*
 * Runs one interstitial at a time and gives callers a task that ends when the ad, or the small
 * popup shown in its place, is over. TryShowAsync keeps that task in _showing, and a call made
 * while it is unfinished gets the same task. Show waits on a completion source that the ad
 * callbacks release through End, either directly or after the popup hides.
 */
namespace Korrin.Ads;

/// Shows a small ad where no full-screen ad is ready.
public sealed class InterstitialAdsService(IAdsService adsService, IPopupProvider popupProvider) : IInterstitialAdsService
{
    private Task _showing = Task.CompletedTask;

    public Task TryShowAsync(InterstitialPlacementName interstitialPlacementName)
    {
        if (_showing.IsCompleted)
            return _showing = Show(interstitialPlacementName.ToString()!, interstitialPlacementName);
        DevLogs.LogWarning($"Interstitial ad is already showing. Placement: {interstitialPlacementName}");
        return _showing;
    }

    private async Task Show(string name, InterstitialPlacementName placement)
    {
        var over = new TaskCompletionSource();
        var result = adsService.TryShowInterstitial(
            unit =>
            {
                Analytics.AdWatched(unit, name, AdType.Interstitial);
                End();
            },
            (unit, reason) =>
            {
                Analytics.AdWatchFailed(unit, name, AdType.Interstitial, reason);
                if (reason == nameof(ShowAdResult.NotReady) && adsService.IsMRECReady)
                    ShowSmallOne();
                else
                    End();
            },
            placement
        );
        // The wait is skipped for these two results, so the task ends without needing a callback
        // to release it.
        if (result is ShowAdResult.ShowingAnotherAd or ShowAdResult.Disabled)
            return;
        if (result == ShowAdResult.NotReady)
            adsService.LoadInterstitial();
        // A callback may already have run inside TryShowInterstitial; the source is then complete
        // and this passes at once.
        await over.Task;

        void ShowSmallOne()
        {
            var popup = popupProvider.Get<MrecAdsPopupViewModel>(true);
            popup.Hide.AddListener(Finish);
            popup.TryShow.Execute(null);

            void Finish(Action? _)
            {
                popup.Hide.RemoveListener(Finish);
                End();
            }
        }

        void End()
        {
            adsService.ClearInterstitialCallbacks();
            over.TrySetResult();
        }
    }
}
