namespace Korrin.Common.Metagame.Core;

/// A page of the shop.
public sealed class ShopCategoryName(string? value = "") : StringEntityId<ShopCategoryName>(value)
{
    public static readonly ShopCategoryName Recommendations = new("Recommendations");
    public static readonly ShopCategoryName SpecialOffer = new("SpecialOffer");
    public static readonly ShopCategoryName Currency = new("Currency");
}
