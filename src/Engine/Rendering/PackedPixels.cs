using System.IO.Compression;
using System.IO.MemoryMappedFiles;

namespace Engine.Rendering;

/// The pixels of a seldom-read picture, compressed: flat colours to a fiftieth. Unpacking takes a few milliseconds.
public sealed class PackedPixels
{
    private readonly PackedBytes _packed;

    public PackedPixels(ReadOnlySpan<byte> pixels)
    {
        var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest))
            packer.Write(pixels);
        _packed = new(packed.ToArray());
        Length = pixels.Length;
    }

    private PackedPixels(PackedBytes packed, int length)
    {
        _packed = packed;
        Length = length;
    }

    /// The unpacked length in bytes.
    public int Length { get; }

    public void Unpack(Span<byte> to)
    {
        using var unpacker = new ZLibStream(_packed.Open(), CompressionMode.Decompress);
        unpacker.ReadExactly(to[..Length]);
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(Length);
        _packed.Write(writer);
    }

    public static PackedPixels Read(BinaryReader reader, MemoryMappedFile? file = null)
    {
        var length = reader.ReadInt32();
        return new(PackedBytes.Read(reader, file), length);
    }
}
