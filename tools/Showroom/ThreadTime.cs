using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Korrin.Showroom;

/// The processor time of the calling thread, so that a busy machine gives nearly the same result. On other systems than Linux it is the
/// whole time that has passed.
internal static partial class ThreadTime
{
    private const int ThisThread = 3; // CLOCK_THREAD_CPUTIME_ID

    public static double Milliseconds =>
        OperatingSystem.IsLinux() && ReadClock(ThisThread, out var time) == 0
            ? time.Seconds * 1000.0 + time.Nanoseconds / 1e6
            : Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;

    private readonly record struct Moment(long Seconds, long Nanoseconds);

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment time);
}
