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

    /// Bytes from which a block gets pages of its own: usually, and while a shader is translated. The latter is a little less than the blocks
    /// in which Mesa keeps a shader's parts.
    private const int Usual = 32 * Megabyte;
    private const int Translating = 32_000;

    /// Shaders that are being translated.
    private static int _translated;

    /// How code stands in the system's list of a program's memory. Nobody writes to it, and it stays where it is to the end.
    private const string Code = " r-xp ";

    /// What Mesa translates shaders with, and programs that were compiled ahead: a start runs through most of it, and play needs little.
    private static readonly string[] Seldom = ["libLLVM", ".dll"];

    private static readonly Lazy<(nint Start, nint End)[]> SeldomCode = new(static () =>
        [
            .. File.ReadLines(LargePages.Map)
                .Where(static line => line.Contains(Code) && Seldom.Any(line.Contains))
                .Select(LargePages.RangeOf),
        ]
    );

    /// All threads share one store of memory. Each would have its own, and keep there what others could use: 20 MB even with two.
    private const int Arenas = 1;

    /// Lets the program keep memory that the driver gives back. To be called before the driver is loaded.
    public static void Keep() =>
        Try(static () =>
        {
            SetMemoryOption(OwnMappingAbove, Usual);
            SetMemoryOption(TrimAbove, 256 * Megabyte);
            SetMemoryOption(AskMore, 16 * Megabyte);
            SetMemoryOption(MostArenas, Arenas);
        });

    /// Translates a shader. Mesa takes a block for every size of its parts, fills a tenth of it and keeps it as long as the shader:
    /// fresh pages that nobody writes to take no memory, while used ones would.
    public static void Spread(Action translate)
    {
        Interlocked.Increment(ref _translated);
        Try(static () => SetMemoryOption(OwnMappingAbove, Translating));
        try
        {
            translate();
        }
        finally
        {
            if (Interlocked.Decrement(ref _translated) == 0)
                Try(static () => SetMemoryOption(OwnMappingAbove, Usual));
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

    /// Gives back what was freed and kept for later. Only after much work that does not come again: the driver stands still
    /// meanwhile, and once more when the next picture takes its memory back page by page.
    public static void Tidy()
    {
        Try(static () => _ = Trim(0));
        ForgetCode();
    }

    /// Gives back code that has done its work for now: what of it is needed again comes from its file.
    public static void ForgetCode() =>
        Try(static () =>
        {
            foreach (var (start, end) in SeldomCode.Value)
                _ = Advise(start, end - start, Unneeded);
        });

    private static void Try(Action ask)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            ask();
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
