using System.Runtime.InteropServices;

namespace Art.City;

/// Stores a built city for the next start, because building takes all cores for a second. A file is only read by the build of the game that
/// wrote it, so it needs no version.
public static class CityFile
{
    /// Changes with the code that builds the city, and with the engine.
    public static string Mark => $"{typeof(CityFile).Module.ModuleVersionId}-{typeof(Scenery).Module.ModuleVersionId}";

    public static void Write(Stream stream, Scenery city)
    {
        using var writer = new BinaryWriter(stream, System.Text.Encoding.UTF8, leaveOpen: true);
        WriteAll(
            writer,
            city.Cells,
            cell =>
            {
                writer.WriteArray([cell.Bounds]);
                WriteLevels(writer, cell.Levels);
            }
        );
        WriteAll(
            writer,
            city.Things,
            thing =>
            {
                WriteLevels(writer, thing.Levels);
                writer.WriteArray<SceneryCopy>([.. thing.Copies]);
                writer.WriteArray<char>(thing.Name);
                writer.WriteArray([thing.Bounds]);
                writer.Write(thing.IsFine);
                writer.Write(thing.IsStairs);
                writer.Write(thing.IsSolid);
                writer.Write(thing.Range);
            }
        );
        WriteAll(
            writer,
            city.Covers,
            cover =>
            {
                writer.WriteArray<Vector2>(cover.Corners);
                writer.WriteArray([cover.Low, cover.High]);
                writer.WriteArray([cover.Fall]);
                writer.WriteArray([cover.Storeys]);
            }
        );
        writer.WriteArray([city.MapArea, .. city.Facades]);
        writer.Write(city.Relief.Size);
        writer.WriteArray<Half>(city.Relief.Texels);
        WriteAll(
            writer,
            city.Lamps,
            map =>
            {
                writer.Write(map.Size);
                writer.WriteArray<uint>(map.Texels);
            }
        );
        writer.Write(city.Patterns.Size);
        WriteAll(writer, city.Patterns.Pictures, picture => writer.WriteArray<uint>(picture));
        writer.WriteArray([city.StreetLevel, city.SeaLevel]);
        writer.WriteArray([city.Store.Vertices.Length, city.Store.Indices.Length]);
        writer.Write(new byte[ToPage(stream.Position)]);
        writer.Write(MemoryMarshal.AsBytes(city.Store.Vertices));
        writer.Write(new byte[ToPage(stream.Position)]);
        writer.Write(MemoryMarshal.AsBytes(city.Store.Indices));
    }

    /// Reads a city. A damaged file throws an `InvalidDataException` or an `EndOfStreamException`.
    public static Scenery Read(Stream stream)
    {
        using var reader = new BinaryReader(stream, System.Text.Encoding.UTF8, leaveOpen: true);
        var cells = ReadAll(reader, () => new SceneryCell(ReadOne<Bounds>(reader), ReadLevels(reader)));
        var things = ReadAll(
            reader,
            () =>
                new SceneryThing(ReadLevels(reader), reader.ReadArray<SceneryCopy>())
                {
                    Name = new(reader.ReadArray<char>()),
                    Bounds = ReadOne<Bounds>(reader),
                    IsFine = reader.ReadBoolean(),
                    IsStairs = reader.ReadBoolean(),
                    IsSolid = reader.ReadBoolean(),
                    Range = reader.ReadSingle(),
                }
        );
        var covers = ReadAll(
            reader,
            () =>
            {
                var corners = reader.ReadArray<Vector2>();
                var (low, high) = ReadTwo<float>(reader);
                return new SceneryCover(corners, low, high) { Fall = ReadOne<Vector2>(reader), Storeys = ReadOne<SceneryStoreys>(reader) };
            }
        );
        if (reader.ReadArray<Vector4>() is not [var area, .. var facades])
            throw Damaged();
        var relief = new SceneryMap(reader.ReadInt32(), reader.ReadArray<Half>());
        var lamps = ReadAll(reader, () => new LightMap(reader.ReadInt32(), reader.ReadArray<uint>()));
        var patterns = new SceneryPatterns(reader.ReadInt32(), ReadAll(reader, reader.ReadArray<uint>));
        // The sizes are checked, because the driver reads as much data as they indicate.
        if (
            !IsSquare(relief.Size, relief.Texels.Length / 4)
            || !lamps.All(map => IsSquare(map.Size, map.Texels.Length))
            || !patterns.Pictures.All(picture => IsSquare(patterns.Size, picture.Length))
        )
            throw Damaged();
        var (street, sea) = ReadTwo<float>(reader);
        var store = ReadStore(stream, ReadTwo<int>(reader));
        return new()
        {
            Store = store,
            Cells = cells,
            Things = things,
            Covers = covers,
            MapArea = area,
            Facades = facades,
            Relief = relief,
            Lamps = lamps,
            Patterns = patterns,
            StreetLevel = street,
            SeaLevel = sea,
        };
    }

    private static SceneryStore ReadStore(Stream stream, (int Vertices, int Indices) count)
    {
        var vertices = stream.Position + ToPage(stream.Position);
        var end = vertices + (long)count.Vertices * SceneryVertex.Size;
        var indices = end + ToPage(end);
        if (count.Vertices < 0 || count.Indices < 0 || indices + (long)count.Indices * sizeof(ushort) != stream.Length)
            throw Damaged();
        if (stream is FileStream file && OperatingSystem.IsLinux() && Environment.SystemPageSize == SceneryStore.Page)
            return new(file, vertices, count.Vertices, indices, count.Indices);
        var store = new SceneryStore(count.Vertices, count.Indices);
        stream.Position = vertices;
        stream.ReadExactly(MemoryMarshal.AsBytes(store.Vertices));
        stream.Position = indices;
        stream.ReadExactly(MemoryMarshal.AsBytes(store.Indices));
        return store;
    }

    /// Bytes from a place to the next page.
    private static int ToPage(long place) => (int)((SceneryStore.Page - place % SceneryStore.Page) % SceneryStore.Page);

    static void WriteLevels(BinaryWriter writer, IReadOnlyList<SceneryLevel> levels) =>
        WriteAll(
            writer,
            levels,
            level =>
            {
                writer.Write(level.From);
                writer.WriteArray<SceneryChunk>([.. level.Chunks]);
            }
        );

    static SceneryLevel[] ReadLevels(BinaryReader reader) =>
        ReadAll(reader, () => new SceneryLevel(reader.ReadSingle(), reader.ReadArray<SceneryChunk>()));

    static void WriteAll<T>(BinaryWriter writer, IReadOnlyCollection<T> all, Action<T> write)
    {
        writer.Write(all.Count);
        foreach (var one in all)
            write(one);
    }

    static T[] ReadAll<T>(BinaryReader reader, Func<T> read)
    {
        var all = new T[reader.ReadCount(sizeof(int))];
        for (var i = 0; i < all.Length; i++)
            all[i] = read();
        return all;
    }

    static T ReadOne<T>(BinaryReader reader)
        where T : unmanaged => reader.ReadArray<T>() is [var one] ? one : throw Damaged();

    static (T, T) ReadTwo<T>(BinaryReader reader)
        where T : unmanaged => reader.ReadArray<T>() is [var first, var second] ? (first, second) : throw Damaged();

    static bool IsSquare(int edge, int area) => edge > 0 && (long)edge * edge == area;

    static InvalidDataException Damaged() => new("The kept city is damaged.");
}
