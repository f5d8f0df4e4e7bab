namespace Korrin.Common.Metagame.Configuration;

public interface IGameFeaturesConfiguration
{
    List<string> EnabledFeatures { get; }
    List<string> DisabledFeatures { get; }
    List<MissionChainLimiter> MainQuestLimiters { get; }
    bool UseCustomInputDisableDelayForWinAnimation { get; }
    bool IsChallengesEnabled { get; }
    bool IsRingPassedEventEnabled { get; }
    bool IsWhitelistAnalyticsEnabled { get; }
    bool IsAdsScreenEnabled { get; }
    bool IsCharacterFlyEnergyEnabled { get; }
    bool ShowRewardedOnLowEnergyPress { get; }
    bool IsByTimeInterstitialEnabled { get; }
    bool IsWebSwingOnTapEnabled { get; }
    bool IsTryHeroEnabled { get; }
    bool AddBloatDataInAnalytics { get; }
    bool IsTemporaryCompanionEnabled { get; }
    bool IsHeroIntroductionEnabled { get; }
    bool IsAcceleratedStriderFallEnabled { get; }
    bool IsForceJumpRingEnabled { get; }
    bool IsSwingSpeedWindEffectEnabled { get; }
    bool IsShortMissionIntroEnabled { get; }
    bool IsOnDemandRagdollEnabled { get; }
    int DrawShapeAutocompleteDelay { get; }
}

public sealed class GameFeaturesConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IGameFeaturesConfiguration
{
    private GameFeaturesConfig Features => Config.GameFeatures;

    public List<string> EnabledFeatures => Features.EnabledFeatures;
    public List<string> DisabledFeatures => Features.DisabledFeatures;
    public List<MissionChainLimiter> MainQuestLimiters => Features.MainQuestLimiters;
    public bool UseCustomInputDisableDelayForWinAnimation => Features.UseCustomInputDisableDelayForWinAnimation;
    public bool IsChallengesEnabled => Features.IsChallengesEnabled;
    public bool IsRingPassedEventEnabled => Features.IsRingPassedEventEnabled;
    public bool IsWhitelistAnalyticsEnabled => Features.IsWhitelistAnalyticsEnabled;
    public bool IsAdsScreenEnabled => Features.IsAdsScreenEnabled;
    public bool IsCharacterFlyEnergyEnabled => Features.IsCharacterFlyEnergyEnabled;
    public bool ShowRewardedOnLowEnergyPress => Features.ShowRewardedOnLowEnergyPress;
    public bool IsByTimeInterstitialEnabled => Features.IsByTimeInterstitialEnabled;
    public bool IsIndicatorFilteringEnabled => Features.IsIndicatorFilteringEnabled;
    public bool IsWebSwingOnTapEnabled => Features.IsWebSwingOnTapEnabled;
    public bool IsTryHeroEnabled => Features.IsTryHeroEnabled;
    public bool AddBloatDataInAnalytics => Features.AddBloatDataInAnalytics;
    public bool IsTemporaryCompanionEnabled => Features.IsTemporaryCompanionEnabled;
    public bool IsHeroIntroductionEnabled => Features.IsHeroIntroductionEnabled;
    public bool IsAcceleratedStriderFallEnabled => Features.IsAcceleratedStriderFallEnabled;
    public bool IsForceJumpRingEnabled => Features.IsForceJumpRingEnabled;
    public bool IsSwingSpeedWindEffectEnabled => Features.IsSwingSpeedWindEffectEnabled;
    public bool IsShortMissionIntroEnabled => Features.IsShortMissionIntroEnabled;
    public bool IsOnDemandRagdollEnabled => Features.IsOnDemandRagdollEnabled;
    public int DrawShapeAutocompleteDelay => Features.DrawShapeAutocompleteDelay;
}
