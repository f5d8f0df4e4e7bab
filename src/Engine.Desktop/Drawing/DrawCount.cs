namespace Engine.Desktop.Drawing;

/// What a picture has cost.
internal sealed unsafe class DrawCount
{
    /// The driver is sent its calls after this many triangles, so that a processor begins with their pixels while it works out the next.
    public const int Bunch = 20000;

    private int _unsent;
    private int _due;
    private Action? _later;

    public int Calls { get; private set; }
    public int Triangles { get; private set; }

    /// Puts something off until so many more triangles are drawn, or `DoNow` asks for it.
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

    /// Counts one call. To be told after each.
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
