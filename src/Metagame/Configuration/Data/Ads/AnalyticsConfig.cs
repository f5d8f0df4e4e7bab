namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class AnalyticsConfig : Asset
{
    /// Only these are sent while the whitelist is on.
    public List<AnalyticEventId> EventsWhitelist { get; set; } = [];
}
