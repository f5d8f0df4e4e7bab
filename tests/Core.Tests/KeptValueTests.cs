/*
 * Checks that stored values, timers, visit counts and remote settings outlive a restart of the
 * engine. The same in-memory store, _kept, is handed to each engine a test starts, so whatever one
 * engine writes the next can read. Restart ends the running engine and starts another at a later
 * clock time, which stands in for the player being away. Time within a run moves by Update, 60
 * frames to a second. SlowRemote plays a remote source whose answer comes when the test decides.
 */
using DefaultUtils.Timers;
using Engine.Services;
using Timer = DefaultUtils.Timers.Timer;

namespace Core.Tests;

public sealed class KeptValueTests : IDisposable
{
    /// <summary>
    /// Its initializer runs before the constructor body, so Start already finds it there.
    /// </summary>
    private readonly Values _kept = new();
    private TestEngine _engine;

    public KeptValueTests() => _engine = Start(default);

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_value_is_read_once_and_written_with_each_change()
    {
        // The default is true each time, so the false at the end can only come from the store: a
        // stored value beats the default.
        Assert.True(new BoolStorageData("on", true, true).Value);
        new BoolStorageData("on").Value = false;
        Assert.False(new BoolStorageData("on", true, true).Value);

        // Without autoSave the 7 stays inside this object, and a second reader of the same key
        // still gets its default 3 until Save is called.
        var later = new IntStorageData("level", 3, autoSave: false) { Value = 7 };
        Assert.Equal(3, new IntStorageData("level", 3).Value);
        later.Save();
        Assert.Equal(7, new IntStorageData("level", 3).Value);

        var date = new DateTimeStorageData("date");
        Assert.Equal(default, date.Value);
        date.Value = Clock.UtcNow;
        // DateTime equality ignores Kind, so the kind is compared separately; a date that came
        // back as local time would otherwise pass.
        Assert.Equal((Clock.UtcNow, DateTimeKind.Utc), (new DateTimeStorageData("date").Value, new DateTimeStorageData("date").Value.Kind));
        // Text that is no date gives the default instead of an exception.
        Preferences.Set("date", "yesterday");
        Assert.Equal(default, new DateTimeStorageData("date").Value);
    }

    [Fact]
    public void A_timer_ticks_each_second_fires_once_and_may_be_started_again_by_its_listener()
    {
        _ = new TimerManager();
        var seen = new List<int>();
        var other = new List<int>();
        var timer = new Timer("ad", 60, false, false);
        timer.TimerUpdateAction += seen.Add;
        // The listener starts the timer again only while the list holds a single 0. Without that
        // condition it would start anew at each end, and IsStarted could not be false below.
        timer.TimerTriggerAction += () =>
        {
            seen.Add(0);
            if (seen.Count(second => second == 0) == 1)
                timer.Start(TimeSpan.FromSeconds(1.5));
        };
        timer.Start(TimeSpan.FromSeconds(2.5));
        var slow = new Timer("slow", 60, true, true);
        slow.TimerUpdateAction += other.Add;
        // Five seconds are enough for both runs of the first timer, 2.5 + 1.5 = 4, and bring the
        // slow one from 60 down to 55.
        _engine.Update(60 * 5);
        Assert.Equal([2, 1, 0, 0], seen);
        Assert.False(timer.IsStarted);
        Assert.Equal([58, 57, 56, 55], other.TakeLast(4));
        Assert.Equal("00:00:55", slow.GetFormatedTime("{0:00}:{1:00}:{2:00}"));
    }

    [Fact]
    public void A_timer_goes_on_while_the_game_is_closed()
    {
        _ = new TimerManager();
        new Timer("chest", 60, false, false).Start(TimeSpan.FromMinutes(10));
        // Of the 10 minutes 4 pass between the engines, so 6 remain. The new timer finds them by
        // the name "chest" and needs no Start.
        Restart(TimeSpan.FromMinutes(4));
        _ = new TimerManager();
        Assert.Equal(6 * 60, new Timer("chest", 60, false, false).Seconds);
    }

