namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class AnalyticsConfig : Asset
{
    /// The only events that are sent while the whitelist is on.
    public List<AnalyticEventId> EventsWhitelist { get; set; } = [];
    public GoodPerformanceDetectedEventConfig GoodPerformanceDetectedEvent { get; set; } = new();

    /// When a machine is known to run the game well. Remote documents use these misspelt names.
    public sealed class GoodPerformanceDetectedEventConfig
    {
        /// Missions of the story after which the machine's performance is judged; 0: never.
        public int CampignLevel { get; set; }

        /// The highest percentage of slow pictures until then.
        public int SlowFramRatioMax { get; set; }
    }
}
