/*
 * Begins the analytics session, then registers the analytics services with the container. The
 * method is thus more than a list of bindings: calling it twice would also start the session
 * twice.
 */
namespace Korrin;

public static class AnalyticsBindingUtility
{
    public static void BindAnalytics(Container container)
    {
        // This call and the next take effect at once, before any of the services below is bound.
        AnalyticsSession.Begin();
        DailyVisit.SessionStarted();
        container.Bind<UserSampleService>();
        container.Bind<ProductEventFilter>();
        container.Bind<AttributionEventsConfiguration>();
        container.Bind<AttributionBootstrapper>();
        container.Bind<VessikAnalyticProvider>();
        container.Bind<GadgetsAnalyticProvider>();
        container.Bind<CrashReportMetadataService>();
        container.Bind<AnalyticsSnapshot>();
        container.Bind<Analytics>();
        container.Bind<DailyRewardsAnalyticsHandler>();
        container.Bind<BattlePassAnalyticsHandler>();
    }
}
