namespace Engine.Rendering;

/// The data of a mesh that a device copies.
internal sealed record MeshCorners(
    ReadOnlyMemory<Vertex> Vertices,
    IReadOnlyList<ReadOnlyMemory<int>> Parts,
    CornerSkin[] Skin,
    CornerShade[] Shades
);
