namespace Korrin.Common.Metagame.Configuration;

public interface IAdConfiguration
{
    int InterstitialEveryTimeIntervalSeconds { get; }
    bool InterstitialEveryTimeOnlyAtFreePlay { get; }
    int AdWatchedNumberToTriggerAdsWatchedOptimization { get; }
    bool IsThrottlingStartsWhenGameLoaded { get; }
    int InterstitialDelaySecondsByGameLoaded { get; }
    int MRECDelaySeconds { get; }
    bool CanShowInterstitialOnScreenChange(string currentScreen, string previousScreen);
    TimeSpan FreePlayLandingInterstitialInterval { get; }
    int InactiveInterstitialIntervalSeconds { get; }
    InterstitialAvailabilityConfig InterstitialAvailability { get; }
    bool IsAdMixerEnabled { get; }

    /// The least time between two interstitials, for a save of that age.
    int GetInterstitialDelaySeconds(int hoursFromSaveCreation);
    bool ShowInterstitialOnStartEveryTime { get; }
    TimeSpan UserLifeToShowInterstitialOnStart { get; }
    TimeSpan IntervalToShowInterstitialOnStart { get; }
    AdType GetMixerAdType(int adShowCount);
    TimeSpan InterstitialDisplayTimeoutInterval { get; }
    int InitialAdTokenAmount { get; }
    int InterstitialByTimeIntervalInSeconds { get; }
    int ByTimeShowTimerIfLessSeconds { get; }
    int NotReadyInterstitialReplacementCount { get; }
    bool IsNotReadyInterstitialReplacementEnabled { get; }
    MissionId? InitializeAdsAfterMission { get; }
    AdConfig.AdInitializationMode AdsInitializationMode { get; }
    bool NeedToBeReplacedWithRewardedAd(InterstitialPlacementName placementName);
    bool NeedToUseToken(InterstitialPlacementName placementName);
    bool NeedToThrottle(InterstitialPlacementName placementName);
}
