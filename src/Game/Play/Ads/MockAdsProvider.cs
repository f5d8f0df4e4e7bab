/*
 * Plays through the callbacks of an ad without showing one, driven by the single result given to
 * the constructor. The show methods first remove the callbacks that do not fit their kind of ad
 * and then pass the rest to Answer, which calls them before it returns. Loading, hiding and
 * clearing do nothing.
 */
namespace Korrin.Ads;

/// Answers every request for an ad at once with the same result, so that each result can be tested in the game.
public sealed class MockAdsProvider(ShowAdResult showAdResult) : IAdsProvider
{
    /// <summary>
    /// Only NotReady makes the ads look missing. With Disabled, for example, they count as ready
    /// and the failure comes when one is shown.
    /// </summary>
    private bool IsReady => showAdResult != ShowAdResult.NotReady;

    public bool IsInitialized { get; private set; }
    public bool IsRewardedReady => IsReady;
    public bool IsInterstitialReady => IsReady;
    public bool IsMRECReady => IsReady;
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

    /// <summary>
    /// Without OnComplete, a successful interstitial calls OnPreShow, OnShow and OnClose, in that
    /// order.
    /// </summary>
    public ShowAdResult ShowInterstitial(AdCallbacks callbacks, InterstitialPlacementName placement) =>
        Answer(callbacks with { OnComplete = null });

    public ShowAdResult ShowRewarded(AdCallbacks callbacks, RewardedPlacementName placement) => Answer(callbacks);

    public ShowAdResult ShowMREC(AdCallbacks callbacks) => Answer(callbacks with { OnPreShow = null, OnComplete = null });

    private ShowAdResult Answer(AdCallbacks callbacks)
    {
        callbacks.OnPreShow?.Invoke();
        if (showAdResult == ShowAdResult.Success)
        {
            callbacks.OnShow?.Invoke("");
            callbacks.OnComplete?.Invoke("");
            callbacks.OnClose?.Invoke("");
        }
        else
            callbacks.OnFail?.Invoke("", showAdResult.ToString());
        return showAdResult;
    }
}
