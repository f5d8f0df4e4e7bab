/*
 * Classifies the present run by the time since the stored last visit and keeps the visit counters
 * in the preferences. `InitDayType` does this once for each `Clock`, and reading a counter or
 * `CurrentDayType` triggers it if it has not happened yet. `SessionStarted` stores the first visit
 * only when none is stored, then classifies.
 */
namespace DefaultUtils;

/// Counts the days on which the player came back. Days are 24 hours since the last visit, not dates of the calendar.
public static class DailyVisit
{
    public const string FIRST_VISIT = "firstVisit";
    public const string LAST_VISIT = "lastVisit";
    public const string NUMBER_DAYS_VISITED = "numberDaysVisited";
    public const string NUMBER_DAYS_VISITED_IN_ROW = "numberDaysVisitedInARow";

    private static FrameClock? _classifiedBy;
    private static DayType _nowDayType;

    public static DayType CurrentDayType => InitDayType();

    public static DateTime FirstVisitDate
    {
        get => Date(FIRST_VISIT).Value;
        set => Date(FIRST_VISIT).Value = value;
    }
    public static DateTime LastVisitDate
    {
        get => Date(LAST_VISIT).Value;
        set => Date(LAST_VISIT).Value = value;
    }

    public static int NumberDaysVisited
    {
        get => Counted(NUMBER_DAYS_VISITED, 0);
        set => Count(NUMBER_DAYS_VISITED, value);
    }
    public static int NumberDaysVisitedInARow
    {
        get => Counted(NUMBER_DAYS_VISITED_IN_ROW, 1);
        set => Count(NUMBER_DAYS_VISITED_IN_ROW, value);
    }

    public static int NumberDaysSinceTheFirstLaunch
    {
        get
        {
            // Classifying first moves the last visit to this run, so the difference reaches up to
            // now.
            InitDayType();
            return (LastVisitDate - FirstVisitDate).Days;
        }
    }

    private static DateTime Now => Clock.UtcNow.ToLocalTime();

    public static void SessionStarted()
    {
        if (!Preferences.Has(FIRST_VISIT))
            FirstVisitDate = Now;
        InitDayType();
    }

    /// Works out the kind of day once a run; later calls return the same.
    public static DayType InitDayType()
    {
        if (ReferenceEquals(_classifiedBy, Clock))
            return _nowDayType;
        // Set before the counters are touched: `NumberDaysVisited++` reads through `Counted`,
        // which calls this method again and must return early instead of recursing.
        _classifiedBy = Clock;
        _nowDayType = DayType.Default;

        // Must be asked before `LastVisitDate` is set below, because that stores the key.
        var isFirst = !Preferences.Has(LAST_VISIT);
        // `Days` drops the part of a day: 47 hours give 1 and continue the row, 48 give 2 and
        // restart it at 1.
        var away = Now - LastVisitDate;
        LastVisitDate = Now;
        if (isFirst)
        {
            NumberDaysVisited = 1;
            NumberDaysVisitedInARow = 0;
        }
        else if (away.Days == 1)
            CountDay(DayType.DayInARow, NumberDaysVisitedInARow + 1);
        else if (away.Days > 1)
            CountDay(DayType.DaiInARowFail, 1);
        return _nowDayType;
    }

    private static void CountDay(DayType type, int inARow)
    {
        _nowDayType = type;
        NumberDaysVisited++;
        NumberDaysVisitedInARow = inARow;
    }

    private static DateTimeStorageData Date(string key) => new(key, defaultValue: Now);

    private static int Counted(string key, int fallback)
    {
        InitDayType();
        return Preferences.Secret.Get(key, fallback);
    }

    private static void Count(string key, int value) => Preferences.Secret.Set(key, value);
}
