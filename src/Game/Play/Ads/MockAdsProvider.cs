namespace Korrin.Ads;

/// Shows nothing and answers every request the same way.
public sealed class MockAdsProvider(ShowAdResult showAdResult) : IAdsProvider
{
    public bool IsInitialized { get; private set; }
    public bool IsRewardedReady => showAdResult != ShowAdResult.NotReady;
    public bool IsInterstitialReady => IsRewardedReady;
    public bool IsMRECReady => IsRewardedReady;
    public bool IsAdsPlaying => false;
    public bool IsInterstitialNotReadyEnabled { get; set; }

    public void Initialize(Action<bool>? callback)
    {
        IsInitialized = showAdResult != ShowAdResult.NotInitialized;
        callback?.Invoke(IsInitialized);
    }

    public void InitializeAdNetworks() { }
    public void LoadInterstitial() { }
    public void LoadRewarded() { }
    public void LoadMREC() { }
    public void HideMREC() { }
    public void ClearInterstitialCallbacks() { }

    public ShowAdResult ShowInterstitial(AdCallbacks callbacks, InterstitialPlacementName placement) => Show(callbacks);
    public ShowAdResult ShowRewarded(AdCallbacks callbacks, RewardedPlacementName placement) => Show(callbacks);
    public ShowAdResult ShowMREC(AdCallbacks callbacks) => Show(callbacks);

    private ShowAdResult Show(AdCallbacks callbacks)
    {
        callbacks.OnPreShow?.Invoke();
        if (showAdResult == ShowAdResult.Success)
        {
            callbacks.OnShow?.Invoke("");
            callbacks.OnComplete?.Invoke("");
            callbacks.OnClose?.Invoke("");
        }
        else callbacks.OnFail?.Invoke("", showAdResult.ToString());
        return showAdResult;
    }
}
