/*
 * Gives the cooldown of the skill screen's ads in minutes, read from the configuration at each
 * access.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface ISkillScreenAdsConfiguration
{
    int CooldownMinutes { get; }
}

public sealed class SkillScreenAdsConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ISkillScreenAdsConfiguration
{
    public int CooldownMinutes => Config.SkillScreenAds.CooldownMinutes;
}