    /// <summary>
    /// After 3 hours nothing is added. After 30 the visit counts as a second day and the row grows
    /// to 1. After 50 the day still counts, but the row is broken and stands at 1, not 0.
    /// </summary>
    [Theory]
    [InlineData(3, DayType.Default, 1, 0), InlineData(30, DayType.DayInARow, 2, 1), InlineData(50, DayType.DaiInARowFail, 2, 1)]
    public void Days_are_counted_by_visits(int hoursAway, DayType expected, int days, int inARow)
    {
        Assert.Equal(DayType.Default, DailyVisit.CurrentDayType);
        Assert.Equal((1, 0), (DailyVisit.NumberDaysVisited, DailyVisit.NumberDaysVisitedInARow));
        Restart(TimeSpan.FromHours(hoursAway));
        Assert.Equal(expected, DailyVisit.CurrentDayType);
        Assert.Equal((days, inARow), (DailyVisit.NumberDaysVisited, DailyVisit.NumberDaysVisitedInARow));
    }

    [Fact]
    public void The_start_waits_only_so_long_for_remote_values()
    {
        var remote = new SlowRemote();
        // The engine from the constructor has default outside services, so another is started,
        // with no time skipped, to bring in the slow remote.
        Restart(TimeSpan.Zero, new() { Remote = remote });
        var app = new AnalyticsAppService();
        var data = new RemoteConfigDataService(app);
        // Loading before the app service is initialized ends with a failure reason; it does not
        // throw.
        Assert.Equal("ServiceNotInitialized", _engine.Host.UpdateUntil(data.LoadData(default)).FailureReason);

        _engine.Host.UpdateUntil(app.Initialize());
        // Answer is still open here, so the load can end only by its own limit, about 5 seconds.
        var result = _engine.Host.UpdateUntil(data.LoadData(default));
        Assert.Equal((false, "RequestTimeout"), (result.IsSuccess, result.FailureReason));
        Assert.InRange(result.Duration.TotalSeconds, 4.9, 5.1);
        Assert.Equal("old", data.GetData("key"));
        // GetData shows the late answer at once, without a further LoadData.
        remote.Answer.SetResult(true);
        Assert.Equal("new", data.GetData("key"));
        Assert.True(_engine.Host.UpdateUntil(data.LoadData(default)).IsSuccess);
    }

    private void Restart(TimeSpan later, OutsideServices? outside = null)
    {
        // The time is read while the old engine still runs; the new one starts from it.
        var now = Clock.UtcNow;
        _engine.Dispose();
        _engine = Start(now + later, outside);
    }

    private TestEngine Start(DateTime at, OutsideServices? outside = null)
    {
        var settings = new HostSettings { Values = _kept, Outside = outside ?? new() };
        // A default time means that none was asked for, and the StartsAt of the settings is left
        // alone.
        return new(at == default ? settings : settings with { StartsAt = at });
    }

    private sealed class SlowRemote : IRemoteValues
    {
        public TaskCompletionSource<bool> Answer { get; } = new();

        /// <summary>
        /// Each call returns the same task, so one SetResult answers the fetch that timed out as
        /// well as later ones.
        /// </summary>
        public Task<bool> Fetch(TimeSpan maxAge) => Answer.Task;

        public string Find(string key) => Answer.Task.IsCompleted ? "new" : "old";
    }

    private sealed class Values : IValueStore
    {
        private readonly Dictionary<string, string> _values = [];

        public string? Read(string key) => _values.GetValueOrDefault(key);

        public void Clear() => _values.Clear();

        public void Write(string key, string? value)
        {
            // Writing null removes the key, so that Read gives null again as for a key never
            // written.
            if (value is null)
                _values.Remove(key);
            else
                _values[key] = value;
        }
    }
}
