using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// A software driver allocates many megabytes for every picture and frees them again. By default Linux takes them back each time and
/// supplies fresh, cleared pages, which costs more than the drawing itself.
internal static unsafe partial class DriverMemory
{
    private const int TrimAbove = -1; // M_TRIM_THRESHOLD
    private const int AskMore = -2; // M_TOP_PAD
    private const int OwnMappingAbove = -3; // M_MMAP_THRESHOLD
    private const int MostArenas = -8; // M_ARENA_MAX
    private const int Unneeded = 4; // MADV_DONTNEED
    private const int Megabyte = 1 << 20;

    /// The size in bytes from which a memory block gets pages of its own: usually, and while a shader is compiled. The latter is a little
    /// less than the blocks in which Mesa keeps a shader's parts.
    private const int Usual = 32 * Megabyte;
    private const int Translating = 32_000;

    /// The number of shaders that are being compiled.
    private static int _translated;

    /// How code is marked in the system's list of a program's memory: not writable, and never moved.
    private const string Code = " r-xp ";

    /// The libraries with which Mesa compiles shaders, and precompiled .NET code. The start uses most of them, the game little.
    private static readonly string[] Seldom = ["libLLVM", ".dll"];

    private static readonly Lazy<(nint Start, nint End)[]> SeldomCode = new(static () =>
        [
            .. File.ReadLines(LargePages.Map)
                .Where(static line => line.Contains(Code) && Seldom.Any(line.Contains))
                .Select(LargePages.RangeOf),
        ]
    );

    /// All threads share one memory arena. Otherwise each would keep free memory that others could use: 20 MB even with two.
    private const int Arenas = 1;

    /// Lets the program keep memory that the driver frees. Call it before the driver is loaded.
    public static void Keep() =>
        Try(static () =>
        {
            SetMemoryOption(OwnMappingAbove, Usual);
            SetMemoryOption(TrimAbove, 256 * Megabyte);
            SetMemoryOption(AskMore, 16 * Megabyte);
            SetMemoryOption(MostArenas, Arenas);
        });

    /// Compiles a shader. Mesa allocates a block for every size of its parts, fills a tenth of it and keeps it as long as the shader. Fresh
    /// pages that are never written take no memory, while reused ones would.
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

    /// Releases the pages of memory that is no longer read but cannot be freed yet.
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

    /// Releases memory that was freed and kept for later. Use it only after much work that does not come again: the driver stops meanwhile,
    /// and again when the next picture takes the memory back page by page.
    public static void Tidy()
    {
        Try(static () => _ = Trim(0));
        ForgetCode();
    }

    /// Releases the pages of code that is rarely used. If needed again, they are loaded from their files.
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
            // Other C libraries lack these functions.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint bytes, int advice);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetMemoryOption(int option, int value);
}
