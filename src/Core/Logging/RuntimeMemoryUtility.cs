namespace DefaultUtils;

/// Memory of the running game in megabytes. The machine's own memory is in `DeviceFacts`.
public static class RuntimeMemoryUtility
{
    public static long GetManagedHeapTotalMemoryMb() => Megabytes(GC.GetGCMemoryInfo().TotalCommittedBytes);

    public static long GetManagedHeapFreeMemoryMb() => Math.Max(GetManagedHeapTotalMemoryMb() - Megabytes(GC.GetTotalMemory(false)), 0);

    public static long GetEngineTotalMemoryMb() => Megabytes(Environment.WorkingSet);

    private static long Megabytes(long bytes) => bytes >> 20;
}
