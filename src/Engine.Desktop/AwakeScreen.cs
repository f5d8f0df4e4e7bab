using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Keeps the system from darkening the screen and from going to sleep. A system that offers no way to it darkens the screen as usual.
internal sealed unsafe partial class AwakeScreen
{
    private const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    private const string PowerManagement = "/System/Library/Frameworks/IOKit.framework/IOKit";

    /// Seconds between two calls to X, which darkens the screen after a minute at the earliest.
    private const double SecondsBetweenCalls = 30;

    private readonly Lock _lock = new();
    private bool _isAwake;
    private double _toldX = double.NegativeInfinity;

    /// A connection to X, to macOS' assertion and to the desktop's bus, each 0 while there is none.
    private nint _display;
    private uint _assertion;
    private nint _bus;

    /// Call it often, on the window's thread: Windows forgets a thread's request when the thread ends.
    public void Keep(bool awake, double now)
    {
        if (awake && OperatingSystem.IsLinux() && now - _toldX > SecondsBetweenCalls)
        {
            _toldX = now;
            Try(TellX);
        }
        if (awake == _isAwake)
            return;
        _isAwake = awake;
        if (OperatingSystem.IsWindows())
            Try(TellWindows);
        else if (OperatingSystem.IsMacOS())
            Try(TellMac);
        else if (OperatingSystem.IsLinux())
            _ = Task.Run(() => Try(TellDesktop)); // the bus may take a while to answer
    }

    private static void Try(Action tell)
    {
        try
        {
            tell();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // This system lacks the library.
        }
    }

    private void TellWindows()
    {
        const uint untilFurtherNotice = 0x80000000;
        const uint computerAndScreen = 1 | 2;
        _ = SetThreadExecutionState(_isAwake ? untilFurtherNotice | computerAndScreen : untilFurtherNotice);
    }

    private void TellMac()
    {
        const uint on = 255;
        const uint utf8 = 0x08000100;
        if (_assertion != 0)
            _ = IOPMAssertionRelease(_assertion);
        _assertion = 0;
        if (!_isAwake)
            return;
        var kind = CFStringCreateWithCString(0, "PreventUserIdleDisplaySleep", utf8);
        var reason = CFStringCreateWithCString(0, "Korrin is played", utf8);
        if (IOPMAssertionCreateWithName(kind, on, reason, out var assertion) == 0)
            _assertion = assertion;
        CFRelease(kind);
        CFRelease(reason);
    }

    /// Restarts X's idle timer. Where a desktop decides about the screen, this may change nothing.
    private void TellX()
    {
        if (_display == 0)
            _display = XOpenDisplay(0);
        if (_display == 0)
            return;
        _ = XResetScreenSaver(_display);
        _ = XFlush(_display);
    }

    /// Asks the desktop over its bus. It leaves the screen on as long as the connection is open.
    private void TellDesktop()
    {
        const int session = 0;
        const int text = 's';
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS")))
            return;
        lock (_lock)
        {
            if (_isAwake == (_bus != 0))
                return;
            if (!_isAwake)
            {
                dbus_connection_close(_bus);
                dbus_connection_unref(_bus);
                _bus = 0;
                return;
            }
            _bus = dbus_bus_get_private(session, 0);
            if (_bus == 0)
                return;
            dbus_connection_set_exit_on_disconnect(_bus, 0);
            const string saver = "org.freedesktop.ScreenSaver";
            var message = dbus_message_new_method_call(saver, "/org/freedesktop/ScreenSaver", saver, "Inhibit");
            var arguments = stackalloc nint[16]; // a DBusMessageIter, which takes 72 bytes
            dbus_message_iter_init_append(message, arguments);
            fixed (
                byte* name = "Korrin"u8,
                    reason = "The game is played"u8
            )
                foreach (var argument in (ReadOnlySpan<nint>)[(nint)name, (nint)reason])
                    _ = dbus_message_iter_append_basic(arguments, text, &argument);
            _ = dbus_connection_send(_bus, message, 0);
            dbus_connection_flush(_bus);
            dbus_message_unref(message);
        }
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport(PowerManagement)]
    private static partial int IOPMAssertionCreateWithName(nint kind, uint level, nint reason, out uint assertion);

    [LibraryImport(PowerManagement)]
    private static partial int IOPMAssertionRelease(uint assertion);

    [LibraryImport(CoreFoundation, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CFStringCreateWithCString(nint allocator, string text, uint encoding);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint thing);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libdbus-1.so.3")]
    private static partial nint dbus_bus_get_private(int kind, nint error);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_connection_set_exit_on_disconnect(nint bus, uint exits);

    [LibraryImport("libdbus-1.so.3", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint dbus_message_new_method_call(string to, string path, string contract, string method);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_message_iter_init_append(nint message, nint* arguments);

    [LibraryImport("libdbus-1.so.3")]
    private static partial uint dbus_message_iter_append_basic(nint* arguments, int type, nint* value);

    [LibraryImport("libdbus-1.so.3")]
    private static partial uint dbus_connection_send(nint bus, nint message, nint serial);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_connection_flush(nint bus);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_message_unref(nint message);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_connection_close(nint bus);

    [LibraryImport("libdbus-1.so.3")]
    private static partial void dbus_connection_unref(nint bus);
}
