namespace Korrin.Common.Metagame.State;

public sealed class TimerState
{
    /// Universal time; the earliest date while the timer stands.
    public DateTime StartTime { get; set; }
    public TimeSpan Duration { get; set; }
}
