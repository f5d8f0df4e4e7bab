using System.Runtime.Intrinsics;

namespace Engine.Desktop.Drawing;

/// The game's window in X. Shows pixels from memory, without the graphics driver.
internal sealed unsafe class XWindow
{
    private const string Owner = "_NET_WM_PID";
    private const uint Number = 6; // XCB_ATOM_CARDINAL
    private const byte WholePixels = 2; // XCB_IMAGE_FORMAT_Z_PIXMAP

    private readonly nint _display;
    private readonly uint _window;
    private readonly uint _tools;
    private readonly byte _depth;

    /// The memory that X reads: the highest row first, blue before green and red.
    private (int Width, int Height, nint Memory, uint Id) _sheet;

    private XWindow(nint display, uint window, byte depth)
    {
        _display = display;
        _window = window;
        _depth = depth;
        _tools = Xcb.NewId(display);
        Xcb.CreateTools(display, _tools, window, 0, 0);
    }

    /// Finds this program's window. Null without X, or if X does not share memory with the program.
    public static XWindow? Find()
    {
        try
        {
            var display = Xcb.Connect(0, 0);
            if (Xcb.IsBroken(display) == 0 && Find(display) is { } window && window.Fit(1, 1))
                return window;
            Xcb.Disconnect(display);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Old systems lack some of these functions.
        }
        return null;
    }

    private static XWindow? Find(nint display)
    {
        var known = Xcb.Name(display, Xcb.AskName(display, 1, (ushort)Owner.Length, Owner), 0);
        if (known == null)
            return null;
        var window = FindIn(*Xcb.ScreensOf(Xcb.Setup(display)).Root, display, known->Name);
        Xcb.Free(known);
        return window != 0 && DepthOf(display, window) is (24 or 32) and var depth ? new(display, window, (byte)depth) : null;
    }

    /// Searches through nested windows, because most systems put a frame around each window.
    private static uint FindIn(uint outer, nint display, uint owner)
    {
        var found = 0u;
        var inner = Xcb.Children(display, Xcb.AskChildren(display, outer), 0);
        for (var i = 0; inner != null && i < inner->Children && found == 0; i++)
        {
            var window = Xcb.ListOf(inner)[i];
            var told = Xcb.Property(display, Xcb.AskProperty(display, 0, window, owner, Number, 0, 1), 0);
            var isOurs = told != null && Xcb.LengthOf(told) == sizeof(int) && *Xcb.ValueOf(told) == Environment.ProcessId;
            Xcb.Free(told);
            found = isOurs ? window : FindIn(window, display, owner);
        }
        Xcb.Free(inner);
        return found;
    }

    /// The bits per pixel of a window, after X has handled all earlier requests; 0 when the window is gone.
    private static int DepthOf(nint display, uint window)
    {
        var shape = Xcb.Shape(display, Xcb.AskShape(display, window), 0);
        var depth = shape == null ? 0 : shape->Depth;
        Xcb.Free(shape);
        return depth;
    }

    /// Shows a picture, and returns when it is on the screen.
    public void Show(RenderTarget picture)
    {
        if (!Fit(picture.Width, picture.Height))
            return;
        var (width, height) = ((ushort)picture.Width, (ushort)picture.Height);
        for (var row = 0; row < height; row++)
            Turn(picture.Row(height - 1 - row), new((uint*)_sheet.Memory + (nint)row * width, width));
        Xcb.Put(_display, _window, _tools, width, height, 0, 0, width, height, 0, 0, _depth, WholePixels, 0, _sheet.Id, 0);
        DepthOf(_display, _window);
    }

    private bool Fit(int width, int height)
    {
        if (_sheet.Width == width && _sheet.Height == height)
            return true;
        if (_sheet.Id != 0)
        {
            Xcb.Detach(_display, _sheet.Id);
            SharedMemory.Free((byte*)_sheet.Memory, SizeOf(_sheet.Width, _sheet.Height));
        }
        var file = SharedMemory.Create(SizeOf(width, height), out var memory);
        _sheet = (width, height, (nint)memory, Xcb.NewId(_display));
        var error = Xcb.Error(_display, Xcb.Attach(_display, _sheet.Id, file, 1));
        var isShared = error == null && Xcb.IsBroken(_display) == 0; // a display on another computer ends the connection
        Xcb.Free(error);
        return isShared;
    }

    private static nint SizeOf(int width, int height) => (nint)width * height * sizeof(uint);

    /// Converts red, green, blue to blue, green, red.
    private static void Turn(ReadOnlySpan<uint> from, Span<uint> to)
    {
        const uint solid = 0xff000000;
        var i = 0;
        for (; i <= from.Length - Vector256<uint>.Count; i += Vector256<uint>.Count)
        {
            var pixels = Vector256.Create(from[i..]);
            var ends = (pixels & Vector256.Create(0xffu)) << 16 | pixels >> 16 & Vector256.Create(0xffu);
            (pixels & Vector256.Create(0xff00u) | ends | Vector256.Create(solid)).CopyTo(to[i..]);
        }
        for (; i < from.Length; i++)
            to[i] = from[i] & 0xff00 | (from[i] & 0xff) << 16 | from[i] >> 16 & 0xff | solid;
    }
}
