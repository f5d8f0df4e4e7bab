namespace Art.City;

/// Triangles that are being built. The arrays are rented: they grow as needed and are reused for the next place.
public sealed class Draft(Vector2? anchor) : IDisposable
{
    /// The centre of a thing that is drawn as a whole. A draft without one is cut into squares.
    public readonly Vector2? Anchor = anchor;
    public SceneryVertex[] Vertices = [];
    public ushort[] Indices = [];
    public int VertexCount;
    public int IndexCount;

    /// The first vertex of each shape.
    public readonly List<int> Shapes = [];

    public void Reserve(int vertices, int indices)
    {
        Shapes.Add(VertexCount);
        if (VertexCount + vertices > Vertices.Length)
            Grow(ref Vertices, VertexCount, vertices);
        if (IndexCount + indices > Indices.Length)
            Grow(ref Indices, IndexCount, indices);
    }

    public void Dispose()
    {
        Room<SceneryVertex>.Return(Vertices);
        Room<ushort>.Return(Indices);
        Vertices = [];
        Indices = [];
        VertexCount = 0;
        IndexCount = 0;
        Shapes.Clear();
    }

    static void Grow<T>(ref T[] room, int used, int more)
    {
        var larger = Room<T>.Rent(Math.Max(used * 2, Math.Max(used + more, 1024)));
        room.AsSpan(0, used).CopyTo(larger);
        Room<T>.Return(room);
        room = larger;
    }
}
