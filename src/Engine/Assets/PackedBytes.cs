using System.IO.MemoryMappedFiles;

namespace Engine.Assets;

/// Bytes that are seldom read. Those from a file are not loaded into memory until then.
public sealed class PackedBytes
{
    private readonly byte[] _bytes = [];
    private readonly MemoryMappedFile? _file;
    private readonly long _start;
    private readonly int _length;

    public PackedBytes(byte[] bytes)
    {
        _bytes = bytes;
        _length = bytes.Length;
    }

    private PackedBytes(MemoryMappedFile file, long start, int length)
    {
        _file = file;
        _start = start;
        _length = length;
    }

    public Stream Open() => _file is null ? new MemoryStream(_bytes) : _file.CreateViewStream(_start, _length, MemoryMappedFileAccess.Read);

    public void Write(BinaryWriter writer)
    {
        writer.Write(_length);
        using var bytes = Open();
        bytes.CopyTo(writer.BaseStream);
    }

    /// Reads a block of bytes. With `file`, the bytes stay in the file; the reader must then read the same bytes as the file has from its
    /// start.
    public static PackedBytes Read(BinaryReader reader, MemoryMappedFile? file = null)
    {
        if (file is null)
            return new(reader.ReadArray<byte>());
        var length = reader.ReadCount(sizeof(byte));
        var start = reader.BaseStream.Position;
        reader.BaseStream.Position += length;
        return new(file, start, length);
    }
}
