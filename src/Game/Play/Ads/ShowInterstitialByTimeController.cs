/*
 * Counts real time in steps of half a second, shows the remaining seconds in a popup and asks for
 * an interstitial when none are left. An interstitial, rewarded ad or MREC shown from anywhere
 * resets the count and hides the countdown through ResetTimer. Initialize starts all this only if
 * the feature is enabled, and Dispose ends the loop through _end.
 */
namespace Korrin.Ads;

public interface IByTimeInterstitialCheatInfoProvider
{
    float SecondsLeft { get; }
}

/// Shows an ad after a countdown that the player can see.
public sealed class ShowInterstitialByTimeController(
    IGameFeaturesConfiguration gameFeaturesConfiguration,
    IAdConfiguration adConfiguration,
    IAdsService adsService,
    IInterstitialAdsService interstitialAdsService,
    IPopupProvider popupProvider,
    IGameStateStorage gameStateStorage
) : IByTimeInterstitialCheatInfoProvider, INeedInitialize, IDisposable
{
    private const float DelayInterval = 0.5f;

    private readonly CancellationTokenSource _end = new();
    private ByTimeInterstitialPopupViewModel? _viewModel;
    private float _elapsedTime;
    private bool _timerShown;

    /// <summary>
    /// This falls below zero while another ad is playing or when no ad could be shown, because only
    /// ResetTimer sets the elapsed time back.
    /// </summary>
    public float SecondsLeft => adConfiguration.InterstitialByTimeIntervalInSeconds - _elapsedTime;

    public void Initialize()
    {
        if (!gameFeaturesConfiguration.IsByTimeInterstitialEnabled)
            return;
        adsService.OnInterstitialShown += ResetTimer;
        adsService.OnRewardedShown += ResetTimer;
        adsService.OnMRECShown += ResetTimer;
        _viewModel = popupProvider.Get<ByTimeInterstitialPopupViewModel>(true);
        _viewModel.Show.Execute(null);
        Count().Forget();
    }

    public void Dispose()
    {
        _end.Cancel();
        adsService.OnInterstitialShown -= ResetTimer;
        adsService.OnRewardedShown -= ResetTimer;
        adsService.OnMRECShown -= ResetTimer;
    }

    /// Counts down to an ad. If none is shown, it tries again after every interval.
    private async Task Count()
    {
        // The wait yields false once _end is cancelled, which ends the loop.
        while (await Wait.RealSeconds(DelayInterval).Unless(_end.Token))
        {
            _elapsedTime += DelayInterval;
            // With a limit of 5 seconds, the countdown appears at 4.5 seconds left, not at exactly
            // 5.
            if (SecondsLeft < adConfiguration.ByTimeShowTimerIfLessSeconds)
                ToggleVisual(true);
            _viewModel!.SecondsLeft.Value = SecondsLeft;
            // Awaiting the ad holds the loop, so no time is counted until it is over.
            if (SecondsLeft <= 0 && !adsService.IsAdsPlaying)
                await interstitialAdsService.TryShowAsync(InterstitialPlacementName.ByTime);
        }
    }

    private void ResetTimer()
    {
        _elapsedTime = 0;
        ToggleVisual(false);
    }

    /// Shows or hides the countdown. Players with ad tokens do not see it.
    private void ToggleVisual(bool isShown)
    {
        // Hiding is never skipped. Showing is skipped if the countdown is already visible, since
        // Count asks again at every step.
        if (isShown && (_timerShown || gameStateStorage.Get().InternalStats.AdTokenAmount > 0))
            return;
        _timerShown = isShown;
        _viewModel!.ToggleVisual.Execute(isShown);
    }
}
