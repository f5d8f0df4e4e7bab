namespace Korrin.Common.Metagame.Configuration;

public sealed class AdConfiguration(IGameConfigProvider gameConfigProvider) : ConfigurationFacade(gameConfigProvider), IAdConfiguration
{
    private AdConfig Ad => Config.Ad;

    public int InterstitialEveryTimeIntervalSeconds => Ad.InterstitialEveryTimeIntervalSeconds;
    public bool InterstitialEveryTimeOnlyAtFreePlay => Ad.InterstitialEveryTimeOnlyAtFreePlay;
    public int AdWatchedNumberToTriggerAdsWatchedOptimization => Ad.AdWatchedNumberToTriggerAdsWatchedOptimization;
    public bool IsThrottlingStartsWhenGameLoaded => Ad.IsThrottlingStartsWhenGameLoaded;
    public int InterstitialDelaySecondsByGameLoaded => Ad.InterstitialDelaySecondsByGameLoaded;
    public int MRECDelaySeconds => Ad.MRECDelaySeconds;
    public TimeSpan FreePlayLandingInterstitialInterval => TimeSpan.FromSeconds(Ad.FreePlayLandingInterstitialIntervalSeconds);
    public int InactiveInterstitialIntervalSeconds => Ad.InactiveInterstitialIntervalSeconds;
    public InterstitialAvailabilityConfig InterstitialAvailability => Ad.InterstitialAvailability;
    public bool IsAdMixerEnabled => Ad.IsAdMixerEnabled;
    public bool ShowInterstitialOnStartEveryTime => Ad.ShowInterstitialOnStartEveryTime;
    public TimeSpan UserLifeToShowInterstitialOnStart => TimeSpan.FromHours(Ad.UserLifeToShowInterstitialOnStartInHours);
    public TimeSpan IntervalToShowInterstitialOnStart => TimeSpan.FromHours(Ad.IntervalInterstitialOnStartInHours);
    public TimeSpan InterstitialDisplayTimeoutInterval => TimeSpan.FromSeconds(Ad.DisplayTimeoutIntervalSeconds);
    public int InitialAdTokenAmount => Ad.InitialAdTokenAmount;
    public int InterstitialByTimeIntervalInSeconds => Ad.InterstitialByTimeIntervalInSeconds;
    public int ByTimeShowTimerIfLessSeconds => Ad.ByTimeShowTimerIfLessSeconds;
    public int NotReadyInterstitialReplacementCount => Ad.NotReadyInterstitialReplacementCount;
    public bool IsNotReadyInterstitialReplacementEnabled => Ad.IsNotReadyInterstitialReplacementEnabled;
    public MissionId? InitializeAdsAfterMission => Ad.InitializeAdsAfterMission;
    public AdConfig.AdInitializationMode AdsInitializationMode => Ad.AdsInitializationMode;

    public bool CanShowInterstitialOnScreenChange(string currentScreen, string previousScreen) =>
        Ad.ShowInterstitialOnScreenChange.Items.Exists(change =>
            change.OpenedScreen == currentScreen && change.ClosedScreen == previousScreen
        );

    public int GetInterstitialDelaySeconds(int hoursFromSaveCreation)
    {
        var cohorts = Ad.InterstitialThrottlingCohorts;
        if (cohorts.Count == 0)
            throw new ConfigurationException("InterstitialThrottlingCohorts are empty");
        // A save younger than every cohort belongs to the first one.
        return (
            cohorts.TakeWhile(cohort => cohort.HoursFromSaveCreation <= hoursFromSaveCreation).LastOrDefault() ?? cohorts[0]
        ).ThrottlingDelay;
    }

    public AdType GetMixerAdType(int adShowCount)
    {
        var cycle = Ad.MixerCycle;
        return cycle[cycle.Count == 0 ? 0 : adShowCount % cycle.Count];
    }

    public bool NeedToBeReplacedWithRewardedAd(InterstitialPlacementName placementName) =>
        Ad.ReplaceWithRewardedConfig.ReplacedPlacements.Contains(placementName);

    public bool NeedToUseToken(InterstitialPlacementName placementName) => !Ad.InterstitialPlacementsTokenIgnore.Contains(placementName);

    public bool NeedToThrottle(InterstitialPlacementName placementName) =>
        !Ad.InterstitialPlacementsThrottlingIgnore.Contains(placementName);
}
