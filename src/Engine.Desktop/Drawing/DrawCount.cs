namespace Engine.Desktop.Drawing;

/// What a picture has cost.
internal sealed class DrawCount
{
    public int Calls, Triangles;
}
