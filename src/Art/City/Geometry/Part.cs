namespace Art.City;

/// The part of one draft in one tile: walls with windows first, then the sea, then everything else. Its memory belongs to the slab.
public sealed unsafe class Part
{
    public readonly Tile Tile;
    public readonly (int, int) Piece;
    public readonly int VertexCount;
    public readonly int IndexCount;
    public readonly int Walls;
    public readonly int Sea;
    public readonly Bounds Bounds;
    readonly SceneryVertex* _vertices;
    readonly ushort* _indices;

    public Part(
        Slab slab,
        Tile tile,
        (int, int) piece,
        ReadOnlySpan<SceneryVertex> vertices,
        ReadOnlySpan<ushort> indices,
        int walls,
        int sea
    )
    {
        Tile = tile;
        Piece = piece;
        VertexCount = vertices.Length;
        IndexCount = indices.Length;
        Walls = walls;
        Sea = sea;
        _vertices = (SceneryVertex*)slab.Take(VertexCount * SceneryVertex.Size);
        _indices = (ushort*)slab.Take(IndexCount * sizeof(ushort));
        vertices.CopyTo(new(_vertices, VertexCount));
        indices.CopyTo(new(_indices, IndexCount));
        Vector3 min = new(float.MaxValue);
        Vector3 max = new(float.MinValue);
        foreach (ref readonly var vertex in vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        Bounds = new(min, max);
    }

    /// Joins parts to one chunk of the store.
    public static void Join(ReadOnlySpan<Part> parts, SceneryStore store, SceneryChunk chunk)
    {
        var vertices = store.Vertices.Slice(chunk.FirstVertex, chunk.VertexCount);
        var indices = store.Indices.Slice(chunk.FirstIndex, chunk.IndexCount);
        int first = 0;
        int walls = 0;
        int sea = chunk.Walls;
        int rest = chunk.Walls + chunk.Sea;
        foreach (var part in parts)
        {
            new ReadOnlySpan<SceneryVertex>(part._vertices, part.VertexCount).CopyTo(vertices[first..]);
            var from = new ReadOnlySpan<ushort>(part._indices, part.IndexCount);
            Add(from[..part.Walls], indices, ref walls, first);
            Add(from.Slice(part.Walls, part.Sea), indices, ref sea, first);
            Add(from[(part.Walls + part.Sea)..], indices, ref rest, first);
            first += part.VertexCount;
        }
        GC.KeepAlive(store);
    }

    static void Add(ReadOnlySpan<ushort> from, Span<ushort> to, ref int at, int first)
    {
        for (var i = 0; i < from.Length; i++)
            to[at + i] = (ushort)(from[i] + first);
        at += from.Length;
    }
}
