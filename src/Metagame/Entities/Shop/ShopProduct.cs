/*
 * Joins an offer with the way the shop presents it: id and price come from the offer, category and
 * visuals from the shop configuration under the same id. A price counts as paid by advertisement
 * once one of its resources is an AdToken; a price that is no ResourcePrice does not.
 */
namespace Korrin.Common.Metagame.Entities;

/// An offer as it lies in the shop.
public sealed class ShopProduct
{
    private readonly Offer _offer;
    private readonly IShopProductConfiguration _shopProductConfiguration;

    public ShopProduct(Offer offer, IShopProductConfiguration shopProductConfiguration)
    {
        AssertUtils.NotNull(offer, nameof(offer));
        AssertUtils.NotNull(shopProductConfiguration, nameof(shopProductConfiguration));
        _offer = offer;
        _shopProductConfiguration = shopProductConfiguration;
    }

    public OfferId OfferId => _offer.Id;
    public IPrice Price => _offer.Price;

    /// Whether the product is paid for by watching an advertisement.
    public bool ForAd => Price is ResourcePrice price && price.Resources.Any(resource => resource is AdToken);
    public IShopCategoryInfo CategoryInfo => _shopProductConfiguration.GetCategoryInfo(OfferId);
    public IShopProductVisualInfo VisualInfo => _shopProductConfiguration.GetVisualInfo(OfferId);
}
