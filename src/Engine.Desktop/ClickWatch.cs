using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Gets each mouse click from the system itself. Raylib's window drops a click that is over before the game reads its buttons.
internal sealed unsafe partial class ClickWatch
{
    private const int BetweenLooks = 4; // milliseconds
    private const string CoreGraphics = "/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics";

    private readonly List<(int Button, double Began)> _taps = [];
    private readonly double[] _downSince = new double[3];
    private readonly Func<double> _now;

    public ClickWatch(Func<double> now)
    {
        _now = now;
        if (
            (
                OperatingSystem.IsWindows() ? WatchWindows
                : OperatingSystem.IsLinux() ? WatchLinux
                : OperatingSystem.IsMacOS() ? WatchMac
                : (Action?)null
            ) is
            { } watch
        )
            new Thread(() => Try(watch)) { IsBackground = true, Name = "Clicks" }.Start();
    }

    /// Without such a library only the window reports clicks.
    private static void Try(Action watch)
    {
        try
        {
            watch();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// The clicks that began and ended since the last call, with their start times. Left, right and middle are 0, 1 and 2.
    public (int Button, double Began)[] TakeTaps()
    {
        lock (_taps)
        {
            (int, double)[] taps = [.. _taps];
            _taps.Clear();
            return taps;
        }
    }

    private void Tell(int button, bool isDown)
    {
        if (isDown == _downSince[button] > 0)
            return;
        if (!isDown)
            lock (_taps)
                _taps.Add((button, _downSince[button]));
        _downSince[button] = isDown ? _now() : 0;
    }

    private void WatchWindows()
    {
        const int swapsButtons = 23;
        foreach (var key in (int[])[1, 2, 4])
            _ = GetAsyncKeyState(key); // forgets the clicks from before the game
        while (true)
        {
            var left = GetSystemMetrics(swapsButtons) == 0 ? 0 : 1;
            Look(left, 1);
            Look(1 - left, 2);
            Look(2, 4);
            Thread.Sleep(BetweenLooks);
        }

        // The lowest bit is set if the button was pressed since the last call, however short; the highest while it is down.
        void Look(int button, int key)
        {
            var state = GetAsyncKeyState(key);
            if (state != 0)
                Tell(button, true);
            if (state >= 0)
                Tell(button, false);
        }
    }

    /// macOS counts presses, so a tap on the trackpad is noticed even if it was over between two checks. It counts the middle button together
    /// with those at the mouse's side, so of the middle one only the state is read.
    private void WatchMac()
    {
        const int session = 0;
        var pressed = (uint[])[1, 3]; // the kinds of event for the left and the right button
        var counts = new uint[pressed.Length];
        for (var button = 0; button < pressed.Length; button++)
            counts[button] = CGEventSourceCounterForEventType(session, pressed[button]);
        while (true)
        {
            for (var button = 0; button < pressed.Length; button++)
            {
                var count = CGEventSourceCounterForEventType(session, pressed[button]);
                if (count != counts[button])
                    Tell(button, true);
                counts[button] = count;
                if (CGEventSourceButtonState(session, (uint)button) == 0)
                    Tell(button, false);
            }
            Tell(2, CGEventSourceButtonState(session, 2) != 0);
            Thread.Sleep(BetweenLooks);
        }
    }

    /// Opens its own connection to X, because the window's connection belongs to another thread.
    private void WatchLinux()
    {
        const int allMasterDevices = 1;
        const int generic = 35;
        const int pressed = 15;
        const int released = 16;
        if (!NativeLibrary.TryLoad("libXi.so.6", out _) || XOpenDisplay(0) is var display && display == 0)
            return;
        if (XQueryExtension(display, "XInputExtension", out var input, out _, out _) == 0)
            return;
        var major = 2;
        var minor = 1; // from this version on X also tells of clicks while another window holds the pointer
        XIQueryVersion(display, ref major, ref minor);
        var bits = stackalloc byte[4];
        foreach (var kind in (int[])[pressed, released])
            bits[kind >> 3] |= (byte)(1 << (kind & 7));
        var wanted = new EventMask
        {
            Device = allMasterDevices,
            Length = 4,
            Bits = bits,
        };
        XISelectEvents(display, XDefaultRootWindow(display), &wanted, 1);
        var told = new Event();
        while (true)
        {
            XNextEvent(display, &told);
            if (told.Type != generic || told.Extension != input || XGetEventData(display, &told) == 0)
                continue;
            // X numbers the buttons left, middle, right. Higher numbers are wheels.
            if (told.Data->Button is 1 or 2 or 3)
                Tell(
                    told.Data->Button switch
                    {
                        1 => 0,
                        2 => 2,
                        _ => 1,
                    },
                    told.Kind == pressed
                );
            XFreeEventData(display, &told);
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Device;
        public int Length;
        public byte* Bits;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct Event
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(32)]
        public int Extension;

        [FieldOffset(36)]
        public int Kind;

        [FieldOffset(48)]
        public ButtonEvent* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct ButtonEvent
    {
        [FieldOffset(56)]
        public int Button;
    }

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32")]
    private static partial int GetSystemMetrics(int index);

    [LibraryImport(CoreGraphics)]
    private static partial uint CGEventSourceCounterForEventType(int source, uint kind);

    [LibraryImport(CoreGraphics)]
    private static partial byte CGEventSourceButtonState(int source, uint button);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int code, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, Event* told);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Event* told);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Event* told);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
