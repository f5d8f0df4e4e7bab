namespace Art.City;

/// Cuts what was built into squares, so that each can be drawn as finely as its distance asks for.
public sealed class Tiles
{
    const float Width = 100, Edge = 900; // metres; beyond the edge all is far away and stays in one piece

    readonly Dictionary<(int, int), List<SceneryChunk>> _tiles = [];

    public IEnumerable<(int, int)> Keys => _tiles.Keys;

    public IReadOnlyList<SceneryChunk> At((int, int) tile) => _tiles.TryGetValue(tile, out var chunks) ? [.. SceneryChunk.Pack(chunks)] : [];

    public void Add(SceneryChunk chunk)
    {
        if (chunk.IndexCount == 0) return;
        var bounds = chunk.Bounds();
        if (bounds.Size.X < Width * 1.4f && bounds.Size.Z < Width * 1.4f)
        {
            To(Tile(bounds.Center)).Add(chunk);
            return;
        }
        var parts = new Dictionary<(int, int), Part>();
        for (var i = 0; i < chunk.IndexCount; i += 3)
        {
            var middle = (chunk.Vertices[chunk.Indices[i]].Position + chunk.Vertices[chunk.Indices[i + 1]].Position + chunk.Vertices[chunk.Indices[i + 2]].Position) / 3;
            var tile = Tile(middle);
            if (!parts.TryGetValue(tile, out var part)) parts[tile] = part = new Part(chunk);
            for (var k = 0; k < 3; k++) part.Add(chunk.Indices[i + k]);
        }
        foreach (var (tile, part) in parts) To(tile).Add(part.Chunk);
    }

    static (int, int) Tile(Vector3 p) => Math.Abs(p.X) > Edge || Math.Abs(p.Z) > Edge ? (int.MaxValue, 0) : ((int)MathF.Floor(p.X / Width), (int)MathF.Floor(p.Z / Width));

    List<SceneryChunk> To((int, int) tile) => _tiles.TryGetValue(tile, out var chunks) ? chunks : _tiles[tile] = [];

    sealed class Part(SceneryChunk from)
    {
        public readonly SceneryChunk Chunk = new();
        readonly ushort[] _places = new ushort[from.VertexCount]; // counted from 1

        public void Add(ushort index)
        {
            if (Chunk.IndexCount == Chunk.Indices.Length) Array.Resize(ref Chunk.Indices, Chunk.IndexCount * 2);
            if (_places[index] == 0)
            {
                if (Chunk.VertexCount == Chunk.Vertices.Length) Array.Resize(ref Chunk.Vertices, Chunk.VertexCount * 2);
                Chunk.Vertices[Chunk.VertexCount++] = from.Vertices[index];
                _places[index] = (ushort)Chunk.VertexCount;
            }
            Chunk.Indices[Chunk.IndexCount++] = (ushort)(_places[index] - 1);
        }
    }
}
