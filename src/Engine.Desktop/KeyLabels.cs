using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// The letters on the player's own keyboard. The game's keys are named by their place on an American one: what is Q there bears an A in
/// France.
internal static unsafe partial class KeyLabels
{
    private const string Carbon = "/System/Library/Frameworks/Carbon.framework/Carbon";
    private const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    /// The number of each row's first key; the others follow. Windows and Linux count alike.
    private static readonly (string Letters, int First)[] Rows = [("QWERTYUIOP", 16), ("ASDFGHJKL", 30), ("ZXCVBNM", 44)];

    /// On a Mac a key's number is its index here.
    private const string MacKeys = "ASDFHGZXCV§BQWERYT123465=97-80]OU[IP\rLJ'K;\\,/NM.";

    private static nint _display;

    /// The label of the key with this letter in America. It stays that letter where the system doesn't tell, or names one that is not Latin:
    /// such keys bear both.
    public static string Of(char letter)
    {
        try
        {
            var label =
                OperatingSystem.IsWindows() ? OnWindows(PlaceOf(letter))
                : OperatingSystem.IsLinux() ? OnLinux(PlaceOf(letter))
                : OperatingSystem.IsMacOS() ? OnMac(MacKeys.IndexOf(letter))
                : letter;
            return $"{(label is > ' ' and <= 'ÿ' and not '\u007F' ? char.ToUpperInvariant(label) : letter)}";
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return $"{letter}";
        }
    }

    private static int PlaceOf(char letter)
    {
        var row = Array.Find(Rows, row => row.Letters.Contains(letter));
        return row.First + row.Letters.IndexOf(letter);
    }

    private static char OnWindows(int place)
    {
        const uint placeToKey = 1;
        const uint keyToLetter = 2;
        return (char)MapVirtualKeyW(MapVirtualKeyW((uint)place, placeToKey), keyToLetter); // the high half marks accents
    }

    private static char OnLinux(int place)
    {
        const uint anyKeyboard = 0x100;
        const int firstKey = 8; // X counts from here
        if (_display == 0)
            _display = XOpenDisplay(0);
        if (_display == 0)
            return default;
        var state = stackalloc byte[32]; // an XkbStateRec, which takes 18 bytes and begins with the layout in use
        _ = XkbGetState(_display, anyKeyboard, state);
        return (char)XkbKeycodeToKeysym(_display, (byte)(place + firstKey), state[0], 0);
    }

    private static char OnMac(int key)
    {
        const ushort display = 3;
        const uint withoutAccents = 1;
        var source = TISCopyCurrentKeyboardLayoutInputSource();
        if (source == 0)
            return default;
        var name = *(nint*)NativeLibrary.GetExport(NativeLibrary.Load(Carbon), "kTISPropertyUnicodeKeyLayoutData");
        var layout = TISGetInputSourceProperty(source, name);
        char letter = default;
        uint accent = 0;
        if (layout != 0)
            _ = UCKeyTranslate(
                CFDataGetBytePtr(layout),
                (ushort)key,
                display,
                0,
                LMGetKbdType(),
                withoutAccents,
                &accent,
                1,
                out _,
                &letter
            );
        CFRelease(source);
        return letter;
    }

    [LibraryImport("user32")]
    private static partial uint MapVirtualKeyW(uint code, uint kind);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XkbGetState(nint display, uint device, byte* state);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XkbKeycodeToKeysym(nint display, byte key, int layout, int level);

    [LibraryImport(Carbon)]
    private static partial nint TISCopyCurrentKeyboardLayoutInputSource();

    [LibraryImport(Carbon)]
    private static partial nint TISGetInputSourceProperty(nint source, nint name);

    [LibraryImport(Carbon)]
    private static partial byte LMGetKbdType();

    [LibraryImport(Carbon)]
    private static partial int UCKeyTranslate(
        nint layout,
        ushort key,
        ushort action,
        uint modifiers,
        uint keyboard,
        uint options,
        uint* accent,
        nuint most,
        out nuint length,
        char* letters
    );

    [LibraryImport(CoreFoundation)]
    private static partial nint CFDataGetBytePtr(nint data);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint thing);
}
