namespace Engine.Desktop.Drawing;

/// Shows what a processor draws as soon as its pixels are ready, while the next picture is drawn. The driver would wait for all that was
/// begun since, and nobody would work out the next corners meanwhile.
internal sealed unsafe class ShowThread
{
    private const int Look = 1; // milliseconds between looks whether a picture is ready
    private const uint Numbers = 0xffffff;

    private readonly object _gate = new();
    private readonly XWindow _window;

    /// One pixel that is drawn after each picture, in the colour of its number.
    private readonly RenderTarget _mark;
    private readonly Queue<(RenderTarget Picture, uint Number)> _waiting = [];
    private uint _number;

    private ShowThread(XWindow window, RenderTarget mark)
    {
        _window = window;
        _mark = mark;
        new Thread(Run) { IsBackground = true, Name = "Showing" }.Start();
    }

    /// Starts the thread where it can see what is drawn: only on X, and with a driver that shares its memory (`DrawnTexture`).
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

    /// Shows a picture when all is drawn that the driver was asked for so far.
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

    /// Waits until no more than so many pictures are still to be shown.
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

    /// The mark may be a later picture's by now.
    private bool IsDrawn(uint number) => (Volatile.Read(in _mark.Row(0)[0]) - number & Numbers) <= Numbers / 2;
}
