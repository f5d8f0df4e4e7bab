/*
 * Passes both playtimes on from the two services at each read and keeps no state itself.
 */
namespace Korrin.Infrastructure;

public sealed class TimeService(SessionTimeService sessionTimeService, GlobalPlaytimeService globalPlaytimeService) : ITimeService
{
    public double GlobalPlaytime => globalPlaytimeService.GlobalPlaytime;
    public int UnscaledSessionPlaytime => sessionTimeService.UnscaledSessionPlaytime;
}
