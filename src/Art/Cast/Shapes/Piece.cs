namespace Art.Cast;

/// One smooth part of a figure at rest: the body, a coat, a lock of hair.
public sealed class Piece
{
    public required Vector3[] Points { get; init; }

    /// The piece's points on the standard build. All patterns use these places.
    public required Vector3[] Standard { get; init; }

    public required SkinWeights[] Weights { get; init; }
    public required CageQuad[] Quads { get; init; }
    public required Chart[] Charts { get; init; }
    public required Pattern Pattern { get; init; }
    public Finish Finish { get; init; } = Finish.Cloth;

    /// The same piece without the faces that lie in any of the regions.
    public Piece Without(IReadOnlyList<Region> hidden)
    {
        if (hidden.Count == 0)
            return this;
        var normals = Normals(Standard, Quads);
        return new Piece
        {
            Points = Points,
            Standard = Standard,
            Weights = Weights,
            Charts = Charts,
            Pattern = Pattern,
            Finish = Finish,
            Quads = Array.FindAll(Quads, IsSeen),
        };

        bool IsSeen(CageQuad quad)
        {
            var middle = Middle(quad, normals);
            foreach (var region in hidden)
                if (region(middle) < 0)
                    return false;
            return true;
        }
    }

    /// The middle of a face, in the form that patterns need.
    public Spot Middle(CageQuad quad, Vector3[] standardNormals) =>
        new(
            Charts[quad.Chart].Part,
            (Standard[quad.A.Point] + Standard[quad.B.Point] + Standard[quad.C.Point] + Standard[quad.D.Point]) / 4,
            standardNormals[quad.A.Point],
            0.001f
        );

    public Vector3[] Normals() => Normals(Points, Quads);

    /// The normal of each point. Large faces have more weight, so that bevelled shapes keep flat sides.
    public static Vector3[] Normals(Vector3[] points, CageQuad[] quads)
    {
        var normals = new Vector3[points.Length];
        foreach (var quad in quads)
        {
            var a = quad.A.Point;
            var b = quad.B.Point;
            var c = quad.C.Point;
            var d = quad.D.Point;
            var facing = Vector3.Cross(points[c] - points[a], points[d] - points[b]);
            normals[a] += facing;
            normals[b] += facing;
            normals[c] += facing;
            normals[d] += facing;
        }

        for (var i = 0; i < normals.Length; i++)
            normals[i] = normals[i].LengthSquared() > 1e-20f ? Vector3.Normalize(normals[i]) : Vector3.UnitY;
        return normals;
    }
}
