/*
 * Shows the advertising counters and delays in the debug panel, and lets a developer change them,
 * simulate missing ads or request real ones. Reads go straight to the services, so nothing is
 * cached here. Changes come back through two paths: service events lead to AnnounceCounts, while
 * the running countdown is announced by the refresh tied to the panel. Setting a watched count
 * goes through Watch, which records an ad without showing one. Dispose must undo the subscriptions
 * made in the constructor.
 */
using Korrin.UI;

namespace Korrin.Cheats;

public sealed class AdCheatOptions : LiveCheatOptions, IDisposable
{
    /// <summary>
    /// This text names the place in analytics events, while the services receive the CheatMenu
    /// members of their own placement enums.
    /// </summary>
    private const string Placement = "CheatMenu";

    private readonly IAdsService _adsService;
    private readonly IAdsCheatService _adsCheatService;
    private readonly IInternalStatsProvider _stats;
    private readonly IAdConfiguration _adConfiguration;
    private readonly IPopupProvider _popupProvider;
    private readonly IActivitiesCompletionTrackingCheatService _activities;
    private readonly IByTimeInterstitialCheatInfoProvider _byTime;
    private readonly IGameFeaturesConfiguration _features;
    private readonly OptionRefresh _refresh;

    public AdCheatOptions(
        IAdsService adsService,
        IAdsCheatService adsCheatService,
        IInternalStatsProvider stats,
        IAdConfiguration adConfiguration,
        IPopupProvider popupProvider,
        IActivitiesCompletionTrackingCheatService activities,
        IByTimeInterstitialCheatInfoProvider byTime,
        IGameFeaturesConfiguration features,
        DebugPanel panel
    )
    {
        _adsService = adsService;
        _adsCheatService = adsCheatService;
        _stats = stats;
        _adConfiguration = adConfiguration;
        _popupProvider = popupProvider;
        _activities = activities;
        _byTime = byTime;
        _features = features;
        // Each subscription keeps this object reachable from the service until Dispose removes it,
        // so an event added here needs its counterpart there.
        adsService.OnRewardedCompleted += AnnounceCounts;
        adsService.OnInterstitialShown += AnnounceCounts;
        adsService.OnInterstitialCompleted += AnnounceCounts;
        adsService.OnMRECCompleted += AnnounceCounts;
        activities.OnActivitiesAmountChanged += AnnounceCounts;
        // The countdown changes with time and not with an ad event, so it needs its own repeated
        // announcement.
        _refresh = new(panel, 0.5f, () => Announce(nameof(ByTimeTimer)));
    }

    [CheatOption(CheatCategory.Ad, "Session Count", -3)]
    public int SessionCount => AnalyticsSession.Count;

    [CheatOption(CheatCategory.Ad, "Throttle delay seconds", -2)]
    public int ThrottlingDelay => _adsService.InterstitialDelaySeconds;

    [CheatOption(CheatCategory.Ad, "MREC Throttle delay seconds", -1)]
    public int MRECThrottlingDelay => _adsService.MRECDelaySeconds;

    [CheatOption(CheatCategory.Ad, "Int No Fill Enabled", 4)]
    public bool IsInterstitialNoFillEnabled
    {
        get => _adsCheatService.IsInterstitialNoFillEnabled;
        set => _adsCheatService.IsInterstitialNoFillEnabled = value;
    }

    [CheatOption(CheatCategory.Ad, "Int Not Ready Enabled", 5)]
    public bool IsInterstitialNotReadyEnabled
    {
        get => _adsCheatService.IsInterstitialNotReadyEnabled;
        set => _adsCheatService.IsInterstitialNotReadyEnabled = value;
    }

    /// Setting any value counts one more ad as watched.
    [CheatOption(CheatCategory.Ad, "Int Count", 6, OnlyUp = true)]
    public int InterstitialAdWatchedCount
    {
        get => _stats.InterstitialAdWatchedCount;
        set => Watch(() => _stats.WatchInterstitialAd(InterstitialPlacementName.CheatMenu));
    }

    /// <summary>
    /// The setter does not read its value: going from 3 to 10 still calls Watch just once.
    /// </summary>
    [CheatOption(CheatCategory.Ad, "Rew Count", 7, OnlyUp = true)]
    public int RewardAdWatchedCount
    {
        get => _stats.RewardedAdWatchedCount;
        set => Watch(() => _stats.WatchRewardedAd(RewardedPlacementName.CheatMenu));
    }

