using System.Runtime.InteropServices;

namespace Art.City;

/// A built city as it is kept for the next start: building it takes all cores for a second.
/// It is read by the same build of the game that has written it, so it needs no version.
public static class CityFile
{
    /// Differs whenever the code that builds the city does.
    public static string Mark => $"{typeof(CityFile).Module.ModuleVersionId}";

    public static void Write(Stream stream, Scenery city)
    {
        using var writer = new BinaryWriter(stream, System.Text.Encoding.UTF8, leaveOpen: true);
        WriteAll(writer, city.Cells, cell =>
        {
            writer.WriteArray([cell.Bounds]);
            WriteLevels(writer, cell.Levels);
        });
        WriteAll(writer, city.Things, thing =>
        {
            WriteLevels(writer, thing.Levels);
            writer.WriteArray<SceneryCopy>([.. thing.Copies]);
            writer.Write(thing.Name);
            writer.WriteArray([thing.Bounds]);
            writer.Write(thing.IsFine);
            writer.Write(thing.Range);
        });
        WriteAll(writer, city.Covers, cover =>
        {
            writer.WriteArray<Vector2>(cover.Corners);
            writer.WriteArray([cover.Low, cover.High]);
        });
        writer.WriteArray([city.MapArea, .. city.Facades]);
        writer.Write(city.Relief.Size);
        writer.WriteArray<Half>(city.Relief.Texels);
        WriteAll(writer, city.Lamps, map =>
        {
            writer.Write(map.Size);
            writer.WriteArray<uint>(map.Texels);
        });
        writer.Write(city.Patterns.Size);
        WriteAll(writer, city.Patterns.Pictures, picture => writer.WriteArray<uint>(picture));
        writer.WriteArray([city.StreetLevel, city.SeaLevel]);
        writer.WriteArray([city.Store.Vertices.Length, city.Store.Indices.Length]);
        writer.Write(MemoryMarshal.AsBytes(city.Store.Vertices));
        writer.Write(MemoryMarshal.AsBytes(city.Store.Indices));
    }

    public static Scenery Read(Stream stream)
    {
        using var reader = new BinaryReader(stream, System.Text.Encoding.UTF8, leaveOpen: true);
        var cells = ReadAll(reader, () => new SceneryCell(reader.ReadArray<Bounds>()[0], ReadLevels(reader)));
        var things = ReadAll(reader, () => new SceneryThing(ReadLevels(reader), reader.ReadArray<SceneryCopy>())
        {
            Name = reader.ReadString(), Bounds = reader.ReadArray<Bounds>()[0], IsFine = reader.ReadBoolean(), Range = reader.ReadSingle(),
        });
        var covers = ReadAll(reader, () =>
        {
            var corners = reader.ReadArray<Vector2>();
            return reader.ReadArray<float>() is [var low, var high] ? new SceneryCover(corners, low, high) : throw new InvalidDataException();
        });
        var table = reader.ReadArray<Vector4>();
        var relief = new SceneryMap(reader.ReadInt32(), reader.ReadArray<Half>());
        var lamps = ReadAll(reader, () => new LightMap(reader.ReadInt32(), reader.ReadArray<uint>()));
        var patterns = new SceneryPatterns(reader.ReadInt32(), ReadAll(reader, reader.ReadArray<uint>));
        var levels = reader.ReadArray<float>();
        var sizes = reader.ReadArray<int>();
        var store = new SceneryStore(sizes[0], sizes[1]);
        stream.ReadExactly(MemoryMarshal.AsBytes(store.Vertices));
        stream.ReadExactly(MemoryMarshal.AsBytes(store.Indices));
        return new()
        {
            Store = store, Cells = cells, Things = things, Covers = covers, MapArea = table[0], Facades = table[1..], Relief = relief, Lamps = lamps,
            Patterns = patterns, StreetLevel = levels[0], SeaLevel = levels[1],
        };
    }

    static void WriteLevels(BinaryWriter writer, IReadOnlyList<SceneryLevel> levels) => WriteAll(writer, levels, level =>
    {
        writer.Write(level.From);
        writer.WriteArray<SceneryChunk>([.. level.Chunks]);
    });

    static SceneryLevel[] ReadLevels(BinaryReader reader) => ReadAll(reader, () => new SceneryLevel(reader.ReadSingle(), reader.ReadArray<SceneryChunk>()));

    static void WriteAll<T>(BinaryWriter writer, IReadOnlyCollection<T> all, Action<T> write)
    {
        writer.Write(all.Count);
        foreach (var one in all) write(one);
    }

    static T[] ReadAll<T>(BinaryReader reader, Func<T> read)
    {
        var all = new T[reader.ReadInt32()];
        for (var i = 0; i < all.Length; i++) all[i] = read();
        return all;
    }
}
