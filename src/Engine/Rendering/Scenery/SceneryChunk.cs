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

    /// Lets go of the corners, once a graphics card has them.
    public void Release() => (Vertices, Indices, VertexCount, IndexCount) = ([], [], 0, 0);

    /// Joins neighbours in the list while they fit: fewer draw calls.
    public static IEnumerable<SceneryChunk> Pack(IEnumerable<SceneryChunk> chunks)
    {
        var together = new List<SceneryChunk>();
        var vertices = 0;
        foreach (var chunk in chunks)
        {
            if (chunk.IndexCount == 0) continue;
            if (vertices + chunk.VertexCount > MaxVertices)
            {
                yield return Join(together);
                together.Clear();
                vertices = 0;
            }
            together.Add(chunk);
            vertices += chunk.VertexCount;
        }
        if (together.Count > 0) yield return Join(together);
    }

    private static SceneryChunk Join(List<SceneryChunk> chunks)
    {
        var all = new SceneryChunk { Vertices = new SceneryVertex[chunks.Sum(chunk => chunk.VertexCount)], Indices = new ushort[chunks.Sum(chunk => chunk.IndexCount)] };
        foreach (var chunk in chunks) all.Append(chunk);
        return all;
    }

    private void Append(SceneryChunk other)
    {
        Array.Copy(other.Vertices, 0, Vertices, VertexCount, other.VertexCount);
        for (var i = 0; i < other.IndexCount; i++) Indices[IndexCount + i] = (ushort)(other.Indices[i] + VertexCount);
        VertexCount += other.VertexCount;
        IndexCount += other.IndexCount;
    }
}
