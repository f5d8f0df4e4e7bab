using System.Diagnostics;
using Engine.Desktop.Drawing;
using Raylib_cs;

namespace Engine.Desktop;

/// Passes pictures of the world and the interface to the thread that draws them into the window. The game is at most one picture ahead.
public sealed unsafe class DesktopRenderer : IRenderDevice
{
    /// Frames in use at the same time: the one that is being drawn, and the next.
    private const int Frames = 2;

    /// The longest time that errands may hold up a loading picture, because the player may watch its progress bar or have to respond to
    /// something.
    private static readonly TimeSpan LongestStill = TimeSpan.FromSeconds(1);

    private readonly DesktopWindow _window;
    private readonly DrawThread _thread;
    private readonly bool _isForFiles;
    private readonly WindowPainter _painter;
    private readonly StillFrame[] _frames = new StillFrame[Frames];
    private readonly Action _draw;
    private (DrawFrame Frame, int Width, int Height) _next;
    private int _pictures;
    private bool _hasShownWorld;

    /// The time when the last picture was submitted.
    private long _begun;

    /// With `isForFiles` pictures need not be drawn in real time, so any quality may be used, even without a graphics card.
    public DesktopRenderer(DesktopWindow window, bool isForFiles = false, bool keepsPicture = false)
    {
        _window = window;
        _thread = window.Drawing;
        _isForFiles = isForFiles;
        WindowPainter? painter = null;
        _thread.Do(() => painter = new(isForFiles, isForFiles || keepsPicture));
        _painter = painter!;
        _draw = () => _painter.Draw(_next.Frame, _next.Width, _next.Height);
        for (var i = 0; i < Frames; i++)
            _frames[i] = new();
        if (!isForFiles)
            Add(_painter.Errands);
    }

    public GraphicsFacts Facts => _painter.Facts;

    /// Without a graphics card the world is drawn at this share of the window's width and height. Null adapts it to the processor's speed.
    public float? WorldShare
    {
        get => _painter.WorldShare;
        init => _painter.WorldShare = value;
    }

    /// Draw calls of the last finished picture, in all passes.
    public int DrawCalls => _painter.Count.Calls;
    public int Triangles => _painter.Count.Triangles;

    /// How often the last picture switched the shader program.
    public int ShaderChanges => _painter.ShaderChanges;

    public void Draw(DrawFrame frame)
    {
        try
        {
            var width = (int)_window.Size.X;
            var height = (int)_window.Size.Y;
            if (!_window.IsMinimised && width > 0 && height > 0 && MayDraw(frame))
                HandOver(frame, width, height);
        }
        finally
        {
            _window.Poll();
        }
        foreach (var (error, where) in _painter.TakeFaults())
            Current.Log.Error(error, where);
    }

    private void HandOver(DrawFrame frame, int width, int height)
    {
        if (frame.ShowsWorld)
            _thread.DropErrands();
        _hasShownWorld |= frame.ShowsWorld;
        _begun = Stopwatch.GetTimestamp();
        var still = _frames[_pictures++ % Frames];
        still.Take(frame);
        _thread.Wait();
        _next = (still.Frame, width, height);
        _thread.Begin(_draw);
        if (_isForFiles)
            _thread.Wait();
    }

    /// Whether a new picture is drawn now. The first pictures take long, and the game never waits for them, because it has much to load.
    private bool MayDraw(DrawFrame frame) =>
        _pictures == 0
        || !frame.HoldsPicture
            && (frame.ShowsWorld || !_thread.HasErrands || _thread.IsFree && Stopwatch.GetElapsedTime(_begun) > LongestStill);

    /// Waits until the last picture is on the screen and all work for it is done.
    public void Complete() => _thread.Do(_painter.Complete);

    /// The last picture, the lowest row first, four bytes a pixel. Only with `keepsPicture` or `isForFiles`.
    public (int Width, int Height, byte[] Pixels) ReadPicture()
    {
        (int, int, byte[]) picture = default;
        _thread.Do(() => picture = _painter.Read());
        return picture;
    }

    /// Writes the last picture to a PNG file.
    public void SavePicture(string file)
    {
        var (width, height, all) = ReadPicture();
        fixed (
            byte* pixels = all,
                kind = ".png\0"u8
        )
        {
            // Raylib frees an image when flipping it, so it gets a copy.
            var image = Raylib.ImageCopy(
                new()
                {
                    Data = pixels,
                    Width = width,
                    Height = height,
                    Mipmaps = 1,
                    Format = PixelFormat.UncompressedR8G8B8A8,
                }
            );
            Raylib.ImageFlipVertical(ref image);
            // Raylib itself can't write to a folder on Windows whose name has letters such as "é".
            int length;
            var packed = Raylib.ExportImageToMemory(image, (sbyte*)kind, &length);
            Raylib.UnloadImage(image);
            if (packed == null)
                throw new DesktopException($"The picture could not be packed for {file}.");
            try
            {
                using var into = File.Create(file);
                into.Write(new(packed, length));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                throw new DesktopException($"The picture could not be written to {file}: {error.Message}");
            }
            finally
            {
                Raylib.MemFree(packed);
            }
        }
    }

    public void Prepare(Scenery scenery)
    {
        if (Facts.IsSoftware && !_hasShownWorld)
            Add(_painter.ErrandsFor(scenery));
    }

    private void Add(IEnumerable<Action> errands)
    {
        foreach (var errand in errands)
            _thread.Add(errand);
    }
}
