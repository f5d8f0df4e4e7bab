namespace DefaultUtils;

/// Starts the analytics.
public interface IAnalyticsAppService
{
    bool IsInitialized { get; }
    Task Initialize();
}
