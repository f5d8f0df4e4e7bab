using System.Runtime.CompilerServices;
using Engine.Desktop.Drawing;
using Raylib_cs;

namespace Engine.Desktop;

/// Draws the world and the interface into the window.
public sealed class DesktopRenderer : IRenderDevice
{
    private readonly DesktopWindow _window;
    private readonly ConditionalWeakTable<Scenery, SceneryOnCard> _sceneries = [];
    private RichPicture? _rich;
    private PlainPicture? _plain;
    private (int Width, int Height, GraphicsQuality Quality) _made;
    private RenderTarget? _last;

    public DesktopRenderer(DesktopWindow window)
    {
        _window = window;
        var name = Gl.Text(GlName.Renderer);
        Facts = new(name, "OpenGL", 33) { IsSoftware = new[] { "llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render" }.Any(name.Contains) };
    }

    public GraphicsFacts Facts { get; }
    /// Of the last picture, in all passes.
    public int DrawCalls { get; private set; }
    public int Triangles { get; private set; }

    public void Draw(DrawFrame frame)
    {
        var count = new DrawCount();
        var (width, height) = ((int)_window.Size.X, (int)_window.Size.Y);
        if (width > 0 && height > 0 && frame.ShowsWorld)
            foreach (var view in frame.Views)
                if (frame.Scenery.Count > 0)
                {
                    var scenery = _sceneries.GetValue(frame.Scenery[0], static scenery => new(scenery));
                    _last = frame.Quality.IsPlain ? (_plain ??= new(width, height, 0.5f)).Draw(frame, view, scenery, count) : Picture(width, height, frame.Quality).Draw(frame, view, scenery, count);
                }
        _last?.Show(width, height);
        (DrawCalls, Triangles) = (count.Calls, count.Triangles);
        _window.Show();
    }

    /// Writes the last picture to a PNG file.
    public unsafe void SavePicture(string file)
    {
        if (_last is null) throw new InvalidOperationException("Nothing was drawn yet.");
        fixed (byte* pixels = _last.Read())
        {
            // Raylib frees what it flips: it gets a copy of its own.
            var image = Raylib.ImageCopy(new() { Data = pixels, Width = _last.Width, Height = _last.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
            Raylib.ImageFlipVertical(ref image);
            var isWritten = Raylib.ExportImage(image, file);
            Raylib.UnloadImage(image);
            if (!isWritten) throw new DesktopException($"The picture could not be written to {file}.");
        }
    }

    private RichPicture Picture(int width, int height, GraphicsQuality quality)
    {
        if (_rich is not null && _made == (width, height, quality)) return _rich;
        _rich?.Dispose();
        _made = (width, height, quality);
        return _rich = new(width, height, quality);
    }
}
