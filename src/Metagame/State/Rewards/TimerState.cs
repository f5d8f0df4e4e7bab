namespace Korrin.Common.Metagame.State;

public sealed class TimerState
{
    /// When the timer began, in universal time; the earliest date while it stands.
    public DateTime StartTime { get; set; }
    public TimeSpan Duration { get; set; }
}
