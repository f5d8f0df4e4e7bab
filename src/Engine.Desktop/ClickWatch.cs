using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Sees the buttons of the mouse many times for each picture: the window's own events forget a click that is over before somebody asks.
internal sealed partial class ClickWatch
{
    private const int BetweenLooks = 4; // milliseconds; the quickest tap lasts longer

    private readonly List<(int Button, double Began)> _taps = [];
    private readonly double[] _downSince = new double[3];
    private readonly Func<double> _now;
    private readonly Func<int>? _look;

    public ClickWatch(Func<double> now)
    {
        _now = now;
        _look = OperatingSystem.IsWindows() ? LookOnWindows : OperatingSystem.IsLinux() ? FindLinuxLook() : null;
        if (_look is not null) new Thread(Watch) { IsBackground = true, Name = "Clicks" }.Start();
    }

    /// Left, right and middle are 0, 1 and 2. Those that have gone down and up since the last call, with when they began.
    public (int Button, double Began)[] TakeTaps()
    {
        lock (_taps)
        {
            (int, double)[] taps = [.. _taps];
            _taps.Clear();
            return taps;
        }
    }

    private void Watch()
    {
        while (true)
        {
            var down = _look!();
            for (var button = 0; button < _downSince.Length; button++)
            {
                if ((down & 1 << button) != 0) _downSince[button] = _downSince[button] == 0 ? _now() : _downSince[button];
                else if (_downSince[button] != 0)
                {
                    lock (_taps) _taps.Add((button, _downSince[button]));
                    _downSince[button] = 0;
                }
            }
            Thread.Sleep(BetweenLooks);
        }
    }

    private static int LookOnWindows()
    {
        const int swapsButtons = 23;
        var (left, right) = (IsDown(1), IsDown(2));
        if (GetSystemMetrics(swapsButtons) != 0) (left, right) = (right, left);
        return (left ? 1 : 0) | (right ? 2 : 0) | (IsDown(4) ? 4 : 0);

        static bool IsDown(int key) => GetAsyncKeyState(key) < 0;
    }

    /// With a connection of its own: the window's belongs to another thread.
    private static Func<int>? FindLinuxLook()
    {
        if (!NativeLibrary.TryLoad("libX11.so.6", out _) || XOpenDisplay(0) is var display && display == 0) return null;
        var root = XDefaultRootWindow(display);
        return () =>
        {
            XQueryPointer(display, root, out _, out _, out _, out _, out _, out _, out var mask);
            return (int)(mask >> 8 & 1 | mask >> 9 & 2 | mask >> 7 & 4); // the system counts left, middle, right
        };
    }

    [LibraryImport("user32")] private static partial short GetAsyncKeyState(int key);
    [LibraryImport("user32")] private static partial int GetSystemMetrics(int index);
    [LibraryImport("libX11.so.6")] private static partial nint XOpenDisplay(nint name);
    [LibraryImport("libX11.so.6")] private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryPointer(nint display, nint window, out nint root, out nint child, out int rootX, out int rootY, out int x, out int y, out uint mask);
}
