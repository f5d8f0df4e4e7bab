/*
 * Registers the coroutine runner, timers, analytics, remote configuration and store review.
 * EntryPointInstaller calls it before the other installers, so these services are initialised
 * first.
 */
using DefaultUtils.Timers;

namespace Korrin.Infrastructure;

/// Binds the services outside of the game: ads, analytics, store and the like.
public static class ServicesInstaller
{
    public static void InstallBindings(Container container)
    {
        TechFunnelLogger.WriteEvent("ServicesInstaller.Begin");
        // Binds an existing instance under its interface. GameStateMachine takes it in its
        // constructor to run delayed changes of state.
        container.Bind(CoroutineRunnerRoot.Instance).Under<ICoroutineRunner>();
        container.Bind<TimerManager>();
        container.Bind<AnalyticsAppService>();
        container.Bind<AnalyticsEventService>();
        container.Bind<RemoteConfigDataService>();
        container.Bind<RateUsStateService>();
        container.Bind<StoreReviewService>();
        TechFunnelLogger.WriteEvent("ServicesInstaller.End");
    }
}
