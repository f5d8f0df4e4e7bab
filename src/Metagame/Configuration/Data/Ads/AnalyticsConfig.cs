namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class AnalyticsConfig : Asset
{
    /// The only events that are sent while the whitelist is on.
    public List<AnalyticEventId> EventsWhitelist { get; set; } = [];
}
