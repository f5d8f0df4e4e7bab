namespace Art.City;

/// Triangles in the making. Their room is lent: it grows as needed and is used again for the next place.
public sealed class Draft(Vector2? anchor) : IDisposable
{
    /// The middle of a thing that stands for itself and is drawn as a whole; a draft without one is cut into squares.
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
