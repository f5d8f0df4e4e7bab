using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// A driver that draws by processor asks for many megabytes with every picture and gives them back. By default Linux takes them away
/// each time and hands out fresh, cleared ones, which costs more than the drawing itself.
internal static unsafe partial class DriverMemory
{
    private const int TrimAbove = -1;
    private const int AskMore = -2;
    private const int OwnMappingAbove = -3;
    private const int MostArenas = -8; // numbers of the settings in mallopt, such as M_TRIM_THRESHOLD
    private const int Unneeded = 4; // the number of MADV_DONTNEED
    private const int Megabyte = 1 << 20;

    /// Threads share this many stores of memory. Each would have its own, and keep there what others could use.
    private const int Arenas = 2;

    /// Lets the program keep memory that the driver gives back. To be called before the driver is loaded.
    public static void Keep()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetMemoryOption(OwnMappingAbove, 32 * Megabyte);
            SetMemoryOption(TrimAbove, 256 * Megabyte);
            SetMemoryOption(AskMore, 16 * Megabyte);
            SetMemoryOption(MostArenas, Arenas);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library has its own ways.
        }
    }

    /// Gives back the pages of what nobody reads any more, before all of it can be freed.
    public static void Forget(void* start, nint bytes)
    {
        if (!OperatingSystem.IsLinux())
            return;
        var page = Environment.SystemPageSize;
        var first = ((nint)start + page - 1) / page * page;
        var end = ((nint)start + bytes) / page * page;
        if (end > first)
            _ = Advise(first, end - first, Unneeded);
    }

    /// Gives back what was freed and kept for later. To be called after much work that does not come again.
    public static void Tidy()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = Trim(0);
        }
        catch (Exception error) when (error is EntryPointNotFoundException or DllNotFoundException)
        {
            // Another C library has its own ways.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint bytes, int advice);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetMemoryOption(int option, int value);
}
