namespace Korrin.Common.Metagame.Entities;

/// How often each event was sent.
public sealed class AnalyticEventLog
{
    private readonly AnalyticEventLogState _state;

    public AnalyticEventLog(AnalyticEventLogState state)
    {
        AssertUtils.NotNull(state, nameof(state));
        _state = state;
    }

    public void Log(string eventId) => _state.EventLog[eventId] = GetLogCountFor(eventId) + 1;

    public int GetLogCountFor(string eventId) => _state.EventLog.GetValueOrDefault(eventId);
}
