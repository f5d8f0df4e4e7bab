/*
 * Describes the products of the shop. A product has no id of its own here but goes by that of its
 * offer, which also leads to its price in IOfferConfiguration.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IShopProductConfiguration
{
    IReadOnlyList<OfferId> GetAllProducts();
    IShopCategoryInfo GetCategoryInfo(OfferId offerId);
    IShopProductVisualInfo GetVisualInfo(OfferId offerId);
}

public sealed class ShopProductConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IShopProductConfiguration
{
    public IReadOnlyList<OfferId> GetAllProducts() => Config.Shop.ShopProductSet.ConvertAll(product => product.OfferId);

    /// <summary>
    /// Takes two lookups: the offer id finds the product, then the product's CategoryName finds the
    /// category.
    /// </summary>
    public IShopCategoryInfo GetCategoryInfo(OfferId offerId) => Config.GetShopCategoryConfig(Get(offerId).CategoryName);

    public IShopProductVisualInfo GetVisualInfo(OfferId offerId) => Get(offerId).VisualConfig;

    private ShopProductConfig Get(OfferId offerId) => Config.GetShopProductConfig(offerId.NotEmpty());
}
