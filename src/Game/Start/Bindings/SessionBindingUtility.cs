namespace Korrin.Session;

/// What watches over the game while it is played.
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
        GameEventsBindingUtility.BindGameEventTracker(container);
    }
}
