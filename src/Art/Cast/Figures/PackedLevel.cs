namespace Art.Cast;

/// A level of a figure in its stored form, on disk and in memory.
internal sealed record PackedLevel(PackedMesh Mesh, Bone[] Bones, bool IsPainted)
{
    public FigureLevel Open(Func<Bone, Vector3> joint) =>
        new(new(Mesh, Array.ConvertAll(Bones, bone => Matrix4x4.CreateTranslation(-joint(bone)))), Bones) { IsPainted = IsPainted };
}
