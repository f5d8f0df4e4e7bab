namespace Korrin.Showroom;

/// Draws nothing: but since somebody might look, all have bodies, and the streets are full.
internal sealed class BlindRenderer : IRenderDevice
{
    public GraphicsFacts Facts { get; } = new("Nobody's eyes", "None", 33) { IsSoftware = true };

    public void Draw(DrawFrame frame) { }
}
