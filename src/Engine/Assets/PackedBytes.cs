using System.IO.MemoryMappedFiles;

namespace Engine.Assets;

/// Bytes that are seldom read. They are in memory or, if they come from a file, stay there.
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

    /// Whoever reads a copy of a file's first part, or all of it, names the file: the bytes then stay where they lie.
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
