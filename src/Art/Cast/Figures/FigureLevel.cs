namespace Art.Cast;

/// A figure as it is seen from some distance.
public sealed record FigureLevel(Mesh Mesh, IReadOnlyList<Bone> Bones)
{
    /// The bones in the order in which the mesh names them: standard bones, then links of loose parts.
    public IReadOnlyList<Bone> Bones { get; } = Bones;

    /// Whether the level wears the figure's texture, as near ones do; from afar colours stand at the corners.
    public bool IsPainted { get; init; }
}
