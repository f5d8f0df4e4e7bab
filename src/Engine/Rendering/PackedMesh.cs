using System.IO.Compression;
using System.IO.MemoryMappedFiles;

namespace Engine.Rendering;

/// The corners and triangles of a seldom-read mesh, compressed to less than half. Unpacking takes a millisecond.
public sealed class PackedMesh
{
    private readonly PackedBytes _packed;

    public PackedMesh(
        ReadOnlySpan<Vertex> vertices,
        ReadOnlySpan<int> triangles,
        ReadOnlySpan<CornerShade> shades,
        ReadOnlySpan<CornerSkin> skin
    )
    {
        if (skin.Length != vertices.Length || shades.Length != vertices.Length)
            throw new ArgumentException(
                $"{skin.Length} corners of skin and {shades.Length} shades do not fit {vertices.Length} corners of the mesh."
            );
        Bounds = Mesh.Measure(vertices);
        var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest))
        using (var writer = new BinaryWriter(packer))
        {
            writer.WriteArray(vertices);
            writer.WriteArray(triangles);
            writer.WriteArray(shades);
            writer.WriteArray(skin);
        }
        _packed = new(packed.ToArray());
    }

    private PackedMesh(Bounds bounds, PackedBytes packed)
    {
        Bounds = bounds;
        _packed = packed;
    }

    public Bounds Bounds { get; }

    internal MeshCorners Unpack()
    {
        using var reader = new BinaryReader(new ZLibStream(_packed.Open(), CompressionMode.Decompress));
        var vertices = reader.ReadArray<Vertex>();
        var triangles = reader.ReadArray<int>();
        var shades = reader.ReadArray<CornerShade>();
        return new(vertices, [triangles], reader.ReadArray<CornerSkin>(), shades);
    }

    public void Write(BinaryWriter writer)
    {
        writer.WriteArray<Vector3>([Bounds.Min, Bounds.Max]);
        _packed.Write(writer);
    }

    public static PackedMesh Read(BinaryReader reader, MemoryMappedFile? file = null) =>
        reader.ReadArray<Vector3>() is [var min, var max]
            ? new(new(min, max), PackedBytes.Read(reader, file))
            : throw new InvalidDataException("The mesh has no bounds.");
}
