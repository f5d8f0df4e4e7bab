/*
 * Passes ad requests on to Outside.Ads and keeps no state of its own. A refused request ends at
 * once in onFail; an accepted one starts the ad, and its outcome arrives through one of the three
 * callbacks.
 */
namespace Korrin.Analytics;

/// Asks the outside services each time.
public sealed class LocalAdsService : IAdsService
{
    public bool IsRewardedReady => Outside.Ads.IsReady(AdKind.Rewarded);
    public bool IsInterstitialReady => Outside.Ads.IsReady(AdKind.Interstitial);

    /// They load by themselves.
    public void LoadRewarded() { }

    public ShowAdResult TryShowRewarded(Action<string>? onComplete, Action? onClose, Action<string, string>? onFail, RewardedPlacementName placement)
    {
        // An ad on the screen counts before readiness, so ShowingAnotherAd is the answer even when
        // the next ad is ready.
        var obstacle = Outside.Ads.IsShowing ? ShowAdResult.ShowingAnotherAd : IsRewardedReady ? ShowAdResult.Success : ShowAdResult.NotReady;
        // The ad is not awaited, so Success says only that it was started; it can still end in
        // onFail.
        if (obstacle == ShowAdResult.Success) Show().Forget();
        else onFail?.Invoke("", obstacle.ToString());
        return obstacle;

        async Task Show()
        {
            var name = placement.ToString()!;
            switch (await Outside.Ads.Show(AdKind.Rewarded, name))
            {
                case AdAnswer.Watched: onComplete?.Invoke(name); break;
                case AdAnswer.Closed: onClose?.Invoke(); break;
                default: onFail?.Invoke(name, nameof(ShowAdResult.NotDisplayed)); break;
            }
        }
    }
}
