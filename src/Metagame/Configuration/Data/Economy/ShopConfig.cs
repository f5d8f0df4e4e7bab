/*
 * Splits the shop into categories and products, which are joined by CategoryName. GameConfig
 * searches either list from the start, so the order matters if a name or an offer occurs twice.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class ShopConfig : Asset
{
    public List<ShopCategoryConfig> ShopCategorySet { get; set; } = [];
    public List<ShopProductConfig> ShopProductSet { get; set; } = [];
}

public sealed class ShopCategoryConfig : IShopCategoryInfo
{
    public ShopCategoryName CategoryName { get; set; } = null!;
    public LocalizationId LocalizedCategoryNameKey { get; set; } = null!;
    public SpriteAssetId ButtonIconId { get; set; } = null!;
}

public sealed class ShopProductConfig(ShopCategoryName categoryName, AbstractShopProductVisualConfig visualConfig, OfferId offerId)
{
    public ShopCategoryName CategoryName { get; set; } = categoryName;
    /// <summary>
    /// Only the id is held; GameConfig.GetOfferConfig leads on to the price and the content pack.
    /// </summary>
    public OfferId OfferId { get; set; } = offerId;
    public AbstractShopProductVisualConfig VisualConfig { get; set; } = visualConfig;
}
