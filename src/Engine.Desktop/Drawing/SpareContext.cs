using static Engine.Desktop.Drawing.Glx;

namespace Engine.Desktop.Drawing;

/// A second drawing context, so that another thread can use the driver in the same way as for the window, without a visible result. Only on
/// X.
internal sealed unsafe class SpareContext : IDisposable
{
    private const int Screen = 0x800C; // GLX_SCREEN
    private const int DrawableKinds = 0x8010; // GLX_DRAWABLE_TYPE
    private const int Format = 0x8013; // GLX_FBCONFIG_ID
    private const int Hidden = 4; // GLX_PBUFFER_BIT
    private const int Width = 96; // pixels
    private const int Height = 54; // pixels

    private readonly nint _display;
    private readonly nint _context;
    private readonly nint _target;

    private SpareContext(nint display, nint context, nint target)
    {
        _display = display;
        _context = context;
        _target = target;
    }

    public static RenderTarget Target => new(Width, Height);

    /// The number of the window's screen format. Call it on the thread that has the window's context.
    public static int? FormatOfWindow()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        try
        {
            int format;
            return CurrentContext() is var context and not 0 && Query(CurrentDisplay(), context, Format, &format) == 0 ? format : null;
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            return null;
        }
    }

    /// Opens a context for this thread, until it is disposed of.
    public static SpareContext? Open(int format)
    {
        var display = OpenDisplay(null);
        if (display == 0)
            return null;
        int count;
        int kinds;
        var choice = stackalloc int[] { Format, format, 0 };
        var formats = ChooseFormats(display, DefaultScreen(display), choice, &count);
        // The format is checked first, because X ends the program when it gets a request that a display cannot fulfil.
        if (formats != null && count > 0 && FormatValue(display, formats[0], DrawableKinds, &kinds) == 0 && (kinds & Hidden) != 0)
        {
            var version = stackalloc int[] { 0x2091, 3, 0x2092, 3, 0x9126, 1, 0 }; // version 3.3, core profile
            var size = stackalloc int[] { 0x8041, Width, 0x8040, Height, 0 };
            var context = CreateContext(display, formats[0], 0, 1, version);
            var target = context == 0 ? 0 : CreateHidden(display, formats[0], size);
            if (target != 0 && MakeCurrent(display, target, target, context) != 0)
                return new(display, context, target);
        }
        CloseDisplay(display);
        return null;
    }

    public void Dispose()
    {
        Gl.Finish();
        MakeCurrent(_display, 0, 0, 0);
        DestroyContext(_display, _context);
        DestroyHidden(_display, _target);
        CloseDisplay(_display);
    }
}
