using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// Linux supplies memory in pages of 4 kB, each when it is first written to. The start writes to hundreds of thousands of them. With pages
/// of 2 MB it is faster by a fifth.
public static unsafe partial class LargePages
{
    internal const string Map = "/proc/self/maps";
    private const int Large = 14; // MADV_HUGEPAGE
    private const int Usual = 15; // MADV_NOHUGEPAGE

    private static (nint Start, nint End) _heap;

    /// Requests large pages for all present and future memory of the collector. Systems without them keep small pages.
    public static void Ask()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            fixed (byte* known = new byte[1])
                _heap = Around((nint)known);
            Advise(Large);
        }
        catch (Exception error)
            when (error
                    is IOException
                        or UnauthorizedAccessException
                        or FormatException
                        or EntryPointNotFoundException
                        or DllNotFoundException
            )
        {
            _heap = default; // the system goes on with small pages
        }
    }

    /// Returns to small pages: after the start memory is used bit by bit, and large pages would waste some.
    internal static void Rest() => Advise(Usual);

    private static void Advise(int advice)
    {
        if (_heap.End > _heap.Start)
            _ = Advise(_heap.Start, _heap.End - _heap.Start, advice);
    }

    /// The address range that the collector has reserved in one piece around an address. It uses more and more of it.
    private static (nint Start, nint End) Around(nint place)
    {
        (nint Start, nint End) range = default;
        foreach (var line in File.ReadLines(Map))
        {
            var (start, end) = RangeOf(line);
            var isOurs = !line.Contains('/') && !line.EndsWith(']');
            if (isOurs && start == range.End)
                range.End = end;
            else if (range.Start <= place && place < range.End)
                break;
            else
                range = isOurs ? (start, end) : default;
        }
        return range.Start <= place && place < range.End ? range : default;
    }

    /// The address range in one line of the system's list of a program's memory.
    internal static (nint Start, nint End) RangeOf(string line)
    {
        var dash = line.IndexOf('-');
        return (Read(line.AsSpan(0, dash)), Read(line.AsSpan(dash + 1, line.IndexOf(' ') - dash - 1)));
    }

    private static nint Read(ReadOnlySpan<char> address) =>
        (nint)ulong.Parse(address, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint bytes, int advice);
}
