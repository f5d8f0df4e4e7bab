/*
 * Links features to the campaign levels that unlock them, looked up either by feature name or by
 * level.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IFeatureUnlockConfiguration
{
    IFeatureUnlockInfo GetFeatureUnlockInfo(FeatureName featureName);

    /// The feature that comes with that level of the story, if any does.
    IFeatureUnlockInfo? FindFeatureUnlockInfo(int campaignLevel);
}

public sealed class FeatureUnlockConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IFeatureUnlockConfiguration
{
    public IFeatureUnlockInfo GetFeatureUnlockInfo(FeatureName featureName) => Config.GetFeatureUnlockConfig(featureName);

    /// <summary>
    /// Matches the exact level: a feature set for 5 is not found at 6. If two share a level, the
    /// first is returned.
    /// </summary>
    public IFeatureUnlockInfo? FindFeatureUnlockInfo(int campaignLevel) =>
        Config.FeatureUnlockSet.Items.Find(feature => feature.CampaignLevel == campaignLevel);
}
