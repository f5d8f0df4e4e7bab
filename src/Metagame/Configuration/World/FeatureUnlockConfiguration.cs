namespace Korrin.Common.Metagame.Configuration;

public interface IFeatureUnlockConfiguration
{
    IFeatureUnlockInfo GetFeatureUnlockInfo(FeatureName featureName);
}

public sealed class FeatureUnlockConfiguration(IGameConfigProvider gameConfigProvider) : ConfigurationFacade(gameConfigProvider), IFeatureUnlockConfiguration
{
    public IFeatureUnlockInfo GetFeatureUnlockInfo(FeatureName featureName) => Config.GetFeatureUnlockConfig(featureName);
}
