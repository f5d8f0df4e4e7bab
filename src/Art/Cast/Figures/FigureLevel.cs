namespace Art.Cast;

/// A figure as it is seen from some distance.
public sealed record FigureLevel(Mesh Mesh, IReadOnlyList<Bone> Bones)
{
    /// In the order in which the mesh names them: standard bones, then links of loose parts.
    public IReadOnlyList<Bone> Bones { get; } = Bones;

    /// Near ones wear the figure's texture; from afar colours stand at the corners.
    public bool IsPainted { get; init; }
}
