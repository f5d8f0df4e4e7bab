namespace DefaultUtils;

/// Sends events to the analytics.
public interface IAnalyticsEventService
{
    bool IsInitialized { get; }
    void SendEvent(string eventId, IReadOnlyDictionary<string, object?>? args = null);
}
