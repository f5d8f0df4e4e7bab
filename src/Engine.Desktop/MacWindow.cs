using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// What Raylib doesn't do for a window of macOS. Only to be called there.
internal static partial class MacWindow
{
    private const string Runtime = "/usr/lib/libobjc.A.dylib";

    /// Does the same as the window's green button. Raylib's own full screen would lie below the menu bar and the Dock.
    public static void SetFull(nint window, bool full)
    {
        const nint isFull = 1 << 14; // NSWindowStyleMaskFullScreen
        if (((Send(window, sel_registerName("styleMask")) & isFull) != 0) != full)
            Send(window, sel_registerName("toggleFullScreen:"), 0);
    }

    [LibraryImport(Runtime, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint sel_registerName(string name);

    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial nint Send(nint to, nint message);

    [LibraryImport(Runtime, EntryPoint = "objc_msgSend")]
    private static partial void Send(nint to, nint message, nint sender);
}
