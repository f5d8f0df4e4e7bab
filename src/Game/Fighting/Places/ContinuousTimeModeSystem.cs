using R3;

namespace Korrin.World;

/// Stops the clock at an hour.
public sealed record SetAndStopTimeSignal(DateTime DateTime);

/// Sets the clock to an hour. A running clock runs on, a stopped clock stays stopped.
public sealed record SetTimeSignal(DateTime DateTime);

public sealed record ContinueTimeSignal;

/// Turns the sun by this many degrees from its usual direction; 0 turns it back.
public sealed record TurnSkySignal(float Degrees);

/// Lets the hours pass and moves sun, sky and windows with them. It starts at the hour of the player's own clock, unless the player has
/// asked for the other half of the day.
public sealed class ContinuousTimeModeSystem : SceneComponent, ITimeModeSystem
{
    private const float HoursInDay = 24;
    private const float SecondsBetweenUpdates = 1;

    private const float UsualSunrise = 6;
    private const float UsualSunset = 20;

    private static readonly Mood Morning = Mood.Dusk with { SunAzimuth = 82, SunHeight = 9 };

    /// The look of the city at each hour, for the usual day. Between two of them the light changes gradually.
    private static readonly (float Hour, Mood Mood)[] Hours =
    [
        (0, Mood.Dark),
        (4, Mood.Dark),
        (5, Morning),
        (6.2f, Mood.Day with { SunAzimuth = 108, SunHeight = 24 }),
        (12, Mood.Day with { SunAzimuth = 176, SunHeight = 48 }),
        (17, Mood.Day),
        (19.4f, Mood.Dusk),
        (21, Mood.Dark with { SunAzimuth = 122, SunHeight = 26 }),
        (HoursInDay, Mood.Dark),
    ];

    private readonly ReactiveProperty<TimeMode> _dayTimeMode = new();
    private readonly ReactiveProperty<DateTime> _currentTime = new();
    private readonly ReactiveProperty<bool> _isHeld = new();
    private ISignalBus _signalBus = null!;
    private ITimeModeProvider _timeModeProvider = null!;
    private IGameStateStorage _gameStateStorage = null!;
    private double _nextUpdate;
    private float _skyTurn;

    /// Seconds in the city for each real second.
    public float TimeMultiplier { get; init; } = 1000;
    public float SunriseHour { get; init; } = 6;
    public float SunsetHour { get; init; } = 18;

    public ReadOnlyReactiveProperty<TimeMode> DayTimeMode => _dayTimeMode;
    public ReadOnlyReactiveProperty<DateTime> CurrentTime => _currentTime;

    /// Whether the clock is stopped, as some missions need it.
    public ReadOnlyReactiveProperty<bool> IsHeld => _isHeld;
    public float CurrentHour => (float)_currentTime.Value.TimeOfDay.TotalHours % HoursInDay; // just before midnight it rounds up

    /// Night may fall after midnight. Where the sun rises and sets at the same hour, it is always day.
    public bool IsDayTime => SunriseHour == SunsetHour || HoursFrom(SunriseHour, CurrentHour) < HoursFrom(SunriseHour, SunsetHour);
    public string CurrentTimeLabel => _currentTime.Value.ToString("HH:mm", System.Globalization.CultureInfo.InvariantCulture);

    /// The share of the day or of the night that has passed.
    public float CurrentDayTimeProgress =>
        SunriseHour == SunsetHour ? 1
        : IsDayTime ? HoursFrom(SunriseHour, CurrentHour) / HoursFrom(SunriseHour, SunsetHour)
        : HoursFrom(SunsetHour, CurrentHour) / HoursFrom(SunsetHour, SunriseHour);

    [Newtonsoft.Json.JsonIgnore]
    public TimeMode ActiveTimeMode
    {
        get => _dayTimeMode.Value;
        set => _dayTimeMode.Value = value;
    }

    public void Construct(ISignalBus signalBus, ITimeModeProvider timeModeProvider, IGameStateStorage gameStateStorage)
    {
        _signalBus = signalBus;
        _timeModeProvider = timeModeProvider;
        _gameStateStorage = gameStateStorage;
    }

    /// Sets the clock to sunrise or sunset of this date.
    public void SetTimeMode(TimeMode timeMode) => UpdateCurrentTime(_currentTime.Value.Date.AddHours(FirstHour(timeMode)));

    public float FirstHour(TimeMode timeMode) => timeMode == TimeMode.Day ? SunriseHour : SunsetHour;

    public void SetPause(bool isPaused) => _isHeld.Value = isPaused;

    protected override void OnStarted()
    {
        _timeModeProvider.RegisterSystem(this);
        _signalBus.Subscribe<SetAndStopTimeSignal>(SetTimeAndStop);
        _signalBus.Subscribe<SetTimeSignal>(SetTime);
        _signalBus.Subscribe<ContinueTimeSignal>(ContinueTime);
        _signalBus.Subscribe<TurnSkySignal>(TurnSky);
        UpdateCurrentTime(Clock.UtcNow.ToLocalTime());
        if (_gameStateStorage.Get().Environment.TimeMode is { } asked && asked != ActiveTimeMode)
            SetTimeMode(asked);
    }

    protected override void OnGone()
    {
        _timeModeProvider.UnRegisterSystem(this);
        _signalBus.Unsubscribe<SetAndStopTimeSignal>(SetTimeAndStop);
        _signalBus.Unsubscribe<SetTimeSignal>(SetTime);
        _signalBus.Unsubscribe<ContinueTimeSignal>(ContinueTime);
        _signalBus.Unsubscribe<TurnSkySignal>(TurnSky);
    }

    protected override void OnFrame()
    {
        if (_isHeld.Value)
            return;
        _currentTime.Value += TimeSpan.FromSeconds(Clock.Delta * TimeMultiplier);
        if (Clock.Now >= _nextUpdate)
            UpdateCurrentTime(_currentTime.Value);
    }

    private void SetTimeAndStop(SetAndStopTimeSignal signal)
    {
        _isHeld.Value = true;
        UpdateCurrentTime(signal.DateTime);
    }

    private void SetTime(SetTimeSignal signal) => UpdateCurrentTime(signal.DateTime);

    private void ContinueTime() => _isHeld.Value = false;

    private void TurnSky(TurnSkySignal signal)
    {
        _skyTurn = signal.Degrees;
        UpdateCurrentTime(_currentTime.Value);
    }

    private static float HoursFrom(float from, float to) => (to - from + HoursInDay) % HoursInDay;

    private void UpdateCurrentTime(DateTime value)
    {
        _nextUpdate = Clock.Now + SecondsBetweenUpdates;
        _currentTime.Value = value;
        ActiveTimeMode = IsDayTime ? TimeMode.Day : TimeMode.Night;
        var (begin, end) = IsDayTime ? (UsualSunrise, UsualSunset) : (UsualSunset, UsualSunrise);
        var hour = (begin + CurrentDayTimeProgress * HoursFrom(begin, end)) % HoursInDay;
        var next = Array.FindIndex(Hours, key => key.Hour > hour);
        var from = Hours[next - 1];
        var to = Hours[next];
        var mood = Mood.Blend(from.Mood, to.Mood, (hour - from.Hour) / (to.Hour - from.Hour));
        Graphics.Air.Mood = _skyTurn == 0 ? mood : mood with { SunAzimuth = mood.SunAzimuth + _skyTurn };
    }
}
