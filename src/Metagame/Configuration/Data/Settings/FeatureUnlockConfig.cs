namespace Korrin.Common.Metagame.Configuration.Data;

/// The screen that presents a new feature.
public sealed class FeatureUnlockConfig : IFeatureUnlockInfo
{
    public FeatureName FeatureName { get; set; }

    /// The feature comes after so many missions of the story.
    public int CampaignLevel { get; set; }
    public SpriteAssetId BodyIcon { get; set; } = null!;
    public LocalizationId LocalizedHeaderTextKey { get; set; } = null!;
    public LocalizationId LocalizedBodyTextKey { get; set; } = null!;
    public LocalizationId LocalizedBottomTextKey { get; set; } = null!;
}

public sealed class FeatureUnlockSetConfig : ListConfigAsset<FeatureUnlockConfig>;
