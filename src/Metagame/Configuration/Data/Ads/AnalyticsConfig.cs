namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class AnalyticsConfig : Asset
{
    public GoodPerformanceDetectedEventConfig GoodPerformanceDetectedEvent { get; set; } = new();
    public int DesiredFirstSessionPlayTimeInSeconds { get; set; } = 1000;
    /// Only these are sent while the whitelist is on.
    public List<AnalyticEventId> EventsWhitelist { get; set; } = [];

    public sealed class GoodPerformanceDetectedEventConfig
    {
        public int CampignLevel { get; set; }
        public int SlowFramRatioMax { get; set; }
    }
}
