namespace Engine.Desktop.Drawing;

/// What a picture has cost.
internal sealed unsafe class DrawCount
{
    /// Triangles whose pixels a processor may begin with while it works out the next.
    private const int Bunch = 20000;

    private int _unsent;

    public int Calls { get; private set; }
    public int Triangles { get; private set; }

    /// After each call.
    public void Add(int triangles)
    {
        Calls++;
        Triangles += triangles;
        _unsent += triangles;
        if (!Gl.IsSoftware || _unsent < Bunch) return;
        _unsent = 0;
        Gl.Flush();
    }
}
