using System.Diagnostics;
using Engine.Desktop.Drawing;
using Raylib_cs;

namespace Engine.Desktop;

/// Hands pictures of the world and the interface over to the thread that draws them into the window. The game is one ahead at most.
public sealed unsafe class DesktopRenderer : IRenderDevice
{
    /// Frames in use at a time: one that is drawn, and the next.
    private const int Frames = 2;

    /// A loading picture stands still for errands no longer than this: somebody may look at its bar, or have an answer to give.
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

    /// When the last picture was handed over.
    private long _begun;

    /// A renderer for files has time: any quality may be asked for, even without a graphics card.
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

    /// The share of the window's edge at which the world is drawn without a graphics card. Left out, it follows the processor's pace.
    public float? WorldShare
    {
        get => _painter.WorldShare;
        init => _painter.WorldShare = value;
    }

    /// Calls that the last finished picture took, in all passes.
    public int DrawCalls => _painter.Count.Calls;
    public int Triangles => _painter.Count.Triangles;

    /// How often the card had to take up another program for it.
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

    /// Whether a new picture is due. The first ones take long, and the game has much to load: it never waits for them.
    private bool MayDraw(DrawFrame frame) =>
        _pictures == 0
        || !frame.HoldsPicture
            && (frame.ShowsWorld || !_thread.HasErrands || _thread.IsFree && Stopwatch.GetElapsedTime(_begun) > LongestStill);

    /// Waits until the last picture is to be seen and no more is to be done for it.
    public void Complete() => _thread.Do(_painter.Complete);

    /// The last picture, row by row from below, four bytes for each point. Only a renderer that was asked to keeps it.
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
            // Raylib frees what it flips: it gets a copy of its own.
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
