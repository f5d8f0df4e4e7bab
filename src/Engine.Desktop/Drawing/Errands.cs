namespace Engine.Desktop.Drawing;

/// What the driver has to do before the first picture of the world: another thread sees to it with the window's own context while the game's thread loads.
/// Only on X. Elsewhere the first pictures take longer.
internal static class Errands
{
    private static readonly Queue<Action> Later = [];
    private static (nint Display, nint Target, nint Context) _window;
    private static Thread? _runner;
    private static volatile bool _isStopping;

    /// For when there is time.
    public static void Add(Action errand) => Later.Enqueue(errand);

    /// The window's own thread draws nothing from here until `Stop`.
    public static void Begin(Action? first = null)
    {
        Stop();
        if (SpareContext.FormatOfWindow() is null)
        {
            first?.Invoke();
            return;
        }
        _window = (Glx.CurrentDisplay(), Glx.CurrentDrawable(), Glx.CurrentContext());
        _isStopping = false;
        Glx.MakeCurrent(_window.Display, 0, 0, 0);
        _runner = new(() => Run(first)) { IsBackground = true, Name = "Errands" };
        _runner.Start();
    }

    /// Waits for the one that is being run. The others go on with the next `Begin`.
    public static void Stop()
    {
        if (_runner is null) return;
        _isStopping = true;
        _runner.Join();
        _runner = null;
        Take();
    }

    private static void Run(Action? first)
    {
        Take();
        first?.Invoke();
        while (!_isStopping && Later.TryDequeue(out var errand)) errand();
        Glx.MakeCurrent(_window.Display, 0, 0, 0);
    }

    private static void Take() => Glx.MakeCurrent(_window.Display, _window.Target, _window.Target, _window.Context);
}
