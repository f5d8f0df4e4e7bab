namespace Engine.Rendering;

/// Triangles that can be drawn with one call: at most 65,536 vertices. Front faces run clockwise.
public sealed class SceneryChunk
{
    public const int MaxVertices = 65536;

    public SceneryVertex[] Vertices = new SceneryVertex[1024];
    public ushort[] Indices = new ushort[2048];
    public int VertexCount, IndexCount;

    public Bounds Bounds()
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < VertexCount; i++)
        {
            min = Vector3.Min(min, Vertices[i].Position);
            max = Vector3.Max(max, Vertices[i].Position);
        }
        return new(min, max);
    }

    /// Joins neighbours in the list while they fit: fewer draw calls.
    public static IEnumerable<SceneryChunk> Pack(IEnumerable<SceneryChunk> chunks)
    {
        SceneryChunk? open = null;
        foreach (var chunk in chunks)
        {
            if (chunk.IndexCount == 0) continue;
            if (open != null && open.VertexCount + chunk.VertexCount <= MaxVertices) open.Append(chunk);
            else
            {
                if (open != null) yield return open;
                open = chunk;
            }
        }
        if (open != null) yield return open;
    }

    private void Append(SceneryChunk other)
    {
        if (Vertices.Length < VertexCount + other.VertexCount) Array.Resize(ref Vertices, MaxVertices);
        if (Indices.Length < IndexCount + other.IndexCount) Array.Resize(ref Indices, (IndexCount + other.IndexCount) * 2);
        Array.Copy(other.Vertices, 0, Vertices, VertexCount, other.VertexCount);
        for (var i = 0; i < other.IndexCount; i++) Indices[IndexCount + i] = (ushort)(other.Indices[i] + VertexCount);
        VertexCount += other.VertexCount;
        IndexCount += other.IndexCount;
    }
}
