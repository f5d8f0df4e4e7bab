namespace Korrin.Ads;

/// The rules about ads: when an ad may be shown, which kind is used for a request, and what is recorded about it.
public sealed class AdsService(
    IGameService gameService,
    IAdsProvider adsProvider,
    IInternalStatsProvider internalStats,
    IAdConfiguration adConfiguration,
    ICampaignLevelProvider campaignLevelProvider,
    IMusicManager musicManager,
    IPlayerInBattleStatusProvider battleStatus,
    ITriggerableActionsQueueController triggerableActions
) : IAdsService, IAdsCheatService
{
    /// The name of the placement for ads that are shown while the player is inactive.
    private const string InactivePlacement = "Inactive";
    private const int InactiveShowsToReport = 3;
    private const int RewardedShowsToReport = 10;
    private static readonly TimeSpan InactivityWindow = TimeSpan.FromHours(72);

    private double _lastAdsShowTime = double.MinValue;
    private double _lastMRECAdsShowTime = double.MinValue;
    private bool _isMusicEnabled;
    private int _adShowCount;

    public event Action? OnRewardedShown;
    public event Action? OnRewardedCompleted;
    public event Action? OnInterstitialShown;
    public event Action? OnInterstitialCompleted;
    public event Action? OnMRECShown;
    public event Action? OnMRECCompleted;

    public bool IsInitialized => adsProvider.IsInitialized;
    public bool IsAdsPlaying => adsProvider.IsAdsPlaying;
    public int InterstitialDelaySeconds { get; private set; }
    public int MRECDelaySeconds { get; private set; }
    public bool IsRewardedReady => adsProvider.IsRewardedReady;
    public bool IsInterstitialReady => adsProvider.IsInterstitialReady;
    public bool IsMRECReady => adsProvider.IsMRECReady;
    public bool IsInterstitialNoFillEnabled { get; set; }
    public bool IsInterstitialNotReadyEnabled
    {
        get => adsProvider.IsInterstitialNotReadyEnabled;
        set => adsProvider.IsInterstitialNotReadyEnabled = value;
    }
    public bool IsInterstitialThrottled => Clock.RealNow <= _lastAdsShowTime + InterstitialDelaySeconds;
    public bool IsMRECThrottled => Clock.RealNow <= _lastMRECAdsShowTime + MRECDelaySeconds;

    public void Initialize(Action<bool>? callback)
    {
        adsProvider.Initialize(isSuccess =>
        {
            callback?.Invoke(isSuccess);
            if (isSuccess)
                triggerableActions.TriggerAsyncAndForget(TriggerableActionTriggerType.AdsInitialized);
        });
        InterstitialDelaySeconds = adConfiguration.GetInterstitialDelaySeconds(
            (int)Math.Ceiling(gameService.TimeSinceGameCreated.TotalHours)
        );
        MRECDelaySeconds = adConfiguration.MRECDelaySeconds;
    }

    public void InitializeAdNetworks() => adsProvider.InitializeAdNetworks();

    public void LoadInterstitial() => adsProvider.LoadInterstitial();

    public void ClearInterstitialCallbacks() => adsProvider.ClearInterstitialCallbacks();

    public void LoadRewarded() => adsProvider.LoadRewarded();

    public void LoadMREC() => adsProvider.LoadMREC();

    public void HideMREC() => adsProvider.HideMREC();

    public bool CanShowInterstitial() => internalStats.AdTokenAmount == 0 && !IsInterstitialThrottled;

    public ShowAdResult TryShowInterstitial(
        Action<string>? onClose,
        Action<string, string>? onFail,
        InterstitialPlacementName placement,
        bool isRewardedAdMode
    )
    {
        if (!isRewardedAdMode && !IsAvailable(placement))
            return ShowAdResult.Disabled;
        if (IsAdsPlaying)
            return ShowAdResult.ShowingAnotherAd;
        if (internalStats.AdTokenAmount >= 1 && !IsInterstitialThrottled && adConfiguration.NeedToUseToken(placement))
        {
            UseToken(placement);
            return ShowAdResult.Disabled;
        }
        Analytics.AdWatchTriggered(placement.ToString()!, AdType.Interstitial, IsInterstitialReady);
        var obstacle =
            !App.IsOnline ? ShowAdResult.NoInternet
            : !isRewardedAdMode && IsInterstitialThrottled && adConfiguration.NeedToThrottle(placement) ? ShowAdResult.Throttled
            : IsInterstitialNoFillEnabled ? ShowAdResult.NotReady
            : ShowAdResult.Success;
        if (obstacle == ShowAdResult.Success)
            return Serve(onClose, onFail, placement);
        onFail?.Invoke("", obstacle.ToString());
        return obstacle;
    }

    public ShowAdResult TryShowRewarded(
        Action<string>? onComplete,
        Action? onClose,
        Action<string, string>? onFail,
        RewardedPlacementName placement
    ) =>
        !adConfiguration.IsAdMixerEnabled
            ? ShowRewarded(onComplete, _ => onClose?.Invoke(), onFail, placement)
            : adConfiguration.GetMixerAdType(_adShowCount) switch
            {
                AdType.Rewarded => ShowRewarded(onComplete, _ => onClose?.Invoke(), onFail, placement),
                AdType.Interstitial => ShowInterstitial(
                    unit =>
                    {
                        onComplete?.Invoke(unit);
                        onClose?.Invoke();
                    },
                    onFail,
                    new((string?)placement)
                ),
                var type => throw new NotImplementedException($"The mixer of ads names {type}, which serves nobody."),
            };

    public void ThrottleInterstitial(ThrottleReason reason)
    {
        if (reason == ThrottleReason.ThrottleByRewardedScreen)
            return;
        _lastAdsShowTime = Clock.RealNow;
        if (reason == ThrottleReason.ThrottleByGameLoaded && adConfiguration.IsThrottlingStartsWhenGameLoaded)
            _lastAdsShowTime += adConfiguration.InterstitialDelaySecondsByGameLoaded - InterstitialDelaySeconds;
    }

    public ShowAdResult TryShowMREC(Action<string>? onShow, Action<string>? onClose, Action<string, string>? onFail)
    {
        if (IsMRECThrottled)
        {
            onFail?.Invoke("", nameof(ShowAdResult.Throttled));
            return ShowAdResult.Throttled;
        }
        return adsProvider.ShowMREC(
            new()
            {
                OnFail = onFail,
                OnShow = unit =>
                {
                    Mute();
                    _adShowCount++;
                    _lastMRECAdsShowTime = Clock.RealNow;
                    onShow?.Invoke(unit);
                    OnMRECShown?.Invoke();
                    CrashReportUtility.LeaveBreadcrumb("MREC was shown, MREC adUnitId: " + unit);
                },
                OnClose = unit =>
                {
                    _lastMRECAdsShowTime = Clock.RealNow;
                    Unmute();
                    CountWatchedAd();
                    onClose?.Invoke(unit);
                    CrashReportUtility.LeaveBreadcrumb("MREC was closed, MREC adUnitId: " + unit);
                    OnMRECCompleted?.Invoke();
                },
            }
        );
    }

    private bool IsAvailable(InterstitialPlacementName placement)
    {
        var rule = adConfiguration.InterstitialAvailability;
        var exception = rule.PlacementOverrides.FirstOrDefault(entry => entry.PlacementName == placement);
        return campaignLevelProvider.CurrentLevel >= (exception?.CampaignLevelRequired ?? rule.CampaignLevelRequired)
            && (!battleStatus.IsInBattle.CurrentValue || (exception?.ShowInBattle ?? rule.ShowInBattle));
    }

    /// Uses an ad token of the player: the ad is skipped and counts as shown.
    private void UseToken(InterstitialPlacementName placement)
    {
        internalStats.DecrementAdTokenAmount();
        Throttle();
        _adShowCount++;
        OnInterstitialShown?.Invoke();
        internalStats.WriteLastInterstitialShowTime(placement);
        Analytics.AdTokenUsed(placement.ToString()!);
    }

    private ShowAdResult Serve(Action<string>? onClose, Action<string, string>? onFail, InterstitialPlacementName placement)
    {
        var type =
            adConfiguration.IsAdMixerEnabled ? adConfiguration.GetMixerAdType(_adShowCount)
            : adConfiguration.NeedToBeReplacedWithRewardedAd(placement) ? AdType.Rewarded
            : AdType.Interstitial;
        if (type == AdType.Interstitial)
            return ShowInterstitial(onClose, onFail, placement);
        if (type != AdType.Rewarded)
            throw new NotImplementedException($"The mixer of ads names {type}, which serves nobody.");

        var isTold = false;
        return ShowRewarded(Tell, Tell, onFail, new((string?)placement));

        void Tell(string unit)
        {
            if (isTold)
                return;
            isTold = true;
            onClose?.Invoke(unit);
        }
    }

    private ShowAdResult ShowInterstitial(Action<string>? onClose, Action<string, string>? onFail, InterstitialPlacementName placement) =>
        adsProvider.ShowInterstitial(
            new()
            {
                OnFail = onFail,
                OnPreShow = Throttle,
                OnShow = unit =>
                {
                    BeginShow();
                    OnInterstitialShown?.Invoke();
                    internalStats.WriteLastInterstitialShowTime(placement);
                    CrashReportUtility.LeaveBreadcrumb(
                        $"Interstitial was shown, interstitial adUnitId: {unit}, interstitial placement: {placement}"
                    );
                },
                OnClose = unit =>
                {
                    internalStats.WatchInterstitialAd(placement);
                    ReportInactivity(
                        placement.ToString()!,
                        internalStats.TryGetInterstitialShowCount(placement, out var count) ? count : 0
                    );
                    Unmute();
                    Throttle();
                    CountWatchedAd();
                    onClose?.Invoke(unit);
                    CrashReportUtility.LeaveBreadcrumb(
                        $"Interstitial was closed, interstitial adUnitId: {unit}, interstitial placement: {placement}"
                    );
                    OnInterstitialCompleted?.Invoke();
                },
            },
            placement
        );

    private ShowAdResult ShowRewarded(
        Action<string>? onComplete,
        Action<string>? onClose,
        Action<string, string>? onFail,
        RewardedPlacementName placement
    ) =>
        adsProvider.ShowRewarded(
            new()
            {
                OnFail = onFail,
                OnPreShow = Throttle,
                OnShow = unit =>
                {
                    BeginShow();
                    CrashReportUtility.LeaveBreadcrumb("Rewarded was shown, reward adUnitId: " + unit);
                    OnRewardedShown?.Invoke();
                },
                OnComplete = unit =>
                {
                    internalStats.WatchRewardedAd(placement);
                    ReportInactivity(placement.ToString()!, internalStats.TryGetRewardedShowCount(placement, out var count) ? count : 0);
                    if (
                        gameService.TimeSinceGameCreated <= TimeSpan.FromDays(1)
                        && internalStats.RewardedAdWatchedCount == RewardedShowsToReport
                    )
                        Analytics.Watched10RewardedAdsInFirstDay();
                    CountWatchedAd();
                    onComplete?.Invoke(unit);
                    CrashReportUtility.LeaveBreadcrumb("Rewarded was completed, reward adUnitId: " + unit);
                    OnRewardedCompleted?.Invoke();
                },
                OnClose = unit =>
                {
                    Unmute();
                    Throttle();
                    onClose?.Invoke(unit);
                },
            },
            placement
        );

    private void BeginShow()
    {
        Mute();
        Throttle();
        _adShowCount++;
    }

    private void Throttle() => _lastAdsShowTime = Clock.RealNow;

    private void Mute()
    {
        _isMusicEnabled = musicManager.Enabled;
        musicManager.IsMuted = true;
    }

    private void Unmute()
    {
        if (_isMusicEnabled)
            musicManager.IsMuted = false;
    }

    private void CountWatchedAd()
    {
        internalStats.WatchAd();
        if (internalStats.AdWatchedCount == adConfiguration.AdWatchedNumberToTriggerAdsWatchedOptimization)
            Analytics.AdsWatchedOptimization();
    }

    private void ReportInactivity(string placement, int count)
    {
        if (placement == InactivePlacement && count == InactiveShowsToReport && gameService.TimeSinceGameCreated <= InactivityWindow)
            Analytics.PlayerHasBeenInactive3TimesIn72Hours();
    }
}
