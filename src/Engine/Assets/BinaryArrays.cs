using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Assets;

/// Reads and writes arrays of plain values as they lie in memory. Only for files that are read by the same build that wrote them.
public static class BinaryArrays
{
    public static void WriteArray<T>(this BinaryWriter writer, ReadOnlySpan<T> values)
        where T : unmanaged
    {
        writer.Write(values.Length);
        writer.Write(MemoryMarshal.AsBytes(values));
    }

    public static T[] ReadArray<T>(this BinaryReader reader)
        where T : unmanaged
    {
        var values = new T[reader.ReadCount(Unsafe.SizeOf<T>())];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    /// Reads how many values follow, each of at least `bytes` bytes. The check keeps a damaged file from asking for gigabytes.
    public static int ReadCount(this BinaryReader reader, int bytes)
    {
        var count = reader.ReadInt32();
        var stream = reader.BaseStream;
        if (count < 0 || stream.CanSeek && (long)count * bytes > stream.Length - stream.Position)
            throw new InvalidDataException($"{count} values of {bytes} bytes are more than the file holds.");
        return count;
    }
}
