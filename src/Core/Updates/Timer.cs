namespace DefaultUtils.Timers;

/// Counts down to a date kept under its name, so it runs on while the game is closed.
public class Timer
{
    private readonly DateTimeStorageData _nextTimerTrigger;
    private readonly bool _autoRegisterNextTrigger;
    private int _delayInSeconds;

    public Timer(string timerName, int delayInSeconds, bool autoRegisterNextTrigger, bool autoStartTimer)
    {
        _nextTimerTrigger = new(timerName);
        _autoRegisterNextTrigger = autoRegisterNextTrigger;
        InitDelay(delayInSeconds);
        if (autoStartTimer)
            Start();
    }

    /// Raised when the date has come. A timer that repeats is already set anew.
    public event Action? TimerTriggerAction;

    /// Raised once a second, with the whole seconds left.
    public event Action<int>? TimerUpdateAction;

    public DateTimeStorageData TriggerDate => _nextTimerTrigger;

    /// Whole seconds left; negative when the date has passed.
    public int Seconds => (int)Left.TotalSeconds;
    public bool IsStarted => TimerManager.Instance?.IsStarted(this) ?? false;

    private TimeSpan Left => _nextTimerTrigger.Value - Clock.UtcNow;

    /// The time left in a format: {0} are hours, {1} minutes, {2} seconds. Whole days are not shown.
    public string GetFormatedTime(string format) => string.Format(format, Left.Hours, Left.Minutes, Left.Seconds);

    public void Start() => TimerManager.Register(this);

    public void Start(TimeSpan duration)
    {
        SetNextTriggerTime(Clock.UtcNow + duration);
        Start();
    }

    public void Stop() => TimerManager.Unregister(this);

    public void Tick() => SecondsToTrigger();

    /// Calls the listeners for this second, or for the end, and returns the seconds that were left.
    public int SecondsToTrigger()
    {
        var seconds = Seconds;
        if (seconds >= 1)
            TimerUpdateAction?.Invoke(seconds);
        else
            Trigger();
        return seconds;
    }

    public void SetNextTriggerTime(DateTime date) => _nextTimerTrigger.Value = date;

    /// Gives a repeating timer that was never set its first date; a kept date stays.
    public void InitDelay(int delayInSeconds)
    {
        _delayInSeconds = delayInSeconds;
        if (_autoRegisterNextTrigger && Clock.UtcNow.Year - _nextTimerTrigger.Value.Year >= 2)
            RegisterNextTriggerDate();
    }

    public void RegisterNextTriggerDate() => SetNextTriggerTime(Clock.UtcNow.AddSeconds(_delayInSeconds));

    private void Trigger()
    {
        if (_autoRegisterNextTrigger)
            RegisterNextTriggerDate();
        TimerTriggerAction?.Invoke();
        if (_autoRegisterNextTrigger)
            RegisterNextTriggerDate();
        // The seconds are read again, because a listener may have started the timer anew.
        else if (Seconds < 1)
            Stop();
    }
}
