using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Desktop.Drawing;
using Raylib_cs;

namespace Engine.Desktop;

/// The game's window. All other classes of this project need it to be open.
public sealed unsafe class DesktopWindow : IScreenDevice, IDisposable
{
    /// The parts of Raylib's log messages that mean that no window opened. The numbers stand for no OpenGL, too old a version of it, and no
    /// fitting screen format.
    private static readonly string[] NoWindowSigns = ["Failed to initialize", "Error: 65542", "Error: 65543", "Error: 65545"];

    private const double SecondsToFront = 0.3;

    private const double LongestSilence = 0.2; // seconds

    private readonly AwakeScreen _awake = new();
    private bool _staysAwake;
    private bool _catchesPointer;
    private double _polled;
    private bool _hadFocus;
    private bool _ownsShift; // so that Windows offers no sticky keys
    private double _inFrontSince = double.PositiveInfinity;

    /// The share of the screen's edge that a window fills at most when it opens.
    private const float LargestShare = 0.9f;

    /// Width and height are in pixels of a screen with 96 dots an inch. A hidden window is used for drawing pictures into files, in exactly
    /// this size.
    public DesktopWindow(string title, int width, int height, bool isHidden = false)
    {
        DriverMemory.Keep();
        DriverThread.Ask();
        DriverCache.Ask();
        WindowsCalls.KeepLetters();
        // AlwaysRunWindow: otherwise Raylib would block the whole thread while the window is minimised, and the sound would go on. The
        // engine does the waiting.
        var flags = isHidden ? ConfigFlags.HiddenWindow : ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow;
        if (OperatingSystem.IsMacOS())
            flags |= ConfigFlags.HighDpiWindow;
        try
        {
            Raylib.SetConfigFlags(flags);
        }
        catch (Exception error) when (error is DllNotFoundException or BadImageFormatException)
        {
            throw new DesktopException(
                "Korrin cannot open its window: the library for it does not run here. "
                    + "It needs Windows, Linux with glibc 2.35 or macOS 15, and an x64 processor or a Mac with Apple silicon."
            );
        }
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&WatchOpening);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Drawing = new();
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
        if (!isHidden && !OperatingSystem.IsMacOS())
            FitDots(width, height);
    }

    public Vector2 Size => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    public float Dpi => 96 * Raylib.GetWindowScaleDPI().Y;

    /// A minimised window counts as without focus, even if the system leaves the focus there because no other window takes it.
    public bool HasFocus => Raylib.IsWindowFocused() && !IsMinimised;
    public bool IsClosing { get; private set; }

    /// Read when the window comes to the front, because it may have gone to another screen. Without a graphics card it is 0: pictures are
    /// then shown as soon as they are ready.
    public int RefreshRate { get; private set; }

    /// The thread with the window's graphics context. All calls to the driver go through it.
    internal DrawThread Drawing { get; }

    internal bool IsMinimised => Raylib.IsWindowMinimized();

    /// Whether the window is in front of others. Always true on a system that gives no window the focus.
    internal bool IsInFront => HasFocus || !_hadFocus;

    /// Raised after the system's events were read.
    internal event Action? Polled;

    public void Listen()
    {
        if (Raylib.GetTime() - _polled > LongestSilence)
            Poll();
    }

    public void SetFull(bool full)
    {
        if (OperatingSystem.IsMacOS())
        {
            MacWindow.SetFull((nint)Raylib.GetWindowHandle(), full);
            return;
        }
        if (full == Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode))
            return;
        Raylib.ToggleBorderlessWindowed();
        // Raylib keeps such a window before all others, also when the player goes to another program.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    public void SetAwake(bool awake) => _staysAwake = awake;

    public void SetPointerHidden(bool hidden)
    {
        _catchesPointer = hidden;
        CatchPointer();
    }

    /// Opens only web pages, because any other link could start a program.
    public void OpenLink(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var link) && (link.Scheme == Uri.UriSchemeHttps || link.Scheme == Uri.UriSchemeHttp))
            Raylib.OpenURL(link.AbsoluteUri);
    }

    internal static void Show() => Raylib.SwapScreenBuffer();

    /// Reads the system's events.
    internal void Poll()
    {
        Raylib.PollInputEvents();
        _polled = Raylib.GetTime();
        if (!IsClosing && Raylib.WindowShouldClose()) // Raylib forgets it with the next poll
        {
            IsClosing = true;
            Raylib.SetWindowState(ConfigFlags.HiddenWindow); // while the game loads, its end may take some seconds
        }
        _hadFocus |= HasFocus;
        if (IsInFront && double.IsPositiveInfinity(_inFrontSince))
            RefreshRate = DriverThread.HasGraphicsCard ? Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()) : 0;
        _inFrontSince = IsInFront ? Math.Min(_inFrontSince, Raylib.GetTime()) : double.PositiveInfinity;
        CatchPointer();
        if (_ownsShift != HasFocus)
            WindowsCalls.OfferStickyKeys(!(_ownsShift = HasFocus));
        _awake.Keep(_staysAwake && HasFocus, _polled);
        Polled?.Invoke();
    }

    /// Captures the pointer for the game, but not while the window is still moving to the front: the pointer would get out of it.
    private void CatchPointer()
    {
        var isCaught = _catchesPointer && Raylib.GetTime() - _inFrontSince > SecondsToFront;
        if (isCaught == Raylib.IsCursorHidden())
            return;
        if (isCaught)
            Raylib.DisableCursor();
        else
            Raylib.EnableCursor();
    }

    /// Windows and X count a window's size in dots: on a screen with fine dots it needs more of them, and on a small screen it must leave
    /// room for the system's own bars. macOS does this by itself.
    private static void FitDots(int width, int height)
    {
        var screen = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
        var size = new Vector2(width, height);
        var most = room * LargestShare / size;
        var scale = MathF.Min(Raylib.GetWindowScaleDPI().Y, MathF.Min(most.X, most.Y));
        if (scale == 1)
            return;
        size *= scale;
        var corner = Raylib.GetMonitorPosition(screen) + (room - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    public void Dispose()
    {
        WindowsCalls.OfferStickyKeys(true);
        Drawing.Dispose();
        WarmUp.End();
        Raylib.CloseWindow();
    }

    /// Ends the program with a message if no window opens. Raylib would go on and crash, and exceptions cannot pass through it, so this is
    /// the only place to stop.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void WatchOpening(int level, sbyte* text, sbyte* parts)
    {
        string line;
        try
        {
            line = Logging.GetLogMessage((nint)text, (nint)parts);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            line = Marshal.PtrToStringUTF8((nint)text) ?? ""; // a C library that cannot fill in the numbers
        }
        if (!Array.Exists(NoWindowSigns, sign => line.Contains(sign, StringComparison.Ordinal)))
            return;
        const string message = "Korrin cannot open its window: it needs a screen and a graphics driver with OpenGL 3.3.";
        Log.Error(message);
        WindowsCalls.Tell(message);
        Environment.Exit(1);
    }
}
