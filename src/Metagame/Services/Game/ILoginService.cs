/*
 * Keeps one login counter and the time of the last login in the saved game. GetTodayLoginCount
 * only reads the stored number, so RegisterLogin has to run first on a new day.
 */
namespace Korrin.Common.Metagame.Services;

/// Counts the logins of a day.
public interface ILoginService
{
    void RegisterLogin();
    int GetTodayLoginCount();
}

public sealed class LoginService(IGameStateStorage gameStateStorage, IDateTimeProvider dateTimeProvider) : ILoginService
{
    public void RegisterLogin()
    {
        var log = gameStateStorage.Get().LoginLog.DailyLog;
        var now = dateTimeProvider.UtcNow;
        // Only UTC dates are compared. A login at 23:59 and the next at 00:01 fall on different
        // days, so the second sets the count to 1.
        log.Count = now.Date > log.LastTimestamp.Date ? 1 : log.Count + 1;
        log.LastTimestamp = now;
        gameStateStorage.Save();
    }

    public int GetTodayLoginCount() => gameStateStorage.Get().LoginLog.DailyLog.Count;
}
