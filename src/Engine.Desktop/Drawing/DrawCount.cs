namespace Engine.Desktop.Drawing;

/// What a picture has cost.
internal sealed unsafe class DrawCount
{
    /// Triangles whose pixels a processor may begin with while it works out the next.
    public const int Bunch = 20000;

    private int _unsent;
    private int _due;
    private Action? _later;

    public int Calls { get; private set; }
    public int Triangles { get; private set; }

    /// Does something between two calls, so many triangles later, or when it is asked to.
    public void Later(int triangles, Action action)
    {
        _later = action;
        _due = Triangles + triangles;
    }

    public void DoNow()
    {
        var action = _later;
        _later = null;
        action?.Invoke();
    }

    /// After each call.
    public void Add(int triangles)
    {
        Calls++;
        Triangles += triangles;
        _unsent += triangles;
        if (Gl.IsSoftware && _unsent >= Bunch)
        {
            _unsent = 0;
            Gl.Flush();
        }
        if (Triangles >= _due)
            DoNow();
    }
}
