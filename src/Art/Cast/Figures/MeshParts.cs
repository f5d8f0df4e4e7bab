namespace Art.Cast;

/// The corners and triangles of one level, before its bones are numbered.
internal sealed record MeshParts(Vertex[] Vertices, CornerShade[] Shades, SkinWeights[] Skin, int[] Triangles, bool IsPainted)
{
    private const int MostBones = 256;

    /// Packs the level. Only bones that move something are kept, because these are sent to the graphics card.
    public PackedLevel Pack()
    {
        var isUsed = new bool[SkinWeights.MaxBones];
        foreach (ref readonly var weights in Skin.AsSpan())
        {
            isUsed[(int)weights.A] |= weights.ShareA > 0;
            isUsed[(int)weights.B] |= weights.ShareB > 0;
            isUsed[(int)weights.C] |= weights.ShareC > 0;
            isUsed[(int)weights.D] |= weights.ShareD > 0;
        }
        var bones = Enumerable.Range(0, isUsed.Length).Where(bone => isUsed[bone]).Select(bone => (Bone)bone).ToArray();
        if (bones.Length > MostBones)
            throw new InvalidOperationException($"{bones.Length} bones are too many: a mesh may have {MostBones}.");
        var place = new byte[SkinWeights.MaxBones];
        for (var i = 0; i < bones.Length; i++)
            place[(int)bones[i]] = (byte)i;

        var skin = new CornerSkin[Skin.Length];
        for (var i = 0; i < skin.Length; i++)
        {
            ref readonly var weights = ref Skin[i];
            skin[i] = new(
                place[(int)weights.A],
                place[(int)weights.B],
                place[(int)weights.C],
                place[(int)weights.D],
                Share(weights.ShareA),
                Share(weights.ShareB),
                Share(weights.ShareC),
                Share(weights.ShareD)
            );
        }
        return new(new(Vertices, Triangles, Shades, skin), bones, IsPainted);
    }

    private static byte Share(float share) => (byte)(share * 255 + 0.5f);
}
