using Engine.Desktop.Drawing;
using Raylib_cs;

namespace Engine.Desktop;

/// The game's window. Everything else of this project needs it to be open.
public sealed class DesktopWindow : IScreenDevice, IDisposable
{
    /// A hidden window only serves to draw pictures for files.
    public DesktopWindow(string title, int width, int height, bool isHidden = false)
    {
        DriverMemory.Keep();
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        var flags = isHidden ? ConfigFlags.HiddenWindow : ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint;
        if (OperatingSystem.IsMacOS()) flags |= ConfigFlags.HighDpiWindow;
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw new DesktopException("Korrin cannot open its window: it needs a screen and a graphics driver with OpenGL 3.3.");
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
    }

    public Vector2 Size => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    public float Dpi => 96 * Raylib.GetWindowScaleDPI().Y;
    public bool HasFocus => Raylib.IsWindowFocused();
    public bool IsClosing => Raylib.WindowShouldClose();

    /// Counts how often the system was asked what has happened: whatever moved since then is told once.
    internal int Polls { get; private set; }

    public void SetFull(bool full)
    {
        if (full != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) Raylib.ToggleBorderlessWindowed();
    }

    public void SetPointerHidden(bool hidden)
    {
        if (hidden) Raylib.DisableCursor();
        else Raylib.EnableCursor();
    }

    /// Only pages of the web: anything else could start a program.
    public void OpenLink(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var link) && (link.Scheme == Uri.UriSchemeHttps || link.Scheme == Uri.UriSchemeHttp)) Raylib.OpenURL(link.AbsoluteUri);
    }

    internal void Show()
    {
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
        Polls++;
    }

    public void Dispose() => Raylib.CloseWindow();
}
