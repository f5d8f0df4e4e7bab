namespace Korrin.Common.Metagame.Core;

public interface IFeatureUnlockInfo
{
    SpriteAssetId BodyIcon { get; }
    LocalizationId LocalizedHeaderTextKey { get; }
    LocalizationId LocalizedBodyTextKey { get; }
    LocalizationId LocalizedBottomTextKey { get; }
}
