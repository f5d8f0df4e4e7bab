namespace Korrin.Common.Metagame.Configuration;

public interface ICashIconConfiguration
{
    SpriteAssetId GetCashIcon(float amount);
}

public sealed class CashIconConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICashIconConfiguration
{
    /// The icon for an amount. The first icon is also used for smaller amounts than its own.
    public SpriteAssetId GetCashIcon(float amount)
    {
        var icons = Config.CashIconSet;
        for (var i = 1; i < icons.Count; i++)
            if (amount < icons[i].MinAmount)
                return icons[i - 1].IconId;
        return icons.Last<CashIconConfig>().IconId;
    }
}
