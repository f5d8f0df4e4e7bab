namespace Art.Cast;

/// The surface of one body, together with the standard one. Converts places on the standard body to this one.
public sealed class Skin
{
    private const float Cell = 0.03f;
    private const float Blur = 0.010f;

    private readonly Piece _body;
    private readonly Vector3[] _normals;
    private readonly Vector3[] _standardNormals;
    private readonly Dictionary<(int, int, int), List<int>> _cells = [];

    public Skin(Piece body, float scale)
    {
        _body = body;
        Scale = scale;
        _normals = body.Normals();
        _standardNormals = Piece.Normals(body.Standard, body.Quads);
        for (var i = 0; i < body.Standard.Length; i++)
        {
            var cell = CellOf(body.Standard[i]);
            if (!_cells.TryGetValue(cell, out var points))
                _cells[cell] = points = [];
            points.Add(i);
        }
    }

    /// Metres of this build for each metre of the standard one.
    public float Scale { get; }

    public IReadOnlyList<Vector3> Points => _body.Points;
    public IReadOnlyList<Vector3> Normals => _normals;

    public readonly record struct Touch(Vector3 Standard, Vector3 Normal, Vector3 OnBuild, Vector3 BuildNormal, SkinWeights Weights);

    /// The nearest place on the skin, interpolated between vertices.
    public Touch Nearest(Vector3 standard)
    {
        var nearest = NearestVertex(standard);
        var centre = Vector3.Zero;
        var normal = Vector3.Zero;
        var buildCentre = Vector3.Zero;
        var buildNormal = Vector3.Zero;
        var sum = new float[SkinWeights.MaxBones];
        var total = 0f;
        var limit = Vector3.Distance(standard, _body.Standard[nearest]);
        foreach (var i in Around(_body.Standard[nearest], 1))
        {
            if (Vector3.Dot(_standardNormals[i], _standardNormals[nearest]) < 0.2f)
                continue;
            var further = Vector3.Distance(standard, _body.Standard[i]) - limit;
            var share = MathF.Exp(-further * further / (Blur * Blur) - further / Blur);
            total += share;
            centre += _body.Standard[i] * share;
            normal += _standardNormals[i] * share;
            buildCentre += _body.Points[i] * share;
            buildNormal += _normals[i] * share;
            _body.Weights[i].AddTo(sum, share);
        }

        centre /= total;
        buildCentre /= total;
        normal = Vector3.Normalize(normal);
        var aside = standard - centre;
        aside -= normal * Vector3.Dot(aside, normal);
        return new Touch(centre + aside, normal, buildCentre + aside * Scale, Vector3.Normalize(buildNormal), SkinWeights.Strongest(sum));
    }

    private int NearestVertex(Vector3 standard)
    {
        for (var reach = 1; reach < 12; reach++)
        {
            var best = -1;
            var distance = float.MaxValue;
            foreach (var i in Around(standard, reach))
                if (Vector3.DistanceSquared(standard, _body.Standard[i]) is var d && d < distance)
                {
                    best = i;
                    distance = d;
                }
            if (best >= 0 && MathF.Sqrt(distance) <= reach * Cell)
                return best;
        }

        throw new ArgumentException($"{standard} is too far from the body");
    }

    private IEnumerable<int> Around(Vector3 at, int reach)
    {
        var (x, y, z) = CellOf(at);
        for (var i = x - reach; i <= x + reach; i++)
        for (var j = y - reach; j <= y + reach; j++)
        for (var k = z - reach; k <= z + reach; k++)
            if (_cells.TryGetValue((i, j, k), out var points))
                foreach (var point in points)
                    yield return point;
    }

    private static (int, int, int) CellOf(Vector3 at) =>
        ((int)MathF.Floor(at.X / Cell), (int)MathF.Floor(at.Y / Cell), (int)MathF.Floor(at.Z / Cell));
}
