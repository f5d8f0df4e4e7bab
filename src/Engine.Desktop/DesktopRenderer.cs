using System.Runtime.CompilerServices;
using Engine.Desktop.Drawing;
using Raylib_cs;

namespace Engine.Desktop;

/// Draws the world and the interface into the window.
public sealed class DesktopRenderer : IRenderDevice
{
    private static readonly string[] SoftwareNames = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];

    private readonly DesktopWindow _window;
    private readonly ShaderSet _shaders = new();
    private readonly TextureStore _textures = new();
    private readonly ItemTable _items;
    private readonly FlatTable _flats;
    private readonly PlainPicture _plain;
    private readonly InterfaceDrawer _interface;
    private readonly ConditionalWeakTable<Scenery, SceneryOnCard> _sceneries = [];
    private RichPicture? _rich;
    private (int Width, int Height, GraphicsQuality Quality) _richFor;
    private RenderTarget? _picture;

    public DesktopRenderer(DesktopWindow window)
    {
        _window = window;
        _interface = new(_textures.Find);
        var name = Gl.Text(GlName.Renderer);
        Facts = new(name, "OpenGL", 33) { IsSoftware = SoftwareNames.Any(name.Contains) };
        _items = new(_textures);
        _flats = new(_shaders, _textures);
        _plain = new(_shaders, _items, _flats);
    }

    public GraphicsFacts Facts { get; }
    /// Of the last picture, in all passes.
    public int DrawCalls { get; private set; }
    public int Triangles { get; private set; }

    public void Draw(DrawFrame frame)
    {
        var (width, height) = ((int)_window.Size.X, (int)_window.Size.Y);
        if (width > 0 && height > 0)
        {
            var count = new DrawCount();
            var picture = PictureOf(width, height);
            _textures.NextFrame();
            if (frame.ShowsWorld && frame.Views.Count > 0) DrawWorld(frame, picture, count);
            else picture.Begin(GlName.ColorBits);
            picture.Begin();
            _interface.Draw(frame.Interface, frame.Views.Count > 0 ? frame.Views[^1] : null, width, height, count);
            picture.Show(width, height);
            (DrawCalls, Triangles) = (count.Calls, count.Triangles);
        }
        _window.Show();
    }

    /// Writes the last picture to a PNG file.
    public unsafe void SavePicture(string file)
    {
        if (_picture is null) throw new InvalidOperationException("Nothing was drawn yet.");
        fixed (byte* pixels = _picture.Read())
        {
            // Raylib frees what it flips: it gets a copy of its own.
            var image = Raylib.ImageCopy(new() { Data = pixels, Width = _picture.Width, Height = _picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
            Raylib.ImageFlipVertical(ref image);
            var isWritten = Raylib.ExportImage(image, file);
            Raylib.UnloadImage(image);
            if (!isWritten) throw new DesktopException($"The picture could not be written to {file}.");
        }
    }

    private void DrawWorld(DrawFrame frame, RenderTarget picture, DrawCount count)
    {
        _items.Prepare(frame);
        _flats.Prepare(frame);
        var scenery = _sceneries.GetValue(frame.Scenery.Count > 0 ? frame.Scenery[0] : NoScenery.Instance, scenery => new(scenery, _shaders));
        foreach (var view in frame.Views)
        {
            if (view.Target is { } target) _plain.Draw(frame, view, scenery, _textures.TargetOf(target), Facts.IsSoftware ? 1 : 2, count);
            else if (frame.Quality.IsPlain) _plain.Draw(frame, view, scenery, picture, frame.Quality.Resolution, count);
            else Rich(picture, frame.Quality).Draw(frame, view, scenery, picture, count);
        }
    }

    private RenderTarget PictureOf(int width, int height)
    {
        if (_picture is not null && _picture.Width == width && _picture.Height == height) return _picture;
        _picture?.Dispose();
        return _picture = new(width, height, null, GlName.Rgba8);
    }

    private RichPicture Rich(RenderTarget picture, GraphicsQuality quality)
    {
        if (_rich is not null && _richFor == (picture.Width, picture.Height, quality)) return _rich;
        _rich?.Dispose();
        _richFor = (picture.Width, picture.Height, quality);
        return _rich = new(picture.Width, picture.Height, quality, _shaders, _items, _flats);
    }
}
