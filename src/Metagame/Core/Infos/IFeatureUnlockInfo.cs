namespace Korrin.Common.Metagame.Core;

public interface IFeatureUnlockInfo
{
    FeatureName FeatureName { get; }
    SpriteAssetId BodyIcon { get; }
    LocalizationId LocalizedHeaderTextKey { get; }
    LocalizationId LocalizedBodyTextKey { get; }
    LocalizationId LocalizedBottomTextKey { get; }
}
