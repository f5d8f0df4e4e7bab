namespace Korrin.Common.Metagame.Configuration.Data;

/// When ads may come. The age of a save is the time since that game began.
public sealed class AdConfig
{
    public AdInitializationMode AdsInitializationMode { get; set; }
    public MissionId? InitializeAdsAfterMission { get; set; }
    public bool ShowInterstitialOnStartEveryTime { get; set; }
    public int UserLifeToShowInterstitialOnStartInHours { get; set; } = 48;
    public int IntervalInterstitialOnStartInHours { get; set; } = 24;
    public int InterstitialEveryTimeIntervalSeconds { get; set; } = 31;
    public bool InterstitialEveryTimeOnlyAtFreePlay { get; set; }

    /// The least time between two interstitials, by age of the save, youngest first.
    public List<InterstitialThrottlingCohort> InterstitialThrottlingCohorts { get; set; } = [];
    public int AdWatchedNumberToTriggerAdsWatchedOptimization { get; set; } = 43;
    public bool IsThrottlingStartsWhenGameLoaded { get; set; }
    public int InterstitialDelaySecondsByGameLoaded { get; set; } = 30;
    public int MRECDelaySeconds { get; set; } = 10;
    public MediationAdConfig MediationAd { get; set; } = new();
    public InterstitialAvailabilityConfig InterstitialAvailability { get; set; } = new();
    public ShowInterstitialOnScreenChangeConfig ShowInterstitialOnScreenChange { get; set; } = new();
    public int FreePlayLandingInterstitialIntervalSeconds { get; set; }
    public int InactiveInterstitialIntervalSeconds { get; set; }
    public bool IsAdMixerEnabled { get; set; }

    /// The kinds of ads that follow one another, again and again.
    public List<AdType> MixerCycle { get; set; } = [];
    public int DisplayTimeoutIntervalSeconds { get; set; }

    /// How many interstitials are skipped at the beginning of a new game.
    public int InitialAdTokenAmount { get; set; }
    public int InterstitialByTimeIntervalInSeconds { get; set; }
    public int ByTimeShowTimerIfLessSeconds { get; set; }
    public InterstitialReplaceWithRewardedConfig ReplaceWithRewardedConfig { get; set; } = new();
    public List<InterstitialPlacementName> InterstitialPlacementsTokenIgnore { get; set; } = [];
    public List<InterstitialPlacementName> InterstitialPlacementsThrottlingIgnore { get; set; } = [];

    /// After so many interstitials that were not ready a rewarded one comes instead.
    public int NotReadyInterstitialReplacementCount { get; set; } = 2;
    public bool IsNotReadyInterstitialReplacementEnabled { get; set; }

    public enum AdInitializationMode
    {
        InitializeAndLoadAtStartup,
        InitializeAndLoadAfterMission,
        InitializeAtStartupAndLoadAfterMission,
    }
}

public enum AdType
{
    Interstitial,
    Rewarded,
    MREC,
}

public sealed class InterstitialThrottlingCohort
{
    public int HoursFromSaveCreation;

    /// Seconds.
    public int ThrottlingDelay;
}
