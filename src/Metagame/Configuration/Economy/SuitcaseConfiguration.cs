/*
 * Finds the settings of a suitcase by its rarity, which serves as the key in place of an id.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface ISuitcaseConfiguration
{
    ISuitcaseInfo GetInfo(Rarity suitcaseRarity);
}

public sealed class SuitcaseConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ISuitcaseConfiguration
{
    public ISuitcaseInfo GetInfo(Rarity suitcaseRarity) => Config.GetSuitcaseConfig(suitcaseRarity);
}
