namespace Korrin;

/// Starts the attribution service with the tokens of this build, if it has any.
public sealed class AttributionBootstrapper(AttributionEventsConfig config, IDeviceIdProvider deviceIdProvider) : IInitialize
{
    public void Initialize()
    {
        TechFunnelLogger.WriteEvent("StartAttribution.Begin");
        AttributionAnalytics.Initialize(config);
        AttributionAnalytics.SetCrashReportUser(deviceIdProvider.Get());
        TechFunnelLogger.WriteEvent("StartAttribution.End");
    }
}
