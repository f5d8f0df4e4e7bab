/*
 * Hands out the view settings of the daily rewards, asking the configuration at each call and
 * keeping nothing.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IDailyRewardViewConfiguration
{
    DailyRewardViewConfig Get();
}

public sealed class DailyRewardViewConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IDailyRewardViewConfiguration
{
    public DailyRewardViewConfig Get() => Config.GetDailyRewardViewConfig();
}
