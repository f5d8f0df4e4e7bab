using System.Globalization;

namespace Korrin;

/// The tokens that the attribution service has issued for a build. They are kept out of the project and of all logs.
public sealed class AttributionEventsConfig : Asset
{
    public string AppToken { get; init; } = "";
    public string Watched10RewardedInFirstDayEventToken { get; init; } = "";
    public string ProductEventToken { get; init; } = "";
    public string ControlGroupEventToken { get; init; } = "";
    public string DebugTechFunnelEventToken { get; init; } = "";
}

public interface IAttributionEventsConfiguration
{
    string AppToken { get; }
    string Watched10RewardedInFirstDayEventToken { get; }
    string ProductEventToken { get; }
    string ControlGroupEventToken { get; }
    string DebugTechFunnelEventToken { get; }
}

public sealed class AttributionEventsConfiguration(AttributionEventsConfig config) : IAttributionEventsConfiguration
{
    public string AppToken => config.AppToken;
    public string Watched10RewardedInFirstDayEventToken => config.Watched10RewardedInFirstDayEventToken;
    public string ProductEventToken => config.ProductEventToken;
    public string ControlGroupEventToken => config.ControlGroupEventToken;
    public string DebugTechFunnelEventToken => config.DebugTechFunnelEventToken;
}

/// Sends events to the attribution service. Without a token for the game nothing is sent.
public static class AttributionAnalytics
{
    private static AttributionEventsConfig? _config;

    public static bool IsInitialized => _config is not null;

    /// The first configuration counts; later ones change nothing.
    public static void Initialize(AttributionEventsConfig config)
    {
        if (config.AppToken != "")
            _config ??= config;
    }

    public static void TrackEvent(string eventToken, IReadOnlyDictionary<string, object?>? parameters = null)
    {
        if (!IsInitialized)
            return;
        var fields = parameters?.ToDictionary(
            entry => entry.Key,
            entry => (object?)Convert.ToString(entry.Value, CultureInfo.InvariantCulture)
        );
        Outside.Attribution.Send(eventToken, fields ?? []);
    }

    public static void TrackAdRevenue(AdPayment payment, string placement, AdType adType, int level) =>
        TrackEvent(
            "AdRevenue",
            new Dictionary<string, object?>
            {
                ["Source"] = payment.Platform,
                ["Revenue"] = payment.Dollars,
                ["Currency"] = "USD",
                ["Network"] = payment.Network,
                ["Unit"] = payment.Unit,
                ["Placement"] = placement,
                ["AdType"] = adType,
                ["Level"] = level,
            }
        );

    /// Crash reports name the installation that they come from. An empty id is ignored.
    public static void SetCrashReportUser(string id)
    {
        if (id != "")
            CrashReportUtility.AddMetadata("User", "Id", id);
    }

    public static void TrackProductEvent(IReadOnlyDictionary<string, object?> parameters)
    {
        if (_config is { } config)
            TrackEvent(config.ProductEventToken, parameters);
    }
}
