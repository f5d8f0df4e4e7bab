/*
 * Loads and shows three kinds of ad through Outside.Ads and turns their answers into calls of
 * AdCallbacks. The public show methods end in Show, which either reports an obstacle at once or
 * starts Play and returns Success before the ad is over. Play waits for the answer, begins loading
 * the next ad of that kind and then calls the callbacks. Initialize has to run first, since until
 * then no ad counts as ready.
 */
namespace Korrin.Ads;

/// Shows the ads of external ad services.
public sealed class MediationAdsProvider(
    IPopupProvider popupProvider,
    IGameFeaturesConfiguration features,
    IAdConfiguration adConfiguration,
    IANRWatchDogService watchDog,
    ICampaignLevelProvider campaignLevelProvider
) : IAdsProvider
{
    private const string MRECPlacement = "MREC";

    /// Seconds of game time.
    private const float BeforeNextTry = 3;

    /// <summary>
    /// Retries are kept per kind, so that one kind does not hold up another. A kind given to Load
    /// needs an entry here, or the lookup throws when its loading fails.
    /// </summary>
    private readonly Dictionary<AdKind, CoroutineContainer> _reloads = new()
    {
        [AdKind.Interstitial] = new(),
        [AdKind.Rewarded] = new(),
        [AdKind.Banner] = new(),
    };
    /// <summary>
    /// The interstitial whose answer is still wanted. Once this is null, or holds different
    /// callbacks from a later ShowInterstitial, Play drops the answer of the earlier ad.
    /// </summary>
    private AdCallbacks? _interstitialCallbacks;
    private int _notReadyInterstitialCountInARow;

    public bool IsInitialized { get; private set; }
    public bool IsRewardedReady => IsReady(AdKind.Rewarded);
    /// <summary>
    /// While the flag is set, even a loaded interstitial is reported as not ready, and
    /// ShowInterstitial takes the path for a missing ad.
    /// </summary>
    public bool IsInterstitialReady => !IsInterstitialNotReadyEnabled && IsReady(AdKind.Interstitial);
    public bool IsMRECReady => IsReady(AdKind.Banner);
    public bool IsAdsPlaying => Outside.Ads.IsShowing;
    public bool IsInterstitialNotReadyEnabled { get; set; }

    public void Initialize(Action<bool>? callback)
    {
        watchDog.Start("InitAd");
        IsInitialized = true;
        watchDog.Stop();
        // In the excluded mode nothing is loaded here; loading then waits for a later call of
        // InitializeAdNetworks or of a single load method.
        if (adConfiguration.AdsInitializationMode != AdConfig.AdInitializationMode.InitializeAtStartupAndLoadAfterMission)
            InitializeAdNetworks();
        callback?.Invoke(true);
    }

    public void InitializeAdNetworks()
    {
        LoadInterstitial();
        LoadRewarded();
        LoadMREC();
    }

    public void LoadInterstitial() => Load(AdKind.Interstitial).Forget();

    public void LoadRewarded() => Load(AdKind.Rewarded).Forget();

    public void LoadMREC() => Load(AdKind.Banner).Forget();

    public ShowAdResult ShowInterstitial(AdCallbacks callbacks, InterstitialPlacementName placement)
    {
        if (IsInitialized && !IsInterstitialReady && adConfiguration.IsNotReadyInterstitialReplacementEnabled)
        {
            // With a replacement count of 3, two misses while online go on to Show and fail with
            // NotReady, and the third goes to ShowRewarded. A miss while offline sets the count
            // back to 0.
            _notReadyInterstitialCountInARow = App.IsOnline ? _notReadyInterstitialCountInARow + 1 : 0;
            // After this many missing interstitials in a row a rewarded ad is shown instead, without a reward.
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

    /// <summary>
    /// An ad that is ready, or a load that succeeds, ends the chain. A failed load hands over to
    /// LoadAgain, which comes back here after the pause.
    /// </summary>
    private async Task Load(AdKind kind)
    {
        if (!Outside.Ads.IsReady(kind) && !await Outside.Ads.Load(kind))
            _reloads[kind].Start(LoadAgain(kind));
    }

    private Routine LoadAgain(AdKind kind)
    {
        yield return Wait.Seconds(BeforeNextTry);
        Load(kind).Forget();
    }

    private ShowAdResult Show(AdKind kind, bool isReady, string placement, AdCallbacks callbacks, Func<bool> isAwaited)
    {
        if (!IsInitialized || !isReady)
        {
            var obstacle =
                !IsInitialized ? ShowAdResult.NotInitialized
                : App.IsOnline ? ShowAdResult.NotReady
                : ShowAdResult.NoInternet;
            // The failure callback runs before the caller receives the return value, so it must
            // not rely on that value.
            callbacks.OnFail?.Invoke("", obstacle.ToString());
            return obstacle;
        }
        // An interstitial or rewarded ad that starts ends the row of misses; an MREC leaves the
        // count as it is.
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
            {
                watchDog.Start($"Show{kind}");
                HapticPlayback.IsSilent = true; // the ad has vibrations of its own
            }
            var answer = await WatchOrGiveUp();
            watchDog.Stop();
            HapticPlayback.IsSilent = false;
            cover?.Hide.Execute(null);
            // This comes before the check of isAwaited, so the next ad is loaded even if this
            // one's answer is no longer wanted.
            Load(kind).Forget();
            if (!isAwaited())
                return;
            if (answer is AdAnswer.Failed or AdAnswer.Disabled)
            {
                callbacks.OnFail?.Invoke(placement, nameof(ShowAdResult.NotDisplayed));
                return;
            }
            // A watched ad calls OnComplete and then OnClose. An answer that is neither watched
            // nor a failure calls only OnClose.
            if (answer == AdAnswer.Watched)
                callbacks.OnComplete?.Invoke(placement);
            callbacks.OnClose?.Invoke(placement);
        }

        // Gives up when the ad does not appear on the screen in time.
        async Task<AdAnswer> WatchOrGiveUp()
        {
            using var seen = new CancellationTokenSource();
            var news = new AdNews
            {
                OnDisplayed = () =>
                {
                    seen.Cancel();
                    callbacks.OnShow?.Invoke(placement);
                },
                OnPaid = payment =>
                {
                    // A payment also shows that the ad has appeared, so it ends the time limit
                    // even if OnDisplayed has not come.
                    seen.Cancel();
                    Analytics.AdWatchPaid(placement, placement, payment.Dollars, TypeOf(kind));
                    Analytics.AdRevenue(payment, placement, TypeOf(kind), campaignLevelProvider.CurrentCampaignPlusSideLevel);
                },
            };
            var showing = Outside.Ads.Show(kind, placement, news);
            // An MREC has no time limit, and an ad that has already finished or appeared needs
            // none.
            if (kind == AdKind.Banner || showing.IsCompleted || seen.IsCancellationRequested)
                return await showing;
            var late = Wait.RealSeconds((float)adConfiguration.InterstitialDisplayTimeoutInterval.TotalSeconds).Unless(seen.Token).AsTask();
            // The wait yields true only when its time has run out, and that counts as a failure.
            // If the ad appears first, cancelling seen ends the wait with false, and the ad is
            // then awaited to its end however long it runs.
            return await Task.WhenAny(showing, late) == late && await late ? AdAnswer.Failed : await showing;
        }
    }

    private static AdType TypeOf(AdKind kind) =>
        kind switch
        {
            AdKind.Interstitial => AdType.Interstitial,
            AdKind.Rewarded => AdType.Rewarded,
            _ => AdType.MREC,
        };
}
