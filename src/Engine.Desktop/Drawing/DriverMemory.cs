using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// A driver that draws by processor asks for many megabytes with every picture and gives them back. By default Linux takes them away
/// each time and hands out fresh, cleared ones, which costs more than the drawing itself.
internal static partial class DriverMemory
{
    private const int TrimAbove = -1, AskMore = -2, OwnMappingAbove = -3; // the names of mallopt's settings are M_TRIM_THRESHOLD and so on
    private const int Megabyte = 1 << 20;

    /// Before the driver is loaded.
    public static void Keep()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetMemoryOption(OwnMappingAbove, 32 * Megabyte);
            SetMemoryOption(TrimAbove, 256 * Megabyte);
            SetMemoryOption(AskMore, 16 * Megabyte);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library, which has its own ways.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetMemoryOption(int option, int value);
}
