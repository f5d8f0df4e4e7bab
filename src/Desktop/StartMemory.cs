namespace Korrin.Desktop;

/// Lets a start take memory without a stop of the collector.
internal static class StartMemory
{
    private const long Wanted = 1L << 30; // bytes

    /// What the collector with segments grants, which .NET has on macOS: it refuses more than 240 MB by an exception.
    /// Elsewhere it runs with DOTNET_GCName=libclrgc.so.
    private const long Least = 200L << 20;

    /// The collector begins its work when this much was taken, or when the game has it tidy up: once, with the city loaded.
    public static void Reserve()
    {
        var share = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 8;
        if (!TryReserve(Math.Min(Wanted, share)))
            TryReserve(Math.Min(Least, share));
    }

    private static bool TryReserve(long bytes)
    {
        try
        {
            return GC.TryStartNoGCRegion(bytes);
        }
        catch (ArgumentOutOfRangeException)
        {
            return false; // more than this collector ever grants: the game starts all the same, with stops
        }
    }
}
