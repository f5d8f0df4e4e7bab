namespace Art.Cast;

/// Turns a dressed body into meshes for all levels of detail.
internal static class FigureMaker
{
    /// The most triangles of each level; for distant levels also the least size in metres of loose pieces that are kept.
    private const int NearTriangles = 9000;
    private const int MiddleTriangles = 2400;
    private static readonly (int Triangles, float Smallest)[] FarLevels = [(700, 0.10f), (200, 0.18f)];

    public static IEnumerable<MeshParts> Levels(FigureMesh mesh, IReadOnlyList<Chain> chains, bool isHuman)
    {
        yield return Painted(mesh, mesh.Triangles);
        var colors = mesh.PointColors();
        var near = new Simplifier(mesh.Points, colors, mesh.Weights, mesh.Corners, mesh.Triangles);
        near.Reduce(NearTriangles);
        yield return Painted(mesh, near.Corners);

        var every = Enumerable.Range(0, mesh.Points.Length).ToArray();
        var sum = new float[SkinWeights.MaxBones];
        var skin = Array.ConvertAll(mesh.Weights, weights => Plain(weights, chains, isHuman, sum));
        var far = new Simplifier(mesh.Points, colors, skin, every, Array.ConvertAll(near.Corners, corner => mesh.Corners[corner]));
        near.Reduce(MiddleTriangles);
        yield return Painted(mesh, near.Corners);
        foreach (var (triangles, smallest) in FarLevels)
        {
            far.DropSmall(smallest);
            far.Reduce(triangles);
            yield return Colored(mesh, far.Colors, skin, far.Corners);
        }
    }

    private static MeshParts Painted(FigureMesh mesh, int[] triangles)
    {
        var (used, order) = Numbers.Used(triangles, mesh.Corners.Length);
        return new(
            Array.ConvertAll(
                used,
                corner => new Vertex(mesh.Points[mesh.Corners[corner]], mesh.Normals[mesh.Corners[corner]], mesh.Uvs[corner])
            ),
            Array.ConvertAll(used, corner => mesh.Shades[corner]),
            Array.ConvertAll(used, corner => mesh.Weights[mesh.Corners[corner]]),
            order,
            IsPainted: true
        );
    }

    /// A mesh with colours at its corners. The place on the texture stands for the strength of the glow: see FigureLook.
    private static MeshParts Colored(FigureMesh mesh, Vector4[] colors, SkinWeights[] skin, int[] triangles)
    {
        var shades = new CornerShade[mesh.Points.Length];
        for (var corner = 0; corner < mesh.Corners.Length; corner++)
            shades[mesh.Corners[corner]] = mesh.Shades[corner];
        var (used, order) = Numbers.Used(triangles, mesh.Points.Length);
        return new(
            Array.ConvertAll(
                used,
                point => new Vertex(
                    mesh.Points[point],
                    mesh.Normals[point],
                    new(0.1f + 0.8f * colors[point].W, 0.5f),
                    new(colors[point].X, colors[point].Y, colors[point].Z)
                )
            ),
            Array.ConvertAll(used, point => shades[point]),
            Array.ConvertAll(used, point => skin[point]),
            order,
            IsPainted: false
        );
    }

    /// Reduces the weights to the few bones that distant levels need.
    private static SkinWeights Plain(SkinWeights weights, IReadOnlyList<Chain> chains, bool isHuman, float[] sum)
    {
        Array.Clear(sum);
        weights.AddTo(sum, 1);
        for (var bone = 0; bone < sum.Length; bone++)
        {
            if (sum[bone] == 0 || PlainBone((Bone)bone, chains, isHuman) is var plain && (int)plain == bone)
                continue;
            sum[(int)plain] += sum[bone];
            sum[bone] = 0;
        }
        return SkinWeights.Strongest(sum);
    }

    private static Bone PlainBone(Bone bone, IReadOnlyList<Chain> chains, bool isHuman) =>
        bone switch
        {
            > Bone.LeftKnee => PlainBone(chains.Last(chain => chain.FirstLink <= bone).Anchor, chains, isHuman),
            _ when !isHuman => bone,
            >= Bone.RightThumb1 and <= Bone.LeftLittle2 => Bone.RightHand + ((int)bone & 1),
            Bone.RightToes or Bone.LeftToes => bone - 2,
            Bone.RightArmpit or Bone.LeftArmpit => bone - Bone.RightArmpit + Bone.RightUpperArm,
            Bone.RightElbow or Bone.LeftElbow => bone - Bone.RightElbow + Bone.RightLowerArm,
            Bone.RightWrist or Bone.LeftWrist => bone - Bone.RightWrist + Bone.RightLowerArm,
            Bone.RightGroin or Bone.LeftGroin => bone - Bone.RightGroin + Bone.RightUpperLeg,
            Bone.RightKnee or Bone.LeftKnee => bone - Bone.RightKnee + Bone.RightLowerLeg,
            Bone.Chest => Bone.UpperChest,
            _ => bone,
        };
}
