using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// What a game has to ask of Windows and Raylib doesn't. Elsewhere, and where Windows lacks a library, these calls do nothing.
public static partial class WindowsCalls
{
    private static StickyKeys _playersChoice = StickyKeys.Empty;

    /// Call it first of all. A program with a window has no terminal of its own, but writes to the one that it was started from.
    public static void JoinTerminal()
    {
        const int parent = -1;
        Try(() => _ = AttachConsole(parent));
    }

    /// Shows a message box, unless the player reads the message on a terminal.
    public static void Tell(string message)
    {
        const uint errorSign = 0x10;
        Try(() =>
        {
            if (GetConsoleWindow() == 0)
                _ = MessageBoxW(0, message, "Korrin", errorSign);
        });
    }

    /// Call it before a window opens. While an input method for Chinese, Japanese or Korean is on, Windows gives it all letters, and Raylib
    /// drops what comes in their place.
    internal static void KeepLetters()
    {
        const int allThreads = -1;
        Try(() => _ = ImmDisableIME(allThreads));
    }

    /// Windows offers its sticky keys after five presses of Shift, and the question takes the focus from the game. The choice counts for all
    /// programs, so the game gives it back whenever another window comes to the front.
    internal static void OfferStickyKeys(bool offers)
    {
        const uint read = 0x3A;
        const uint write = 0x3B;
        const uint areOn = 1;
        const uint offersThem = 4 | 8; // by Shift, and with a question
        Try(() =>
        {
            if (offers)
            {
                if (_playersChoice.Flags != 0)
                    _ = SystemParametersInfoW(write, StickyKeys.Size, ref _playersChoice, 0);
                _playersChoice = StickyKeys.Empty;
                return;
            }
            var choice = StickyKeys.Empty;
            if (SystemParametersInfoW(read, StickyKeys.Size, ref choice, 0) == 0 || (choice.Flags & areOn) != 0)
                return; // who plays with sticky keys keeps them
            _playersChoice = choice;
            choice.Flags &= ~offersThem;
            _ = SystemParametersInfoW(write, StickyKeys.Size, ref choice, 0);
        });
    }

    private static void Try(Action call)
    {
        if (!OperatingSystem.IsWindows())
            return;
        try
        {
            call();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct StickyKeys
    {
        public const uint Size = 8; // bytes
        public static StickyKeys Empty => new() { _size = Size };

        private uint _size;
        public uint Flags;
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);

    [LibraryImport("kernel32")]
    private static partial nint GetConsoleWindow();

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint window, string text, string title, uint kind);

    [LibraryImport("user32")]
    private static partial int SystemParametersInfoW(uint action, uint size, ref StickyKeys keys, uint tells);

    [LibraryImport("imm32")]
    private static partial int ImmDisableIME(int thread);
}
