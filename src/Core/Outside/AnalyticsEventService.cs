namespace DefaultUtils;

/// Sends numbers as numbers and everything else as text. Nothing is sent before the analytics have started.
public sealed class AnalyticsEventService(IAnalyticsAppService analyticsAppService) : IAnalyticsEventService
{
    private static readonly IReadOnlyDictionary<string, object?> None = new Dictionary<string, object?>();

    public bool IsInitialized => analyticsAppService.IsInitialized;

    public void SendEvent(string eventId, IReadOnlyDictionary<string, object?>? args = null)
    {
        if (!IsInitialized)
            return;
        try
        {
            Outside.Analytics.Send(eventId, args?.ToDictionary(pair => pair.Key, pair => Simple(pair.Value)) ?? None);
        }
        catch (Exception error)
        {
            // Play does not depend on analytics, so an error is only logged.
            DevLogs.LogException(error);
        }
    }

    private static object? Simple(object? value) =>
        value switch
        {
            float number => (double)number,
            int number => (long)number,
            double or long => value,
            _ => value?.ToString() ?? "",
        };
}
