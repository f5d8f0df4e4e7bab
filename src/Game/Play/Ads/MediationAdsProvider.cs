namespace Korrin.Ads;

/// Shows what the outside services have.
public sealed class MediationAdsProvider(
    IPopupProvider popupProvider,
    IGameFeaturesConfiguration features,
    IAdConfiguration adConfiguration,
    IANRWatchDogService watchDog
) : IAdsProvider
{
    private const string MRECPlacement = "MREC";

    private AdCallbacks? _interstitialCallbacks;
    private int _notReadyInterstitialCountInARow;

    public bool IsInitialized { get; private set; }
    public bool IsRewardedReady => IsReady(AdKind.Rewarded);
    public bool IsInterstitialReady => !IsInterstitialNotReadyEnabled && IsReady(AdKind.Interstitial);
    public bool IsMRECReady => IsReady(AdKind.Banner);
    public bool IsAdsPlaying => Outside.Ads.IsShowing;
    public bool IsInterstitialNotReadyEnabled { get; set; }

    public void Initialize(Action<bool>? callback)
    {
        watchDog.Start("InitAd");
        IsInitialized = true;
        watchDog.Stop();
        callback?.Invoke(true);
    }

    // Nothing to do: the networks load by themselves.
    public void InitializeAdNetworks() { }

    public void LoadInterstitial() { }

    public void LoadRewarded() { }

    public void LoadMREC() { }

    public ShowAdResult ShowInterstitial(AdCallbacks callbacks, InterstitialPlacementName placement)
    {
        if (IsInitialized && !IsInterstitialReady && adConfiguration.IsNotReadyInterstitialReplacementEnabled)
        {
            _notReadyInterstitialCountInARow = App.IsOnline ? _notReadyInterstitialCountInARow + 1 : 0;
            // After so many missing ads in a row a rewarded one takes their place, for which nobody is rewarded.
            if (_notReadyInterstitialCountInARow == adConfiguration.NotReadyInterstitialReplacementCount)
                return ShowRewarded(callbacks with { OnComplete = null }, new(placement.ToString()!));
        }
        _interstitialCallbacks = callbacks;
        return Show(AdKind.Interstitial, IsInterstitialReady, placement.ToString()!, callbacks, () => _interstitialCallbacks == callbacks);
    }

    public void ClearInterstitialCallbacks() => _interstitialCallbacks = null;

    public ShowAdResult ShowRewarded(AdCallbacks callbacks, RewardedPlacementName placement) =>
        Show(AdKind.Rewarded, IsRewardedReady, placement.ToString()!, callbacks, () => true);

    public ShowAdResult ShowMREC(AdCallbacks callbacks) => Show(AdKind.Banner, IsMRECReady, MRECPlacement, callbacks, () => true);

    public void HideMREC() => Outside.Ads.HideBanner();

    private bool IsReady(AdKind kind) => IsInitialized && Outside.Ads.IsReady(kind);

    private ShowAdResult Show(AdKind kind, bool isReady, string placement, AdCallbacks callbacks, Func<bool> isAwaited)
    {
        if (!IsInitialized || !isReady)
        {
            var obstacle =
                !IsInitialized ? ShowAdResult.NotInitialized
                : App.IsOnline ? ShowAdResult.NotReady
                : ShowAdResult.NoInternet;
            callbacks.OnFail?.Invoke("", obstacle.ToString());
            return obstacle;
        }
        if (kind != AdKind.Banner)
            _notReadyInterstitialCountInARow = 0;
        callbacks.OnPreShow?.Invoke();
        Play().Forget();
        return ShowAdResult.Success;

        async Task Play()
        {
            var cover = kind != AdKind.Banner && features.IsAdsScreenEnabled ? popupProvider.Get<AdsPopupViewModel>(true) : null;
            cover?.TryShow.Execute(null);
            if (kind != AdKind.Banner)
                watchDog.Start($"Show{kind}");
            var showing = Outside.Ads.Show(kind, placement);
            callbacks.OnShow?.Invoke(placement);
            var answer = await showing;
            watchDog.Stop();
            cover?.Hide.Execute(null);
            if (!isAwaited())
                return;
            if (answer is AdAnswer.Failed or AdAnswer.Disabled)
            {
                callbacks.OnFail?.Invoke(placement, nameof(ShowAdResult.NotDisplayed));
                return;
            }
            if (answer == AdAnswer.Watched)
                callbacks.OnComplete?.Invoke(placement);
            callbacks.OnClose?.Invoke(placement);
        }
    }
}
