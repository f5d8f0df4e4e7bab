namespace Art.City;

/// Places the parts in the scenery's store, neighbours together, for few draw calls. Then copies all of them in parallel.
public sealed class Packer
{
    readonly List<(SceneryChunk Chunk, Part[] Parts)> _chunks = [];
    int _vertices;
    int _indices;

    public IReadOnlyList<SceneryChunk> Add(IEnumerable<Part> parts)
    {
        var first = _chunks.Count;
        var together = new List<Part>();
        var vertices = 0;
        foreach (var part in parts)
        {
            if (vertices + part.VertexCount > SceneryChunk.MaxVertices)
                Close();
            together.Add(part);
            vertices += part.VertexCount;
        }
        if (together.Count > 0)
            Close();
        return [.. _chunks.Skip(first).Select(entry => entry.Chunk)];

        void Close()
        {
            var chunk = new SceneryChunk(
                _vertices,
                vertices,
                _indices,
                together.Sum(part => part.IndexCount),
                together.Sum(part => part.Walls),
                together.Sum(part => part.Sea)
            )
            {
                Bounds = together.Select(part => part.Bounds).Aggregate((all, next) => all.With(next)),
            };
            _chunks.Add((chunk, [.. together]));
            _vertices += chunk.VertexCount;
            _indices += chunk.IndexCount;
            together.Clear();
            vertices = 0;
        }
    }

    public SceneryStore ToStore()
    {
        var store = new SceneryStore(_vertices, _indices);
        Parallel.ForEach(_chunks, entry => Part.Join(entry.Parts, store, entry.Chunk));
        return store;
    }
}
