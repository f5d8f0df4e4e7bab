namespace Art.Cast;

/// One level of detail of a figure.
public sealed record FigureLevel(Mesh Mesh, IReadOnlyList<Bone> Bones)
{
    /// The bones in the mesh's order: standard bones, then links of loose parts.
    public IReadOnlyList<Bone> Bones { get; } = Bones;

    /// Whether the level uses the figure's texture, as near ones do. Distant levels have colours at their corners.
    public bool IsPainted { get; init; }
}
