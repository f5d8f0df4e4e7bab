namespace Engine.Desktop.Drawing;

/// Shows pictures of a software driver as soon as their pixels are ready, while the next picture is drawn. The driver itself would first
/// finish everything that was begun since, and no thread would work on the next corners meanwhile.
internal sealed unsafe class ShowThread
{
    private const int Look = 1; // milliseconds between looks whether a picture is ready
    private const uint Numbers = 0xffffff;

    private readonly object _gate = new();
    private readonly XWindow _window;

    /// A single pixel that is drawn after each picture. Its colour is the picture's number.
    private readonly RenderTarget _mark;
    private readonly Queue<(RenderTarget Picture, uint Number)> _waiting = [];
    private uint _number;

    private ShowThread(XWindow window, RenderTarget mark)
    {
        _window = window;
        _mark = mark;
        new Thread(Run) { IsBackground = true, Name = "Showing" }.Start();
    }

    /// Starts the thread if it can read the drawn pixels: only on X, and with a driver that shares its memory (`DrawnTexture`).
    public static ShowThread? TryStart()
    {
        if (!OperatingSystem.IsLinux() || !Gl.IsSoftware)
            return null;
        var mark = new RenderTarget(1, 1, null, GlName.Rgba8);
        if (mark.IsShared && XWindow.Find() is { } window)
            return new(window, mark);
        mark.Dispose();
        return null;
    }

    /// Shows a picture when the driver has finished everything it was given so far.
    public void Add(RenderTarget picture)
    {
        _number++;
        Gl.ClearColor((_number & 255) / 255f, (_number >> 8 & 255) / 255f, (_number >> 16 & 255) / 255f, 1);
        _mark.Begin(GlName.ColorBits);
        Gl.ClearColor(0, 0, 0, 0);
        Gl.Flush();
        lock (_gate)
        {
            _waiting.Enqueue((picture, _number));
            Monitor.PulseAll(_gate);
        }
    }

    /// Waits until at most so many pictures are still to be shown.
    public void Wait(int left)
    {
        lock (_gate)
            while (_waiting.Count > left)
                Monitor.Wait(_gate);
    }

    private void Run()
    {
        while (true)
        {
            var (picture, number) = Next();
            while (!IsDrawn(number))
                Thread.Sleep(Look);
            _window.Show(picture);
            lock (_gate)
            {
                _waiting.Dequeue();
                Monitor.PulseAll(_gate);
            }
        }
    }

    private (RenderTarget, uint) Next()
    {
        lock (_gate)
        {
            while (_waiting.Count == 0)
                Monitor.Wait(_gate);
            return _waiting.Peek();
        }
    }

    /// Whether the mark has reached this number. It may already be a later picture's, and the numbers start again from 0 after the highest.
    private bool IsDrawn(uint number) => (Volatile.Read(in _mark.Row(0)[0]) - number & Numbers) <= Numbers / 2;
}
