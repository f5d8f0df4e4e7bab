namespace Korrin.Common.Metagame.Core;

public interface IShopCategoryInfo
{
    ShopCategoryName CategoryName { get; }
    LocalizationId LocalizedCategoryNameKey { get; }
    SpriteAssetId ButtonIconId { get; }
}
