namespace Art.Cast;

/// One loose end: a thread, a ribbon, a plait.
public static class Strand
{
    public static Chain Hang(
        Wardrobe wearer,
        Bone anchor,
        IReadOnlyList<Vector3> line,
        Loft.Profile profile,
        Pattern pattern,
        Finish? finish = null,
        int links = 6,
        float stiffness = 0.02f,
        float drag = 0.04f,
        float gravity = 1,
        int sides = 6,
        Vector3? up = null,
        float radius = 0.012f,
        float flutter = 0.9f,
        float twist = 0
    )
    {
        var nodes = Line.Through(line, links + 1);
        var chain = wearer.Hang(anchor, nodes, stiffness, drag, gravity, radius, flutter);
        var cage = Loft.Along(nodes, profile, Weights, links * 4 + 1, sides, up, twist: twist);
        wearer.Add(cage, pattern, finish ?? Finish.Cloth);
        return chain;

        SkinWeights Weights(float place)
        {
            var at = place * links - 0.5f;
            var link = (int)MathF.Floor(at);
            return SkinWeights.Mix(chain.Link(link), chain.Link(link + 1), at - link);
        }
    }
}
