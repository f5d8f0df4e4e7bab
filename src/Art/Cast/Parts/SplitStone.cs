namespace Art.Cast;

/// Skin like split stone: flat blocks with grooves between them.
public sealed class SplitStone
{
    private const float GrooveWidth = 0.020f;
    private const float GrooveDepth = 0.010f;

    /// Blocks are wider than high, like slate.
    private static readonly Vector3 Grain = new(1, 1.7f, 1);

    private readonly Vector3[] _centres;
    private readonly Vector3[] _facings;
    private readonly bool[] _soft;

    public SplitStone(int blocks, Region spared)
    {
        var skin = HumanBody.StandardSkin;
        var points = skin.Points;
        var normals = skin.Normals;

        // Each new block starts at the point farthest from all others.
        var distance = Enumerable.Repeat(float.MaxValue, points.Count).ToArray();
        var chosen = new List<int> { points.Count / 3 };
        while (chosen.Count < blocks)
        {
            var furthest = 0;
            for (var i = 0; i < points.Count; i++)
            {
                distance[i] = MathF.Min(distance[i], Vector3.Distance(points[i] * Grain, points[chosen[^1]] * Grain));
                if (distance[i] > distance[furthest])
                    furthest = i;
            }

            chosen.Add(furthest);
        }

        _centres = chosen.Select(i => points[i]).ToArray();
        _facings = chosen.Select(i => normals[i]).ToArray();
        _soft = chosen.Select(i => spared(new Spot(BodyPart.Torso, points[i], normals[i], 0.001f)) < 0).ToArray();
    }

    public Region Cracks => spot => Nearest(spot.At, spot.Normal) is var (block, gap) && _soft[block] ? 1 : gap - 0.0045f;

    /// The shade of the stone at a spot. Each block has its own.
    public float Shade(Spot spot) => Nearest(spot.At, spot.Normal).Block * 0.618f % 1;

    public void Carve(Piece body)
    {
        var normals = body.Normals();
        var standardNormals = Piece.Normals(body.Standard, body.Quads);
        Parallel.For(
            0,
            body.Points.Length,
            i =>
            {
                var (block, gap) = Nearest(body.Standard[i], standardNormals[i]);
                if (_soft[block])
                    return;
                var above = Vector3.Dot(body.Standard[i] - _centres[block], _facings[block]);
                var groove = MathF.Max(0, 1 - gap / GrooveWidth);
                body.Points[i] += -_facings[block] * above * 0.45f - normals[i] * groove * GrooveDepth + normals[i] * 0.006f;
            }
        );
    }

    /// The block at a place. Blocks on the far side of a limb don't count as neighbours.
    private (int Block, float Gap) Nearest(Vector3 at, Vector3 facing)
    {
        var block = 0;
        var first = float.MaxValue;
        var second = float.MaxValue;
        for (var i = 0; i < _centres.Length; i++)
        {
            var distance = Vector3.Distance(at * Grain, _centres[i] * Grain) + 0.05f * (1 - Vector3.Dot(facing, _facings[i]));
            if (distance < first)
                (block, first, second) = (i, distance, first);
            else if (distance < second)
                second = distance;
        }

        return (block, second - first);
    }
}
