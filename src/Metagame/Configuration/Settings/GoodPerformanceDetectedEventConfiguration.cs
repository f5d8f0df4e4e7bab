namespace Korrin.Common.Metagame.Configuration;

public interface IGoodPerformanceDetectedEventConfiguration
{
    int CampaignLevel { get; }

    /// In percent.
    int SlowFrameRatioMax { get; }
}

public sealed class GoodPerformanceDetectedEventConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IGoodPerformanceDetectedEventConfiguration
{
    public int CampaignLevel => Config.Analytics.GoodPerformanceDetectedEvent.CampignLevel;
    public int SlowFrameRatioMax => Config.Analytics.GoodPerformanceDetectedEvent.SlowFramRatioMax;
}
