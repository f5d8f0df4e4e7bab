namespace Korrin.Showroom;

/// Draws nothing. With a renderer present, the game still makes all bodies and fills the streets.
internal sealed class BlindRenderer : IRenderDevice
{
    public GraphicsFacts Facts { get; } = new("Nobody's eyes", "None", 33) { IsSoftware = true };

    public void Draw(DrawFrame frame) { }
}
