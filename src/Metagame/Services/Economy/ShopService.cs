/*
 * Lists the shop's products by joining each offer id in the product configuration with its offer
 * from the offer service. The list is built anew on each call, and a single product is found by
 * searching it.
 */
namespace Korrin.Common.Metagame.Services;

/// What lies in the shop, in the shop's order.
public interface IShopService
{
    IReadOnlyList<ShopProduct> GetAllProducts();
    ShopProduct GetProduct(OfferId offerId);
}

public sealed class ShopService(IOfferService offerService, IShopProductConfiguration shopProductConfiguration) : IShopService
{
    public IReadOnlyList<ShopProduct> GetAllProducts() =>
        [.. shopProductConfiguration.GetAllProducts().Select(offer => new ShopProduct(offerService.Get(offer), shopProductConfiguration))];

    public ShopProduct GetProduct(OfferId offerId)
    {
        offerId.NotEmpty(nameof(offerId));
        // First throws when no product has this offer, so the id must belong to the shop's list
        // and not merely to a known offer.
        return GetAllProducts().First(product => product.OfferId == offerId);
    }
}
