namespace Engine.Rendering;

/// All that a device copies of a mesh.
internal sealed record MeshCorners(
    ReadOnlyMemory<Vertex> Vertices,
    IReadOnlyList<ReadOnlyMemory<int>> Parts,
    CornerSkin[] Skin,
    CornerShade[] Shades
);
