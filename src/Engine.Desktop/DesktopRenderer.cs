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
    private (int Width, int Height, GraphicsQuality Quality) _made;
    private readonly InterfaceDrawer _interface;
    private readonly ConditionalWeakTable<Texture, PictureOnCard> _pictures = [];
    private RenderTarget? _world, _last;

    public DesktopRenderer(DesktopWindow window)
    {
        _window = window;
        _interface = new(texture => _pictures.GetValue(texture, static texture => new(texture)).Refreshed());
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
        if (width <= 0 || height <= 0)
        {
            _window.Show();
            return;
        }
        if (frame.ShowsWorld)
            foreach (var view in frame.Views)
                if (frame.Scenery.Count > 0) _world = Picture(width, height, frame.Quality).Draw(frame, view, _sceneries.GetValue(frame.Scenery[0], static scenery => new(scenery)), count);
        var whole = Whole(width, height);
        if (frame.ShowsWorld && _world is not null) _world.CopyTo(whole);
        whole.Begin(frame.ShowsWorld && _world is not null ? 0 : GlName.ColorBits);
        _interface.Draw(frame.Interface, frame.Views.Count > 0 ? frame.Views[^1] : null, width, height, count);
        whole.Show(width, height);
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

    /// World and interface together, as large as the window.
    private RenderTarget Whole(int width, int height)
    {
        if (_last is not null && _last.Width == width && _last.Height == height) return _last;
        _last?.Dispose();
        return _last = new(width, height, null, GlName.Rgba8);
    }

    private RichPicture Picture(int width, int height, GraphicsQuality quality)
    {
        if (_rich is not null && _made == (width, height, quality)) return _rich;
        _rich?.Dispose();
        _made = (width, height, quality);
        return _rich = new(width, height, quality);
    }
}
