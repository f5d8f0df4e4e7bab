namespace Korrin.Common.Metagame.State;

public sealed class LoginLogState
{
    /// The logins of the latest day.
    public LogEntry DailyLog { get; set; } = new();
}
