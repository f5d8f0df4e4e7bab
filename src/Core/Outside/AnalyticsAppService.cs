/*
 * Keeps the time of the first launch and passes it to the analytics as Unix seconds. Initialize
 * sets IsInitialized only after both values went through, and AnalyticsEventService sends nothing
 * until then.
 */
namespace DefaultUtils;

/// Tells the analytics when this player first started the game.
public sealed class AnalyticsAppService : IAnalyticsAppService
{
    private readonly DateTimeStorageData _firstLaunch = new("Firebase_AppFirstLaunchDate");

    public bool IsInitialized { get; private set; }

    public Task Initialize()
    {
        try
        {
            var seconds = GetOrSetAppFirstLaunch().ToUnixTimeSeconds().ToString();
            Outside.Analytics.Set("custom_first_open_time", seconds);
            Outside.Analytics.Set("custom_first_open_time_2", seconds);
            IsInitialized = true;
        }
        catch (Exception error)
        {
            // The game goes on without analytics.
            DevLogs.LogException(error);
        }
        // Reached after a caught error too, so callers must read IsInitialized to learn the
        // outcome.
        return Task.CompletedTask;
    }

    public DateTimeOffset GetOrSetAppFirstLaunch()
    {
        // A default date means none is stored yet; later calls return the first one.
        if (_firstLaunch.Value == default)
            _firstLaunch.Value = Clock.UtcNow;
        return _firstLaunch.Value;
    }
}
