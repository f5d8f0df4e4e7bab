namespace Art.Cast;

/// Up to four bones that move a vertex; the shares sum to one.
public readonly record struct SkinWeights(
    Bone A,
    float ShareA,
    Bone B = 0,
    float ShareB = 0,
    Bone C = 0,
    float ShareC = 0,
    Bone D = 0,
    float ShareD = 0
)
{
    /// The most bones that a figure can have, including those of loose parts.
    public const int MaxBones = 256;

    public static implicit operator SkinWeights(Bone bone) => new(bone, 1);

    public static SkinWeights Mix(Bone a, Bone b, float towardsB) => new(a, 1 - towardsB, b, towardsB);

    public void AddTo(float[] sum, float share)
    {
        sum[(int)A] += ShareA * share;
        sum[(int)B] += ShareB * share;
        sum[(int)C] += ShareC * share;
        sum[(int)D] += ShareD * share;
    }

    public static SkinWeights Strongest(float[] sum)
    {
        Span<int> best = [-1, -1, -1, -1];
        for (var bone = 0; bone < sum.Length; bone++)
        {
            var candidate = bone;
            for (var place = 0; place < 4 && sum[candidate] > 0.003f; place++)
            {
                if (best[place] >= 0 && sum[best[place]] >= sum[candidate])
                    continue;
                (best[place], candidate) = (candidate, best[place]);
                if (candidate < 0)
                    break;
            }
        }

        var total = 0f;
        foreach (var bone in best)
            total += bone < 0 ? 0 : sum[bone];

        (Bone, float) At(Span<int> bones, int place) => bones[place] < 0 ? (Bone.Hips, 0) : ((Bone)bones[place], sum[bones[place]] / total);
        var (a, shareA) = At(best, 0);
        var (b, shareB) = At(best, 1);
        var (c, shareC) = At(best, 2);
        var (d, shareD) = At(best, 3);
        return new SkinWeights(a, shareA, b, shareB, c, shareC, d, shareD);
    }
}
