namespace DefaultUtils;

/// What kind of day this visit makes.
public enum DayType
{
    None,

    /// The first visit ever, or another one less than a day after the last.
    Default,

    /// The player came back after one day.
    DayInARow,

    /// The player stayed away for two days or more, so the days in a row are counted from 1 again.
    DaiInARowFail,
}
