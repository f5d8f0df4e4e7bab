using System.IO.Compression;

namespace Engine.Rendering;

/// The pixels of a picture that is read seldom: flat colours shrink to a fiftieth, and are back in a few milliseconds.
public sealed class PackedPixels
{
    private readonly byte[] _packed;

    public PackedPixels(ReadOnlySpan<byte> pixels)
    {
        var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest))
            packer.Write(pixels);
        _packed = packed.ToArray();
        Length = pixels.Length;
    }

    private PackedPixels(byte[] packed, int length)
    {
        _packed = packed;
        Length = length;
    }

    /// The length in bytes, once they are unpacked.
    public int Length { get; }

    public void Unpack(Span<byte> to)
    {
        using var unpacker = new ZLibStream(new MemoryStream(_packed), CompressionMode.Decompress);
        unpacker.ReadExactly(to[..Length]);
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(Length);
        writer.Write(_packed.Length);
        writer.Write(_packed);
    }

    public static PackedPixels Read(BinaryReader reader)
    {
        var length = reader.ReadInt32();
        return new(reader.ReadBytes(reader.ReadInt32()), length);
    }
}
