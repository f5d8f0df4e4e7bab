namespace Korrin.Common.Metagame.Configuration.Data;

/// The free product in the shop.
public sealed class ShopAdsConfig
{
    public int CooldownMinutes { get; set; } = 5;
    public OfferId Offer { get; set; } = null!;
}

/// The free things on the heroes' screen: cakes and lessons.
public sealed class SkillScreenAdsConfig
{
    public int CooldownMinutes { get; set; } = 5;
}
