namespace Engine.Rendering;

/// Triangles that can be drawn with one call, by their indices in the store. They use at most 65,536 vertices, counted from the first.
/// Front faces run clockwise. Walls with windows come first, then the sea, then everything else.
public readonly record struct SceneryChunk(int FirstVertex, int VertexCount, int FirstIndex, int IndexCount, int Walls, int Sea)
{
    public Bounds Bounds { get; init; }

    public const int MaxVertices = 65536;
}
