/*
 * Supplies frame and colour for an offer's rarity. Both choices are made by the OfferRarityConfig
 * asset; only the frame, which is an id there, is then turned into a sprite by the asset database.
 */
namespace Korrin.UI;

public interface IOfferRarityConfiguration
{
    Sprite GetFrame(OfferRarity rarity);
    Color GetColor(OfferRarity rarity);
}

public sealed class OfferRarityConfiguration(IAssetDatabase assetDatabase, OfferRarityConfig config) : IOfferRarityConfiguration
{
    public Sprite GetFrame(OfferRarity rarity) => assetDatabase.GetSprite(config.GetFrame(rarity));

    public Color GetColor(OfferRarity rarity) => config.GetColor(rarity);
}

public static class OfferRarityBindingUtility
{
    public static void BindOfferRarityConfig(Container container) => container.Bind<OfferRarityConfiguration>();
}
