/*
 * Registers the services that watch over a running session: play status, danger, environment,
 * performance and analytics. GlobalInstaller calls it just before the missions, so these services
 * are initialised ahead of them. The class keeps no state.
 */
namespace Korrin.Session;

/// Binds the services that run during play, such as the lessons and the reports.
public static class SessionBindingUtility
{
    public static void BindSession(Container container)
    {
        container.Bind<FreePlayStatusProvider>();
        container.Bind<InactiveStatusProvider>();
        container.Bind<DangerDetectorService>();
        container.Bind<GameSessionsManager>();
        container.Bind<RateUsService>();
        container.Bind<EnvironmentController>();
        container.Bind<EnvironmentCleanupService>();
        container.Bind<CityStateSwitcherService>();
        container.Bind<PerformanceTrackingMonitor>();
        container.Bind<PerformanceFigures>();
        container.Bind<MissionBreadcrumbs>();
        container.Bind<DynamicQualityController>();
        container.Bind<ProgressionExperienceNotificationService>();
        container.Bind<ContentObtainedAnalyticsController>();
        container.Bind<SkillUnlockEffectController>();
        container.Bind<CustomCullingGroupService>();
        container.Bind<ConnectionWatch>();
        // The tracker of game events is bound by its own utility, and comes last so that it
        // follows the session services in the order of initialisation.
        GameEventsBindingUtility.BindGameEventTracker(container);
    }
}
