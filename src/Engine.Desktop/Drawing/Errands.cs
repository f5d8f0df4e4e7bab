namespace Engine.Desktop.Drawing;

/// What the driver has to do before the first picture of the world: another thread sees to it with the window's own context while the
/// game's thread loads. This works only on X; elsewhere the first pictures take longer.
internal static class Errands
{
    private static readonly List<Action> Waiting = [];
    private static (nint Display, nint Target, nint Context) _window;
    private static Thread? _runner;
    private static bool _isStopping;
    private static bool _isIdle;
    private static Exception? _fault;

    public static bool AreDone
    {
        get
        {
            lock (Waiting)
                return _runner is null || _isIdle;
        }
    }

    /// Hands an errand over, and the window's context with it: the caller, which is the window's own thread, draws nothing until `Stop`.
    /// False on a system that can run no errands.
    public static bool Add(Action errand, bool isUrgent = false)
    {
        lock (Waiting)
        {
            Waiting.Insert(isUrgent ? 0 : Waiting.Count, errand);
            if (_runner is not null && !_isIdle)
                return true;
        }
        Stop();
        if (SpareContext.FormatOfWindow() is null)
        {
            Waiting.Clear();
            return false;
        }
        _window = (Glx.CurrentDisplay(), Glx.CurrentDrawable(), Glx.CurrentContext());
        _isStopping = _isIdle = false;
        Glx.MakeCurrent(_window.Display, 0, 0, 0);
        _runner = new(Run) { IsBackground = true, Name = "Errands" };
        _runner.Start();
        return true;
    }

    /// Takes the window's context back once the present errand is done. The
    /// other errands go on after the next `Add`, unless stopped for good.
    public static void Stop(bool forGood = false)
    {
        if (_runner is null)
            return;
        lock (Waiting)
            _isStopping = true;
        _runner.Join();
        _runner = null;
        if (forGood)
            Waiting.Clear();
        Take();
        if (Interlocked.Exchange(ref _fault, null) is { } fault)
            throw fault;
    }

    private static void Run()
    {
        Take();
        try
        {
            while (Next() is { } errand)
                errand();
        }
        catch (Exception error)
        {
            _fault = error; // the window's thread throws it at the next `Stop`
            lock (Waiting)
                _isIdle = true;
        }
        Glx.MakeCurrent(_window.Display, 0, 0, 0);
    }

    private static Action? Next()
    {
        lock (Waiting)
        {
            _isIdle = _isStopping || Waiting.Count == 0;
            if (_isIdle)
                return null;
            var errand = Waiting[0];
            Waiting.RemoveAt(0);
            return errand;
        }
    }

    private static void Take() => Glx.MakeCurrent(_window.Display, _window.Target, _window.Target, _window.Context);
}
