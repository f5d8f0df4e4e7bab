namespace Art.Cast;

/// Corners and triangles of one level, before bones are counted: what is kept on disk.
internal sealed record MeshParts(Vertex[] Vertices, CornerShade[] Shades, SkinWeights[] Skin, int[] Triangles, bool IsPainted)
{
    private const int MostBones = 256;

    /// Only bones that move something are sent to the graphics card.
    public FigureLevel ToLevel(Func<Bone, Vector3> joint)
    {
        var bones = Skin.SelectMany(weights => new[] { (weights.A, weights.ShareA), (weights.B, weights.ShareB), (weights.C, weights.ShareC), (weights.D, weights.ShareD) })
            .Where(part => part.Item2 > 0).Select(part => part.Item1).Distinct().Order().ToArray();
        if (bones.Length > MostBones) throw new InvalidOperationException($"{bones.Length} bones are too many: a mesh may have {MostBones}.");
        var place = new byte[SkinWeights.MaxBones];
        for (var i = 0; i < bones.Length; i++) place[(int)bones[i]] = (byte)i;

        var mesh = new Mesh();
        mesh.SetVertices(Vertices);
        mesh.SetTriangles(Triangles);
        mesh.SetShades(Shades);
        mesh.SetSkin(Array.ConvertAll(Skin, weights => new CornerSkin(
            place[(int)weights.A], place[(int)weights.B], place[(int)weights.C], place[(int)weights.D],
            Share(weights.ShareA), Share(weights.ShareB), Share(weights.ShareC), Share(weights.ShareD))),
            Array.ConvertAll(bones, bone => Matrix4x4.CreateTranslation(-joint(bone))));
        return new(mesh, bones) { IsPainted = IsPainted };
    }

    private static byte Share(float share) => (byte)(share * 255 + 0.5f);
}
