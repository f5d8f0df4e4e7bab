using System.Runtime.InteropServices;

namespace Engine.Desktop.Drawing;

/// Memory that is shared with the driver or with X: a file that exists only in memory. Only on Linux.
internal static unsafe partial class SharedMemory
{
    private const int ToReadAndWrite = 3; // PROT_READ | PROT_WRITE
    private const int ForAll = 1; // MAP_SHARED

    /// Allocates so many bytes, all zero. The caller must close the returned file. The memory stays until every user has released it.
    public static int Create(nint size, out byte* memory)
    {
        var file = CreateFile("pixels", 0);
        _ = Resize(file, size);
        memory = (byte*)Map(0, size, ToReadAndWrite, ForAll, file, 0);
        return (nint)memory != -1 ? file : throw new OutOfMemoryException($"There is no room for {size} bytes of pixels.");
    }

    public static void Free(byte* memory, nint size) => _ = Unmap(memory, size);

    [LibraryImport("libc", EntryPoint = "memfd_create", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int CreateFile(string name, uint flags);

    [LibraryImport("libc", EntryPoint = "ftruncate")]
    private static partial int Resize(int file, nint size);

    [LibraryImport("libc", EntryPoint = "mmap")]
    private static partial nint Map(nint at, nint size, int rights, int kind, int file, nint from);

    [LibraryImport("libc", EntryPoint = "munmap")]
    private static partial int Unmap(byte* at, nint size);
}
