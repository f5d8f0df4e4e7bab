/*
 * Registers the clocks of the game: time scale, total and session playtime, and pausing of the
 * application, with TimeService as the last to be initialised.
 */
namespace Korrin.Infrastructure;

public static class TimeBindingUtility
{
    public static void BindTimeServices(Container container)
    {
        container.Bind<TimeScaleService>();
        container.Bind<DefaultTimeScaleProvider>();
        container.Bind<GlobalPlaytimeService>();
        container.Bind<SessionTimeService>();
        container.Bind<ApplicationPauseService>();
        container.Bind<TimeService>();
    }
}
