namespace Engine.Desktop.Drawing;

/// Counts the draw calls and triangles of a picture.
internal sealed class DrawCount
{
    public int Calls { get; private set; }
    public int Triangles { get; private set; }

    /// Counts one draw call. Call it after each.
    public void Add(int triangles)
    {
        Calls++;
        Triangles += triangles;
        DriverQueue.Add(triangles);
    }
}
