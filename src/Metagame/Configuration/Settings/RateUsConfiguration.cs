namespace Korrin.Common.Metagame.Configuration;

public interface IRateUsConfiguration
{
    bool ShowOncePerSession { get; }
    bool DoNotBlockAds { get; }
    bool ShouldShowAfterLevel(int level);
}

public sealed class RateUsConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IRateUsConfiguration
{
    public bool ShowOncePerSession => Config.RateUs.ShowOncePerSession;
    public bool DoNotBlockAds => Config.RateUs.DoNotBlockAds;

    public bool ShouldShowAfterLevel(int level) => Config.RateUs.Levels.Exists(from => level >= from);
}
