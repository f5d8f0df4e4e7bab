using System.Buffers.Binary;
using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;
using System.Text;

namespace Art.Cast;

/// Writes and reads a finished figure, with a checksum at the start. A file is only read by the build of the game that wrote it, so it
/// needs no version.
internal static unsafe class FigureFile
{
    private const Bone NoBone = (Bone)(-1);

    public static void Write(MemoryStream stream, Chain[] chains, PackedLevel[] levels, PackedPixels texels)
    {
        var start = (int)stream.Position;
        stream.Write(stackalloc byte[sizeof(uint)]);
        WriteParts(stream, chains, levels, texels);
        var written = stream.GetBuffer().AsSpan(start, (int)stream.Length - start);
        BinaryPrimitives.WriteUInt32LittleEndian(written, SumOf(written[sizeof(uint)..]));
    }

    /// Levels and texels are already packed.
    private static void WriteParts(Stream stream, Chain[] chains, PackedLevel[] levels, PackedPixels texels)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(chains.Length);
        foreach (var chain in chains)
            Write(writer, chain, Array.IndexOf(chains, chain.Beside));
        writer.Write(levels.Length);
        foreach (var level in levels)
        {
            writer.Write(level.IsPainted);
            writer.WriteArray<Bone>(level.Bones);
            level.Mesh.Write(writer);
        }
        texels.Write(writer);
    }

    /// Levels and texels stay in their file, because most are never used, and all together are a hundred megabytes.
    public static (Chain[] Chains, PackedLevel[] Levels, PackedPixels Texels) Read(Stream stream)
    {
        if (stream is FileStream { Length: > 0 } own)
        {
            var file = MemoryMappedFile.CreateFromFile(
                own,
                null,
                0,
                MemoryMappedFileAccess.Read,
                HandleInheritability.None,
                leaveOpen: true
            );
            using var all = file.CreateViewStream(0, own.Length, MemoryMappedFileAccess.Read);
            return Read(all, new((void*)all.SafeMemoryMappedViewHandle.DangerousGetHandle(), (int)own.Length), file);
        }
        var kept = new byte[stream.Length - stream.Position];
        stream.ReadExactly(kept);
        return Read(new MemoryStream(kept), kept, null);
    }

    private static (Chain[], PackedLevel[], PackedPixels) Read(Stream stream, ReadOnlySpan<byte> all, MemoryMappedFile? file)
    {
        // Nothing in a damaged file can be trusted, least of all its lengths.
        if (all.Length < sizeof(uint) || BinaryPrimitives.ReadUInt32LittleEndian(all) != SumOf(all[sizeof(uint)..]))
            throw new InvalidDataException("The kept figure is damaged.");
        stream.Position = sizeof(uint);
        using var reader = new BinaryReader(stream);
        var chains = new Chain[reader.ReadInt32()];
        var beside = new int[chains.Length];
        for (var i = 0; i < chains.Length; i++)
            (chains[i], beside[i]) = ReadChain(reader);
        for (var i = 0; i < chains.Length; i++)
            chains[i].Beside = beside[i] < 0 ? null : chains[beside[i]];
        var levels = new PackedLevel[reader.ReadInt32()];
        for (var i = 0; i < levels.Length; i++)
        {
            var isPainted = reader.ReadBoolean();
            var bones = reader.ReadArray<Bone>();
            levels[i] = new(PackedMesh.Read(reader, file), bones, isPainted);
        }
        return (chains, levels, PackedPixels.Read(reader, file));
    }

    private static uint SumOf(ReadOnlySpan<byte> bytes)
    {
        var sum = 0u;
        foreach (var eight in MemoryMarshal.Cast<byte, ulong>(bytes))
            sum = BitOperations.Crc32C(sum, eight);
        foreach (var rest in bytes[^(bytes.Length % sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    private static void Write(BinaryWriter writer, Chain chain, int beside)
    {
        writer.Write((int)chain.Anchor);
        writer.WriteArray<Vector3>(chain.Nodes);
        writer.Write((int)chain.FirstLink);
        writer.WriteArray<float>([chain.Stiffness, chain.Drag, chain.Gravity, chain.Flutter, chain.Radius]);
        writer.Write((int)(chain.Hand ?? NoBone));
        writer.Write(beside);
    }

    private static (Chain, int) ReadChain(BinaryReader reader)
    {
        var anchor = (Bone)reader.ReadInt32();
        var nodes = reader.ReadArray<Vector3>();
        var first = (Bone)reader.ReadInt32();
        var numbers = reader.ReadArray<float>();
        var hand = (Bone)reader.ReadInt32();
        return (
            new()
            {
                Anchor = anchor,
                Nodes = nodes,
                FirstLink = first,
                Stiffness = numbers[0],
                Drag = numbers[1],
                Gravity = numbers[2],
                Flutter = numbers[3],
                Radius = numbers[4],
                Hand = hand == NoBone ? null : hand,
            },
            reader.ReadInt32()
        );
    }
}
