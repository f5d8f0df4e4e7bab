namespace Korrin.Common.Metagame.Configuration.Data;

/// Switches of the game's features. A feature in neither of the two lists counts neither as enabled nor as disabled.
public sealed class GameFeaturesConfig
{
    public bool UseCustomInputDisableDelayForWinAnimation { get; set; }
    public bool IsChallengesEnabled { get; set; }
    public bool IsRingPassedEventEnabled { get; set; }
    public bool IsWhitelistAnalyticsEnabled { get; set; }
    public bool IsAdsScreenEnabled { get; set; }
    public bool IsCharacterFlyEnergyEnabled { get; set; }
    public bool ShowRewardedOnLowEnergyPress { get; set; }
    public bool IsByTimeInterstitialEnabled { get; set; }
    public bool IsIndicatorFilteringEnabled { get; set; }

    /// Whether a tap starts a swing that lets go by itself.
    public bool IsWebSwingOnTapEnabled { get; set; }
    public bool IsTryHeroEnabled { get; set; }
    public bool AddBloatDataInAnalytics { get; set; }
    public bool IsTemporaryCompanionEnabled { get; set; }
    public bool IsHeroIntroductionEnabled { get; set; }
    public bool IsAcceleratedStriderFallEnabled { get; set; }
    public bool IsForceJumpRingEnabled { get; set; }
    public bool IsSwingSpeedWindEffectEnabled { get; set; }
    public bool IsShortMissionIntroEnabled { get; set; }
    public bool IsOnDemandRagdollEnabled { get; set; }
    public List<string> EnabledFeatures { get; set; } = [];
    public List<string> DisabledFeatures { get; set; } = [];
    public List<MissionChainLimiter> MainQuestLimiters { get; set; } = [];
    public int DrawShapeAutocompleteDelay { get; set; }
}
