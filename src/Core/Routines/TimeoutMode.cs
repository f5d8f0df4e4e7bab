namespace DefaultUtils;

/// The clock of a time-out.
public enum TimeoutMode
{
    Realtime,
    InGameTime,
}
