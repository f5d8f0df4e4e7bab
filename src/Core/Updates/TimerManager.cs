namespace DefaultUtils.Timers;

/// Ticks every started timer once a second of real time.
public sealed class TimerManager : IInitialize
{
    private readonly List<Timer> _timers = [];
    private readonly CoroutineContainer _timerRoutine = new();
    private int _next;

    /// The manager that was made last is the game's.
    public TimerManager() => Instance = this;

    public static TimerManager? Instance { get; private set; }

    /// Does nothing: a manager is ready when it is made.
    public void Initialize() { }

    public static void Register(Timer? t)
    {
        if (t is not null)
            Instance?.RegisterTimer(t);
    }

    public static void Unregister(Timer? t)
    {
        if (t is not null)
            Instance?.UnregisterTimer(t);
    }

    public bool IsStarted(Timer? t) => t is not null && _timers.Contains(t);

    public void RegisterTimer(Timer t)
    {
        if (!_timers.Contains(t))
            _timers.Add(t);
        if (_timers.Count == 1)
            _timerRoutine.Start(Ticker());
    }

    public void UnregisterTimer(Timer t)
    {
        var index = _timers.IndexOf(t);
        if (index < 0)
            return;
        _timers.RemoveAt(index);
        if (index < _next)
            _next--;
        if (_timers.Count == 0)
            _timerRoutine.Stop();
    }

    private Routine Ticker()
    {
        while (_timers.Count > 0)
        {
            // The position is a field, so that timers which leave during the pass do not hide the ones behind them.
            for (_next = 0; _next < _timers.Count; )
                Tick(_timers[_next++]);
            yield return Wait.RealSeconds(1);
        }
    }

    private static void Tick(Timer timer)
    {
        try
        {
            timer.Tick();
        }
        catch (Exception error)
        {
            // A listener that fails must not stop the other timers.
            Log.Error(error, timer);
        }
    }
}
