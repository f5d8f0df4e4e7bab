/*
 * Names the offer that belongs to the shop's ads and their cooldown in minutes, both read from the
 * configuration at each access.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IShopAdsConfiguration
{
    OfferId OfferId { get; }
    int CooldownMinutes { get; }
}

public sealed class ShopAdsConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IShopAdsConfiguration
{
    public OfferId OfferId => Config.ShopAdsConfig.Offer;
    public int CooldownMinutes => Config.ShopAdsConfig.CooldownMinutes;
}
