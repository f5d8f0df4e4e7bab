namespace Engine.Desktop.Drawing;

/// What a picture has cost.
internal sealed class DrawCount
{
    public int Calls { get; private set; }
    public int Triangles { get; private set; }

    /// Counts one call. To be told after each.
    public void Add(int triangles)
    {
        Calls++;
        Triangles += triangles;
        DriverQueue.Add(triangles);
    }
}
