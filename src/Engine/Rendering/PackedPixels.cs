using System.IO.Compression;
using System.IO.MemoryMappedFiles;

namespace Engine.Rendering;

/// The pixels of a picture that is read seldom: flat colours shrink to a fiftieth, and are back in a few milliseconds.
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

    /// The length in bytes, once they are unpacked.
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
