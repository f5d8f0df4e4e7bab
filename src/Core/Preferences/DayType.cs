namespace DefaultUtils;

/// What kind of day this visit makes.
public enum DayType
{
    None,
    Default,
    DayInARow,
    DaiInARowFail,
}