    [CheatOption(CheatCategory.Ad, "All Ads Count", 8)]
    public int AdWatchedCount => _stats.AdWatchedCount;

    [CheatOption(CheatCategory.Ad, "Activity Amount", 9)]
    public int ActivityAmount => _stats.ActivityAmount;

    /// <summary>
    /// The setter applies the lower limit itself, so -5 is stored as 0 even if a caller does not
    /// heed Min.
    /// </summary>
    [CheatOption(CheatCategory.Ad, "Ad Token", 10, Min = 0, Max = int.MaxValue)]
    public int AdTokenAmount
    {
        get => _stats.AdTokenAmount;
        set => _stats.SetAdTokenAmount(Math.Max(value, 0));
    }

    /// <summary>
    /// Two digits on each side keep the width steady, so 7.5 reads "07.50", with a point in any
    /// language. While the feature is off, the text stays at "00.00".
    /// </summary>
    [CheatOption(CheatCategory.Ad, "ByTime Timer")]
    public string ByTimeTimer =>
        (_features.IsByTimeInterstitialEnabled ? _byTime.SecondsLeft : 0).ToString(
            "00.00",
            System.Globalization.CultureInfo.InvariantCulture
        );

    [CheatOption(CheatCategory.Ad, "Watch Interstitial Ad", 1)]
    public void WatchInterstitialAd()
    {
        // Without a loaded ad the press ends here, and neither success nor failure reaches
        // analytics.
        if (!_adsService.IsInterstitialReady)
            return;
        _adsService.TryShowInterstitial(
            unit => Analytics.AdWatched(unit, Placement, AdType.Interstitial),
            (unit, reason) => Analytics.AdWatchFailed(unit, Placement, AdType.Interstitial, reason),
            InterstitialPlacementName.CheatMenu
        );
    }

    [CheatOption(CheatCategory.Ad, "Watch Rewarded Ad", 2)]
    public void WatchRewardedAd()
    {
        if (!_adsService.IsRewardedReady)
            return;
        // Reported before the request, so a trigger is counted even when the ad then fails and
        // AdWatchFailed follows. The interstitial above reports only its outcome.
        Analytics.AdWatchTriggered(Placement, AdType.Rewarded, true);
        _adsService.TryShowRewarded(
            unit => Analytics.AdWatched(unit, Placement, AdType.Rewarded),
            null,
            (unit, reason) => Analytics.AdWatchFailed(unit, Placement, AdType.Rewarded, reason),
            RewardedPlacementName.CheatMenu
        );
    }

    /// <summary>
    /// Runs the command of the popup's view model instead of calling the ad service, so this method
    /// makes no readiness check and sends no analytics itself.
    /// </summary>
    [CheatOption(CheatCategory.Ad, "Watch MREC Ad", 3)]
    public void WatchMRECAd() => _popupProvider.Get<MrecAdsPopupViewModel>(asSingle: true).TryShow.Execute(null);

    public void Dispose()
    {
        _adsService.OnRewardedCompleted -= AnnounceCounts;
        _adsService.OnInterstitialShown -= AnnounceCounts;
        _adsService.OnInterstitialCompleted -= AnnounceCounts;
        _adsService.OnMRECCompleted -= AnnounceCounts;
        _activities.OnActivitiesAmountChanged -= AnnounceCounts;
        _refresh.Dispose();
    }

    /// <summary>
    /// Records one watched ad of the kind that the callback counts, then adds it to the total. The
    /// total has to be raised before the comparison, and the test is for equality so that the event
    /// marks the moment the threshold is met: with a threshold of 10 it is sent when the total
    /// reads 10, and not again at 11.
    /// </summary>
    private void Watch(Action count)
    {
        count();
        _stats.WatchAd();
        if (_stats.AdWatchedCount == _adConfiguration.AdWatchedNumberToTriggerAdsWatchedOptimization)
            Analytics.AdsWatchedOptimization();
        AnnounceCounts();
    }

    /// <summary>
    /// Announces the whole group, because one ad can change its own count, the total and more. A
    /// new option that reads these statistics has to be named here to be redrawn with them.
    /// ByTimeTimer is left to the refresh.
    /// </summary>
    private void AnnounceCounts() =>
        Announce(
            nameof(InterstitialAdWatchedCount),
            nameof(RewardAdWatchedCount),
            nameof(AdWatchedCount),
            nameof(ActivityAmount),
            nameof(AdTokenAmount)
        );
}
